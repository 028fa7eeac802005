#pragma once

#include <deque>
#include <string>
#include <vector>

#include "UI/View.h"

namespace game::ui {

// Cells that are clones of one template widget. They are kept for reuse: a shorter list hides some, and a
// reused cell shows its old content until it is filled.
template <class Cell>
class List final : private Binding {
 public:
  // The grid arranges the cells after each change of their number.
  List(View* view, std::string_view templateName, std::string_view gridName = {})
      : Binding(view, templateName), gridName_(gridName) {}

  int Count() const { return shown_; }
  Cell& operator[](int index) { return cells_.at(index); }

  // Shows exactly the first n cells.
  void SetCount(int count) {
    while (int(cells_.size()) < count) MakeCell();
    for (int i = 0; i < int(cells_.size()); ++i) cells_[i].root.SetActive(i < count);
    shown_ = count;
    if (grid_) grid_.Reposition();
  }

  // Shows a cell for each place. One that was made before stays where it is.
  void SetPlaces(const std::vector<host::Vec2>& places) {
    const std::size_t old = cells_.size();
    SetCount(int(places.size()));
    for (std::size_t i = old; i < places.size(); ++i) {
      const host::Object& cell = cells_[i].root;
      cell.SetName("ItemBtn" + std::to_string(i + 1));
      cell.SetLocalScale(host::Vec3(1));
      cell.SetLocalPosition({places[i].x, places[i].y, 0});
    }
  }

  Cell& Add() {
    if (shown_ == int(cells_.size())) MakeCell();
    Cell& cell = cells_[shown_++];
    cell.root.SetActive(true);
    if (grid_) grid_.Reposition();
    return cell;
  }

  // Cells that are made from now on are clones of this object, below that parent.
  void SetTemplate(host::Object cell, host::Object parent) {
    template_ = cell;
    parent_ = parent;
  }

  // The cell that holds a widget, or -1: how a click finds its cell.
  int IndexOf(host::Object widget) const {
    for (; widget; widget = widget.GetParent())
      for (int i = 0; i < shown_; ++i)
        if (cells_[i].root == widget) return i;
    return -1;
  }

  // Destroys the cells.
  void Clear() {
    for (const Cell& cell : cells_) cell.root.Destroy();
    cells_.clear();
    shown_ = 0;
  }

 private:
  void Bind(const View& view, std::string_view owner) override {
    cells_.clear();
    shown_ = 0;
    owner_ = owner;
    const host::Object cell = Find(view, name_, "cell", owner);
    cell.SetActive(false);
    SetTemplate(cell, cell.GetParent());
    if (!gridName_.empty()) grid_ = Find(view, gridName_, "Grid", owner).template GetComponent<host::Grid>();
  }

  void MakeCell() {
    const host::Object clone = template_.Clone();
    clone.SetName("ItemBox" + std::to_string(cells_.size() + 1));
    clone.SetParent(parent_);
    clone.IdentityTransform();
    clone.SetLocalScale(template_.LocalScale());
    cells_.emplace_back().Bind(clone, owner_);
  }

  std::string_view gridName_;
  std::string owner_;
  host::Object template_, parent_;
  host::Grid grid_;
  std::deque<Cell> cells_;  // views stay where they are
  int shown_ = 0;
};

}  // namespace game::ui
