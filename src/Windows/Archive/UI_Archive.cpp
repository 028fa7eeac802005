#include "Data/AtlasManager.h"
#include "Data/ConfigData/CardConfigData.h"
#include "Data/ConfigData/GeneralTables.h"
#include "Data/ConfigData/TextConfigData.h"
#include "Data/Items.h"
#include "UI/List.h"
#include "UI/Window.h"
#include "Windows/Archive/ArchivePage.h"

namespace game {

namespace {

struct Entry {
  Row row;
  void (*open)(const Row& row);
  IconPair icon;
  std::string name;
};

// Soldier cards, generals, adjutants, each in the order of its table. Cards that bring no soldiers have no
// page.
std::vector<Entry> Entries() {
  std::vector<Entry> entries;
  const CardConfigData& cards = The<CardConfigData>();
  for (const Row& row : cards) {
    const int star = cards.GetInitStar(row.Key());
    if (cards.GetSoldiers(row.Key(), star, CardColor::White).empty()) continue;
    entries.push_back({row, Show_UI_Archive_Soldier_Detail, GF_GetSoldierIcon(row.Key(), star),
                       GF_GetSoldierName(row.Key(), star)});
  }
  for (const Row& row : The<GeneralBaseInfo>())
    entries.push_back({row, Show_UI_Archive_General_Detail, row.Icon("Icon"), GetText(row.Text("Name"))});
  for (const Row& row : The<AdjutantInfoList>())
    entries.push_back({row, Show_UI_Archive_Adjutant_Detail, row.Icon("icon"), GetText(row.Text("name"))});
  return entries;
}

struct ArchiveItem : ui::View {
  ui::Sprite icon{this, "Icon"};
  ui::Label name{this, "Name"};
  Entry entry;

  void Show(const Entry& shown) {
    entry = shown;
    SetIconWithAtlasResourceMapping(icon, entry.icon);
    name.SetText(entry.name);
  }
};

struct View : ui::View {
  ui::DynamicList<ArchiveItem> entries{this, "m_Grid", "UI/Prefab/Archive_Item"};
};

}  // namespace

// All soldier cards, generals and adjutants that there are; a tap opens the page of one.
class UI_Archive final : public ui::Window<View> {
  void Events() override {
    On("ARCHIVE_MAIN_BACK", [this] { Hide(); });
    On("ARCHIVE_ITEM", view.entries, [](const ArchiveItem& item) { item.entry.open(item.entry.row); });
  }

  void OnShow() override { view.entries.Fill(Entries(), &ArchiveItem::Show); }
};

template ui::WindowBase& ui::Listed<UI_Archive>();

}  // namespace game
