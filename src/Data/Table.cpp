/*
 * Reads text tables into rows that are only views: a Sheet owns the text and the cell offsets, and
 * a Row holds a pointer to its sheet and a range of offsets. Table::Add cuts the text line by
 * line, names the columns from the first line and files the other rows by id. Reading a cell goes
 * from the column name to its position and from there to two neighbouring offsets, and conversion
 * happens on each call. Rows therefore stay valid only while their table keeps the sheet.
 */
#include "Data/Table.h"

#include <algorithm>

#include "Framework/Fault.h"

namespace game {

// One text that was read. Its cells are views into it.
struct Row::Sheet {
  // The cells of a row, from first on. Each begins at its offset and ends one before the next offset.
  Row Cut(std::size_t begin, std::size_t end) {
    const std::size_t first = offsets.size();
    offsets.push_back(begin);
    for (std::size_t at = begin; at < end; ++at) {
      if (text[at] == '|') offsets.push_back(at + 1);
    }
    // One past the end, as if a separator stood there, so the last cell is measured like the
    // others. "7|ab|" gives the offsets 0, 2, 5, 6 and the cells "7", "ab" and "".
    offsets.push_back(end + 1);
    return {*this, first, offsets.size() - first - 1};
  }

  void NameColumns(const Row& header) {
    width = header.cells_;
    // The keys are views into the text, which must not change afterwards. Of two columns with one
    // name the later wins.
    for (std::size_t column = 0; column < width; ++column) columns[header.Cell(column)] = column;
  }

  std::string text;
  std::vector<std::uint32_t> offsets;
  std::unordered_map<std::string_view, std::size_t> columns;
  std::size_t width = 0;
};

Row::Row(const Sheet& sheet, std::size_t first, std::size_t cells)
    : sheet_(&sheet), first_(first), cells_(cells) {}

// Not checked: the row must have a sheet and the position must be below its cell count. The offset
// after it exists, because Cut closes each row with one more.
std::string_view Row::Cell(std::size_t position) const {
  const std::uint32_t* offset = &sheet_->offsets[first_ + position];
  return {sheet_->text.data() + offset[0], offset[1] - offset[0] - 1};
}

// A null view, not just an empty one, when the row has no such cell.
std::string_view Row::Cell(std::string_view column) const {
  if (!sheet_) return {};
  const auto found = sheet_->columns.find(column);
  // A row may have fewer cells than the header has columns, so the position is checked against the
  // row itself.
  return found != sheet_->columns.end() && found->second < cells_ ? Cell(found->second) : std::string_view();
}

std::string Row::Key() const { return sheet_ ? std::string(Cell(0)) : ""; }

std::string Row::Text(std::string_view column) const { return std::string(Cell(column)); }

double Row::Number(std::string_view column) const { return ToNumber(Cell(column)).value_or(0); }

std::vector<std::string> Row::List(std::string_view column) const {
  if (!Has(column)) return {};
  return GlobalFunction_String_split(Cell(column), ",");
}

std::vector<std::vector<std::string>> Row::Entries(std::string_view column, std::size_t parts) const {
  std::vector<std::vector<std::string>> entries;
  // A cell of "-1" would otherwise be split into an entry of its own.
  if (!Id(column)) return entries;
  for (const std::string& entry : List(column)) {
    // Resizing pads and also trims: with three parts "3:5" becomes "3", "5", "" and "1:2:3:4"
    // loses its "4".
    if (!entry.empty()) entries.emplace_back(GlobalFunction_String_split(entry, ":")).resize(parts);
  }
  return entries;
}

IconPair Row::Icon(std::string_view column) const {
  const std::string_view cell = Cell(column);
  const std::size_t comma = cell.find(',');
  // A picture needs a comma, so "-1", an empty cell and a missing one all end here.
  if (comma == cell.npos) return {};
  return {std::string(cell.substr(0, comma)), std::string(cell.substr(comma + 1))};
}

std::optional<std::string> Row::Id(std::string_view column) const {
  const std::string_view cell = Cell(column);
  if (cell.empty() || cell == "-1") return {};
  return std::string(cell);
}

// Tells a missing cell from an empty one by the null pointer; an empty cell still points into the
// text.
bool Row::Has(std::string_view column) const { return Cell(column).data() != nullptr; }

Table::Table(std::string name, SurplusCells surplus) : name_(std::move(name)), surplus_(surplus) {}
// Defined here, where Sheet is complete, because destroying a unique_ptr needs the full type.
Table::~Table() = default;
Table::Table(Table&&) noexcept = default;
Table& Table::operator=(Table&&) noexcept = default;

void Table::Read(std::string text) {
  // Built aside, so a throw in Add leaves this table untouched. On success the old sheets are
  // freed, and rows taken from them earlier must no longer be used.
  Table fresh(name_, surplus_);
  fresh.Add(std::move(text));
  *this = std::move(fresh);
}

void Table::Add(std::string text) {
  // Each sheet has its own heap allocation, so its address, which the rows keep, survives moves of
  // the table and growth of the list.
  Row::Sheet& sheet = *sheets_.emplace_back(std::make_unique<Row::Sheet>());
  sheet.text = std::move(text);
  std::size_t number = 0;
  // Steps over CR and LF: a first line of four characters ends at 4 and the next begins at 6.
  // Without a last CR the text's end closes the line.
  for (std::size_t begin = 0, end; begin < sheet.text.size(); begin = end + 2) {
    end = std::min(sheet.text.find('\r', begin), sheet.text.size());
    ++number;
    // Blank lines are skipped but still counted, so the header has to be the very first line.
    if (begin == end || number == 2) continue;
    const Row row = sheet.Cut(begin, end);
    if (number == 1) {
      sheet.NameColumns(row);
    } else {
      AddRow(row);
    }
  }
}

void Table::AddRow(const Row& row) {
  const std::string_view id = row.Cell(0);
  if (row.cells_ > row.sheet_->width && surplus_ == SurplusCells::Fault) {
    throw Fault(name_ + " has more cells than columns in row " + std::string(id));
  }
  // The index is taken before the row is appended, so it is the place the row is about to get. Ids
  // are shared by all sheets, which makes a repeat in a later text a fault too.
  if (!places_.emplace(id, rows_.size()).second) throw Fault(name_ + " has duplicate key " + std::string(id));
  rows_.push_back(row);
}

Row Table::Find(const RowId& id) const {
  const auto found = places_.find(id.text);
  return found == places_.end() ? Row() : rows_[found->second];
}

std::vector<Row> Table::Ascending() const {
  // Sorts a copy, since places_ holds indices into the original order.
  std::vector<Row> rows = rows_;
  std::ranges::sort(rows, {}, &Row::Key);
  return rows;
}

}  // namespace game
