#pragma once

#include <concepts>
#include <cstdint>
#include <memory>
#include <optional>
#include <string>
#include <string_view>
#include <type_traits>
#include <unordered_map>
#include <vector>

#include "Global/Whole.h"

namespace game {

// A picture: the atlas and the sprite in it. Both are empty when there is none.
struct IconPair {
  std::string atlas, sprite;
  bool operator==(const IconPair&) const = default;
};

template <class T>
concept NumberOrEnum = std::is_arithmetic_v<T> || std::is_enum_v<T>;

// The id of a row: a text, or a number that stands for its decimal text. "7" and "07" differ.
struct RowId {
  template <std::convertible_to<std::string_view> Text>
  RowId(const Text& id) : text(std::string_view(id)) {}
  template <NumberOrEnum Number>
  RowId(Number id) : text(ToText(double(id))) {}

  std::string text;
};

// A record of a text table, as light as a string_view. It never changes, and lives as long as its table has
// it. One that isn't there has no cells.
class Row {
 public:
  Row() = default;
  explicit operator bool() const { return sheet_; }
  bool operator==(const Row&) const = default;

  std::string Text(std::string_view column) const;  // "" without a cell
  double Number(std::string_view column) const;     // 0 when the cell is no number
  template <std::signed_integral Type = int>
  Type Whole(std::string_view column) const {  // as ToWhole
    return ToWhole<Type>(Number(column));
  }
  std::vector<std::string> List(std::string_view column) const;  // one entry alone is a list of one
  // The parts of each entry of a list, which are joined by ":". Missing ones are empty.
  std::vector<std::vector<std::string>> Entries(std::string_view column, std::size_t parts) const;
  IconPair Icon(std::string_view column) const;                  // the cell "-1" is no picture
  std::optional<std::string> Id(std::string_view column) const;  // "-1" and "" are none
  template <class Enum>
  Enum Kind(std::string_view column) const {
    return Enum(Whole(column));
  }
  bool Has(std::string_view column) const;  // cells at the end may be left off
  std::string Key() const;

 private:
  friend class Table;
  struct Sheet;

  Row(const Sheet& sheet, std::size_t first, std::size_t cells);
  std::string_view Cell(std::size_t position) const;
  std::string_view Cell(std::string_view column) const;

  const Sheet* sheet_ = nullptr;
  std::uint32_t first_ = 0, cells_ = 0;
};

// What becomes of cells that no column has.
enum class SurplusCells { Fault, Skip };

// A text table. Its rows end in CR LF, its cells are cut at "|". The first row names the columns, the second
// is for people, and the first cell of every other row is its id. Rows keep their order.
class Table {
 public:
  explicit Table(std::string name, SurplusCells surplus = SurplusCells::Fault);  // the name is for faults
  ~Table();
  Table(Table&&) noexcept;
  Table& operator=(Table&&) noexcept;

  // Replaces all rows. A table with a fault is not read at all: the old rows stay.
  void Read(std::string text);
  // Adds the rows of one more text, whose ids must be new. Those before a fault are added.
  void Add(std::string text);

  Row Find(const RowId& id) const;
  std::size_t size() const { return rows_.size(); }
  auto begin() const { return rows_.begin(); }
  auto end() const { return rows_.end(); }
  std::vector<Row> Ascending() const;  // in the order of the ids as texts: 10, 100, 9

 private:
  void AddRow(const Row& row);

  std::string name_;
  SurplusCells surplus_;
  std::vector<std::unique_ptr<Row::Sheet>> sheets_;
  std::vector<Row> rows_;
  std::unordered_map<std::string_view, std::uint32_t> places_;  // in rows_, by id
};

}  // namespace game
