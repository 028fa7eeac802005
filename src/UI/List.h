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

  // Shows a cell for each place. One that was made before stays where it is.
  void SetPlaces(const std::vector<host::Vec2>& places) {
    const std::size_t old = _cells.size();
    SetCount(int(places.size()));
    for (std::size_t i = old; i < places.size(); ++i) {
      const host::Object& cell = _cells[i].root;
      cell.SetName("ItemBtn" + std::to_string(i + 1));
      cell.SetLocalScale(host::Vec3(1));
      cell.SetLocalPosition({places[i].x, places[i].y, 0});
    }
  }

  Cell& Add() {
    if (_shown == int(_cells.size())) MakeCell();
    Cell& cell = _cells[_shown++];
    cell.root.SetActive(true);
    if (_grid) _grid.Reposition();
    return cell;
  }

  // Cells that are made from now on are clones of this object, below that parent.
  void SetTemplate(host::Object cell, host::Object parent) {
    _template = cell;
    _parent = parent;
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
    const host::Object cell = Find(view, _name, "cell", owner);
    cell.SetActive(false);
    SetTemplate(cell, cell.GetParent());
    if (!_gridName.empty()) _grid = Find(view, _gridName, "Grid", owner).template GetComponent<host::Grid>();
  }

  void MakeCell() {
    const host::Object clone = _template.Clone();
    clone.SetName("ItemBox" + std::to_string(_cells.size() + 1));
    clone.SetParent(_parent);
    clone.IdentityTransform();
    clone.SetLocalScale(_template.LocalScale());
    _cells.emplace_back().Bind(clone, _owner);
  }

  std::string_view _gridName;
  std::string _owner;
  host::Object _template, _parent;
  host::Grid _grid;
  std::deque<Cell> _cells;  // views stay where they are
  int _shown = 0;
};

}  // namespace game::ui
