#include "server/Areas.h"
#include "server/Requests.h"
#include "server/World.h"

namespace server {

void TellGuide(Player& player) {
  SCGetLoginGuideInfo guide;
  guide.set_isallcomplete(player.account.guideStep == 0);
  guide.set_continueguideid(player.account.guideStep);
  player.Send(guide);
}

}  // namespace server
