#pragma once

#include "Net/ProtoCodec.h"

// Descriptor files as another server might supply them: the same names in proto3, with other numbers for
// fields and enum members, whole numbers as texts and booleans as numbers.
game::ProtoCodec::Files ForeignFiles();
