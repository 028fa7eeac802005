/*
 * Runs the progress bar and the priced button shared by the growth screens, including an edge
 * effect that is set up once in OnInit.
 */
#include "Windows/Soldiers/GrowthPanel.h"

#include <algorithm>
#include <fmt/format.h>

#include "UI/Common/WidgetEffects.h"

namespace game {

void GrowthPanel::OnInit() { SetBaseWidget(InstanceEffect("Effect_ui_edge", edge_), fill_, 1); }

void GrowthPanel::SetEnabled(bool on) {
  button_.SetEnabled(on);
  // The button's caption, price and coin are dimmed by hand to about half brightness.
  const double light = on ? 1 : 128. / 255;
  for (const host::Widget& widget : {host::Widget(caption_), host::Widget(cost), host::Widget(coin_)})
    widget.SetColor({light, light, light});
}

void GrowthPanel::ShowProgress(std::int64_t has, std::int64_t needs) {
  // The bar stops at full while the text does not: 12 of 10 fills it and reads "12/10". A need of
  // 0 leaves it empty and avoids the division.
  bar.SetValue(needs > 0 ? std::min(1., double(has) / double(needs)) : 0);
  progress.SetText(fmt::format("{}/{}", has, needs));
}

}  // namespace game
