/*
 * Binds a part's widgets before OnInit runs, so OnInit may use them.
 */
#include "UI/Part.h"

namespace game::ui {

void Part::Bind() {
  BindWithin(Find(name_, "part"), in_.owner);
  OnInit();
}

}  // namespace game::ui
