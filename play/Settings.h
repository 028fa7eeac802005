#pragma once

#include <string>
#include <string_view>

// Changes the device, as "zone" to "Europe/Berlin". Throws when there is no such setting or value.
void ChangeSetting(std::string_view name, const std::string& value);
