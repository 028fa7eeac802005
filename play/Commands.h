#pragma once

#include <ostream>
#include <string_view>

#include "play/Driver.h"

// Carries out one line, as "tap UI_Login/m_Btn", and prints what it has to say. Throws when it can't be done.
void CarryOut(std::string_view line, Driver& play, std::ostream& out);
