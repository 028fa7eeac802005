#pragma once

#include <functional>
#include <iterator>

#include "UI/CellList.h"

// Equal cells are one family, whatever they come from. A cell is a view or a single widget:
//
//   struct View : ui::View {
//     ui::List<GiftCell> gifts{this, "m_DropItem"};                    // clones of a widget of the window
//     ui::PrefabList<RewardCell> rewards{this, "m_rewardGrid", path};  // clones of a prefab
//     ui::DynamicList<TaskItem> tasks{this, "m_Grid", path};           // of a grid that reuses its cells
//     ui::Row<SoldierItem, 5> soldiers{this, "m_Soldier"};             // m_Soldier1 to m_Soldier5
//     ui::Row<ui::Label, 8> values{this, "m_prop#_lbl"};               // m_prop1_lbl to m_prop8_lbl
//     ui::Row<ui::Object, 5> stars{this, "m_star"};
//   };
//
//   view.gifts.Fill(drops, [](GiftCell& cell, const DropEntry& drop) { cell.name.SetText(drop.name); });
//   view.tasks.Fill(tasks, &TaskItem::Show);
//   for (SoldierItem& soldier : view.soldiers) soldier.HideDeleteBtn();
//   view.stars.SetCount(general.star);
//
//   On("UI_TASK_ITEM_GO_BTN", view.tasks, &TaskItem::Go);  // a touch within a cell
namespace game::ui {

// A single widget as a cell.
template <class Widget>
struct Lone final : View, Widget {
  Lone() : Widget(this) {}
};

template <class ItsCell, class Source>
class Cells : public Source {
  using ItsView = std::conditional_t<std::is_base_of_v<View, ItsCell>, ItsCell, Lone<ItsCell>>;

 public:
  template <class... Names>
  explicit Cells(View* view, Names... names) : Source(New, view, names...) {}

  template <class Items, class Function>
  void Fill(const Items& items, Function fill) {
    this->SetCount(int(std::size(items)));
    int place = 0;
    for (const auto& item : items)
      if (place < this->Count()) std::invoke(fill, (*this)[place++], item);
  }

  // Null for another window's widget.
  ItsCell* Of(const host::Object& widget) const {
    const auto* cell = this->Holding(widget);
    return cell ? &Typed(*cell->view) : nullptr;
  }

  ItsCell& operator[](int place) const { return Typed(*this->cells_.at(place).view); }
  ItsCell& Add() { return Typed(this->AddCell()); }  // one more clone

  struct Iterator {
    const Cells* cells;
    int place;
    ItsCell& operator*() const { return (*cells)[place]; }
    Iterator& operator++() { return ++place, *this; }
    bool operator==(const Iterator&) const = default;
  };
  Iterator begin() const { return {this, 0}; }
  Iterator end() const { return {this, this->Count()}; }

 protected:
  static ItsCell& Typed(View& cell) { return static_cast<ItsView&>(cell); }

 private:
  static std::shared_ptr<View> New() { return std::make_shared<ItsView>(); }
};

template <class Cell>
using List = Cells<Cell, Clones>;

template <class Cell>
using PrefabList = Cells<Cell, PrefabClones>;

// Its cells are filled as they come into view, so it keeps the items and the function: let that refer to
// nothing that may go. Whoever changes the items fills the list anew.
template <class Cell>
class DynamicList final : public Cells<Cell, GridCells> {
 public:
  using Cells<Cell, GridCells>::Cells;

  template <class Items, class Function>
  void Fill(Items items, Function fill) {
    const int count = int(std::size(items));
    this->FillWith(
        [items = std::move(items), fill = std::move(fill)](View& cell, int item) {
          if (item < int(std::size(items)))
            std::invoke(fill, DynamicList::Typed(cell), *std::next(std::begin(items), item));
        },
        count);
  }

  Cell& operator[](int) const = delete;  // no cell belongs to an item
};

// A longer list than the row shows its beginning.
template <class Cell, int number>
class Row final : public Cells<Cell, NumberedCells> {
 public:
  Row(View* view, std::string_view name) : Cells<Cell, NumberedCells>(view, name, number) {}
};

}  // namespace game::ui
