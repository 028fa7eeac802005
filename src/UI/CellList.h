#pragma once

#include <functional>
#include <memory>
#include <vector>

#include "Framework/Scope.h"
#include "UI/View.h"

namespace game::ui {

// What lists of all kinds of cells have in common (see List.h). Below it stands where cells come from.
class CellList : protected Live {
 public:
  int Count() const { return count_; }  // of the shown cells
  // Shows exactly the first n cells. A cell keeps its old content until it is filled.
  virtual void SetCount(int count);
  // The item, from 0, whose cell holds the widget; -1 for another window's widget.
  int IndexOf(const host::Object& widget) const;

 protected:
  using NewCell = std::shared_ptr<View> (*)();
  struct Made {
    std::shared_ptr<View> view;
    int item;  // that it shows
  };

  CellList(NewCell newCell, View* view, std::string_view name) : Live(view, name), newCell_(newCell) {}
  ~CellList() = default;

  void Adopt(const host::Object& cell);
  const Made* Holding(const host::Object& widget) const;
  void Forget();

  std::vector<Made> cells_;  // the shown ones first
  int count_ = 0;

 private:
  void Call(Hook hook) override;

  NewCell newCell_;
  bool isOpen_ = false;  // the window
};

// Clones are kept for reuse: a shorter list hides some.
class Clones : public CellList {
 public:
  void SetCount(int count) override;
  // Shows a cell for each place. One that was made before stays where it is.
  void SetPlaces(const std::vector<host::Vec2>& places);
  void SetParent(host::Object parent) { parent_ = parent; }  // of the cells that are made from now on
  void Clear();                                              // destroys the cells

 protected:
  // The clones stand beside their template, unless another parent is named.
  Clones(NewCell newCell, View* view, std::string_view cell, std::string_view parent = {})
      : CellList(newCell, view, cell), parentName_(parent) {}
  void Bind() override;
  View& AddCell();

  host::Object template_, parent_;

 private:
  void MakeCell();
  void Arrange() const;

  std::string_view parentName_;
};

class PrefabClones : public Clones {
 protected:
  PrefabClones(NewCell newCell, View* view, std::string_view parent, std::string_view path)
      : Clones(newCell, view, parent), path_(path) {}
  void Bind() override;

 private:
  std::string_view path_;
};

class GridCells : public CellList {
 public:
  void SetCount(int count) override;

 protected:
  using Filling = std::function<void(View& cell, int item)>;

  GridCells(NewCell newCell, View* view, std::string_view grid, std::string_view path)
      : CellList(newCell, view, grid), path_(path) {}
  void Bind() override;
  void FillWith(Filling fill, int count);

 private:
  void FillCell(const host::Object& cell, int item);

  std::string_view path_;
  host::UIDynamicGrid grid_;
  std::shared_ptr<const Filling> fill_;
  Scope scope_;  // of this load of the grid
};

class NumberedCells : public CellList {
 protected:
  NumberedCells(NewCell newCell, View* view, std::string_view name, int number)
      : CellList(newCell, view, name), number_(number) {}
  void Bind() override;

 private:
  int number_;
};

// The n-th shown cell below a list's widget, from 0, or none: how a guide finds it. Hidden ones don't count;
// a template comes first and is one of them.
host::Object ShownCell(const host::Object& list, int n);

}  // namespace game::ui
