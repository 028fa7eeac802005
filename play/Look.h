#pragma once

#include <string>
#include <string_view>

// What there is to see, a line for each thing. With a name: the things of that name and what they hold.

std::string DescribeScreen(std::string_view name);
std::string DescribeScene(std::string_view name);
