/*
 * Makes and tracks the cells of a window's lists, taken from clones of a template, from a grid
 * that reuses its cells or from numbered widgets. Bind first forgets the earlier cells, and each
 * new object passes through Adopt, which binds a view and appends it to cells_. Hooks of the
 * window reach the cells through Call, and IndexOf leads from a widget back to its item.
 */
#include "UI/CellList.h"

#include <algorithm>

#include "host/Assets.h"
#include "host/Entry.h"

namespace game::ui {

void CellList::SetCount(int count) {
  // The clamp makes no cells: with 5 made, a count of 8 shows 5. Clones therefore grows before it
  // calls this.
  count_ = std::clamp(count, 0, int(cells_.size()));
  for (int i = 0; i < int(cells_.size()); ++i) cells_[i].view->root.SetActive(i < count_);
}

int CellList::IndexOf(const host::Object& widget) const {
  const Made* cell = Holding(widget);
  // The item can differ from the cell's position, for a grid may reuse its first cell for item 12.
  return cell ? cell->item : -1;
}

const CellList::Made* CellList::Holding(const host::Object& widget) const {
  for (const Made& cell : cells_)
    if (cell.view->Holds(widget)) return &cell;
  return nullptr;
}

void CellList::Adopt(const host::Object& object) {
  const std::shared_ptr<View> cell = newCell_();
  cell->BindWithin(object, in_.owner);
  cells_.push_back({cell, int(cells_.size())});
  // A cell that joins an open window missed the OnShow of the others, so it gets its own.
  if (isOpen_) cell->Call(Hook::OnShow);
}

void CellList::Forget() {
  cells_.clear();
  count_ = 0;
}

// A part may add cells to its own list or clear it.
void CellList::Call(Hook hook) {
  // Set before the loop, so that Adopt opens a cell which a hook adds. The loop ends at the old
  // size and won't open it twice.
  if (hook == Hook::OnShow) isOpen_ = true;
  if (hook == Hook::OnHide) isOpen_ = false;
  const std::size_t made = cells_.size();
  // The copied pointer keeps the view alive if its own hook clears the list.
  for (std::size_t i = 0; i < made && i < cells_.size(); ++i) std::shared_ptr(cells_[i].view)->Call(hook);
}

void Clones::Bind() {
  Forget();
  template_ = Find(name_, "cell");
  parent_ = parentName_.empty() ? template_.GetParent() : Find(parentName_, "list");
  template_.SetActive(false);
}

void PrefabClones::Bind() {
  Forget();
  const host::Object prefab = host::LoadResource(path_);
  if (!prefab) Missing(path_, "cell");
  parent_ = Find(name_, "list");
  template_ = prefab.Clone();
  template_.SetParent(parent_);
  template_.IdentityTransform();
  template_.SetActive(false);
  FillFixedLabels(template_);
}

void Clones::MakeCell() {
  const host::Object clone = template_.Clone();
  clone.SetName("ItemBox" + std::to_string(cells_.size() + 1));
  clone.SetParent(parent_);
  clone.IdentityTransform();
  // IdentityTransform resets the scale, so the template's is put back.
  clone.SetLocalScale(template_.LocalScale());
  Adopt(clone);
}

void Clones::SetCount(int count) {
  while (int(cells_.size()) < count) MakeCell();
  CellList::SetCount(count);
  Arrange();
}

View& Clones::AddCell() {
  if (count_ == int(cells_.size())) MakeCell();
  // Shown cells stand in front, so count_ is the index of the first hidden cell or of the clone
  // just made.
  View& cell = *cells_[count_++].view;
  cell.root.SetActive(true);
  Arrange();
  return cell;
}

void Clones::SetPlaces(const std::vector<host::Vec2>& places) {
  const std::size_t old = cells_.size();
  SetCount(int(places.size()));
  // Only new cells are placed: with 3 made and 5 places, those at indices 3 and 4 become
  // "ItemBtn4" and "ItemBtn5".
  for (std::size_t i = old; i < places.size(); ++i) {
    const host::Object& cell = cells_[i].view->root;
    cell.SetName("ItemBtn" + std::to_string(i + 1));
    cell.SetLocalScale(host::Vec3(1));
    cell.SetLocalPosition({places[i].x, places[i].y, 0});
  }
}

void Clones::Clear() {
  for (const Made& cell : cells_) cell.view->root.Destroy();
  Forget();
}

void Clones::Arrange() const {
  parent_.GetComponent<host::Grid>().Reposition();
  parent_.GetComponent<host::Table>().Reposition();
  parent_.GetComponent<host::UIDynamicGrid>().repositionNow(true);
}

void GridCells::Bind() {
  Forget();
  fill_.reset();
  scope_.End();
  grid_ = Find(name_, "UIDynamicGrid").GetComponent<host::UIDynamicGrid>();
  if (!grid_) Missing(name_, "UIDynamicGrid");
  grid_.cellPrefabPath(path_);
  grid_.onItemAdded(scope_.Late([this](const host::Object& cell) {
    FillFixedLabels(cell);
    Adopt(cell);
  }));
  grid_.onUpdateItem(scope_.Late([this](const host::Object& cell, int item) { FillCell(cell, item); }));
}

void GridCells::SetCount(int count) {
  grid_.itemsCount(count);
  // The grid makes the cells, so 100 items in 8 cells count as 8.
  count_ = std::min(count, int(cells_.size()));
}

void GridCells::FillWith(Filling fill, int count) {
  // Stored before the count is set, for the grid may ask for its items at once.
  fill_ = std::make_shared<Filling>(std::move(fill));
  SetCount(count);
}

void GridCells::FillCell(const host::Object& object, int item) {
  const auto cell = std::ranges::find(cells_, object, [](const Made& cell) { return cell.view->root; });
  if (cell == cells_.end()) return;
  // Noted even without a filling, so that IndexOf stays right.
  cell->item = item;
  if (const auto fill = fill_) (*fill)(*cell->view, item);
}

void NumberedCells::Bind() {
  Forget();
  for (int number = 1; number <= number_; ++number) {
    std::string name(name_);
    if (name.find('#') == name.npos) name += '#';
    // Every # takes the number: for cell 2, "Row#/Item#" becomes "Row2/Item2", and a plain "Item"
    // becomes "Item2".
    for (std::size_t at; (at = name.find('#')) != name.npos;) name.replace(at, 1, std::to_string(number));
    Adopt(Find(name, "cell"));
  }
  count_ = number_;
}

host::Object ShownCell(const host::Object& list, int n) {
  for (const host::Object& child : list.GetChildList())
    if (child.IsActive() && n-- == 0) return child;
  return {};
}

}  // namespace game::ui
