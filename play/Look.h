#pragma once

#include <string>
#include <string_view>

#include "host/Objects.h"

// What there is to see, a line for each thing and for what it holds.

std::string DescribeScreen();
std::string DescribeWidget(const host::Object& widget);
std::string DescribeScene(std::string_view name);  // of this name only, if there is one
