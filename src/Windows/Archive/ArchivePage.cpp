/*
 * Fits the background that the archive's detail pages share, and leads their back button to the
 * list.
 */
#include "Windows/Archive/ArchivePage.h"

#include "UI/Common/Background.h"

namespace game {

class UI_Archive;

void ArchivePage::OnInit() { BackgroundMakePixelPerfectByTwo(background_); }

void ArchivePage::Events() {
  On(back_, [this] {
    Hide();
    ui::Show<UI_Archive>();
  });
}

}  // namespace game
