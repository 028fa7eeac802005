#pragma once

#include <string_view>

namespace game {

// "UI_Login" for game::UI_Login, which needs no more than a declaration.
template <class T>
constexpr std::string_view ClassName() {
  std::string_view name = __PRETTY_FUNCTION__;
  name.remove_prefix(name.find("T = ") + 4);
  name = name.substr(0, name.find_first_of("<;]"));
  return name.substr(name.rfind(':') + 1);
}

}  // namespace game
