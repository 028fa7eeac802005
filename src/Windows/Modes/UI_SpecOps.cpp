/*
 * Lists the chapters of special operations straight from their table and opens the one that is
 * pressed. Each item keeps its row for the handler to pass on, and difficulties are left to the
 * window that follows.
 */
#include "Data/AtlasManager.h"
#include "Data/ConfigData/StageTables.h"
#include "Data/ConfigData/TextConfigData.h"
#include "Data/TextConfigMapping.h"
#include "UI/List.h"
#include "UI/Window.h"
#include "Windows/Common/UI_Arena_Rules.h"
#include "Windows/Modes/UI_Assault_StageInfo.h"

namespace game {

namespace {

struct ChapterItem : ui::View {
  ui::Label title{this, "m_Slice/chapterTitle"}, story{this, "m_Slice/Sprite/Story"};
  ui::Sprite picture{this, "m_Slice/Chapter_Texrure"};
  Row chapter;

  void Show(const Row& shown) {
    chapter = shown;
    title.SetText(GetText(shown.Text("name")));
    story.SetText(GetText(shown.Text("story")));
    SetIconWithAtlasResourceMapping(picture, shown.Icon("icon"));
  }
};

struct View : ui::View {
  ui::List<ChapterItem> chapters{this, "m_ChapterItem", "m_ChapterGrid"};
};

}  // namespace

// The chapters of special operations, a tab of the hub.
class UI_SpecOps final : public ui::Window<View> {
  void Events() override {
    On("SPEC_CHAPTER_BUTTON", view.chapters,
       [](const ChapterItem& item) { Show_UI_Assault_StageInfo(item.chapter); });
    On("CAMPAIGH_RULE_BUTTON",
       [] { ShowRules(TextConfigMapping::AssaultRuleTitle, TextConfigMapping::AssaultRuleContent); });
  }

  void OnShow() override { view.chapters.Fill(The<SpecChapterConfigData>(), &ChapterItem::Show); }
};

// The class is defined only in this source file, so the template has to be instantiated for it
// here, where its full definition is visible.
template ui::WindowBase& ui::Listed<UI_SpecOps>();

}  // namespace game
