#pragma once

#include <deque>
#include <string>

#include "UI/View.h"

namespace game::ui {

// Cells that are clones of one template widget. They are kept for reuse: a shorter list hides some, and a
// reused cell shows its old content until it is filled.
template <class Cell>
class List final : private Binding {
 public:
  // The grid arranges the cells after each change of their number.
  List(View* view, std::string_view templateName, std::string_view gridName = {})
      : Binding(view, templateName), _gridName(gridName) {}

  int Count() const { return _shown; }
  Cell& operator[](int index) { return _cells.at(index); }

  // Shows exactly the first n cells.
  void SetCount(int count) {
    while (int(_cells.size()) < count) MakeCell();
    for (int i = 0; i < int(_cells.size()); ++i) _cells[i].root.SetActive(i < count);
    _shown = count;
    if (_grid) _grid.Reposition();
  }

  Cell& Add() {
    SetCount(_shown + 1);
    return _cells[_shown - 1];
  }

  // The cell that holds a widget, or -1: how a click finds its cell.
  int IndexOf(host::Object widget) const {
    for (; widget; widget = widget.GetParent())
      for (int i = 0; i < _shown; ++i)
        if (_cells[i].root == widget) return i;
    return -1;
  }

  // Destroys the cells.
  void Clear() {
    for (const Cell& cell : _cells) cell.root.Destroy();
    _cells.clear();
    _shown = 0;
  }

 private:
  void Bind(const View& view, std::string_view owner) override {
    _cells.clear();
    _shown = 0;
    _owner = owner;
    _template = Find(view, _name, "cell", owner);
    _template.SetActive(false);
    if (!_gridName.empty()) _grid = Find(view, _gridName, "Grid", owner).template GetComponent<host::Grid>();
  }

  void MakeCell() {
    const host::Object clone = _template.Clone();
    clone.SetName("ItemBox" + std::to_string(_cells.size() + 1));
    clone.SetLocalPosition(host::Vec3(0));
    _cells.emplace_back().Bind(clone, _owner);
  }

  std::string_view _gridName;
  std::string _owner;
  host::Object _template;
  host::Grid _grid;
  std::deque<Cell> _cells;  // views stay where they are
  int _shown = 0;
};

}  // namespace game::ui
