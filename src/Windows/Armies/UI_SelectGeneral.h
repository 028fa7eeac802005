#pragma once

#include <functional>
#include <string>
#include <string_view>

namespace game {

struct GeneralData;

// The general picker lists the player's generals for an army, wherever that is kept. It opens as a tab of the
// screen that shows the army, and tells it of each tap. Only OK appoints the one who was tapped last.
struct GeneralPicking {
  std::string_view window;
  std::function<bool(GeneralData& general)> appoint;  // false: he isn't the new one, and the button says so
  std::function<void(const std::string& general)> onTap;
  std::function<void()> onClose;  // after OK and after back
  bool isCampaign = false;        // a general shows his campaign army
};
void Show_UI_SelectGeneral(GeneralPicking picking);

}  // namespace game
