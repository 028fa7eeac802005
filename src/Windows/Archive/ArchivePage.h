#pragma once

#include "Data/Table.h"
#include "Windows/Common/UITopResource.h"

namespace game {

// The pages of the archive show what the tables say, never what the player has.
void Show_UI_Archive_Soldier_Detail(const Row& card);
void Show_UI_Archive_General_Detail(const Row& general);
void Show_UI_Archive_Adjutant_Detail(const Row& adjutant);

// What a page is about.
struct ArchiveEntry {
  Row row;
};

// What the pages have in common: a background, the player's currencies and the way back to the list.
class ArchivePage final : public ui::Part {
 public:
  ArchivePage(ui::View* window, std::string_view back) : Part(window), back_(back) {}

 private:
  void OnInit() override;
  void Events() override;

  std::string_view back_;
  UITopResource resources_{this};
  ui::Widget background_{this, "m_Bg"};
};

}  // namespace game
