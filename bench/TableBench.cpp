/*
 * Measures reading tables from text and looking things up in them. Text makes the input for all
 * benchmarks here, and the three lookups share one table from Rows3000.
 */
#include <benchmark/benchmark.h>

#include "Data/Table.h"

namespace game {
namespace {

// 30 columns, 4 characters a cell but for the id.
std::string Text(std::size_t size) {
  std::string cells, text = "c0";
  for (int column = 1; column < 30; ++column) {
    cells += "|1234";
    text += "|c" + std::to_string(column);
  }
  text += "\r\n#\r\n";
  // A row has 6 + 29 * 5 + 2 = 153 characters. The size is checked before each row, so the text
  // may end up to one row beyond it.
  for (int id = 100001; text.size() < size; ++id) text += std::to_string(id) + cells + "\r\n";
  return text;
}

void ReadTables(benchmark::State& state) {
  // The megabytes are shared out among the tables: 60 tables of 30 MB in all get 500,000
  // characters each.
  const std::string text = Text(state.range(1) * 1'000'000 / state.range(0));
  for (auto _ : state) {
    std::vector<Table> tables;
    for (int i = 0; i < state.range(0); ++i) tables.emplace_back("Bench").Read(text);
    benchmark::DoNotOptimize(tables);
  }
}
BENCHMARK(ReadTables)
    ->ArgNames({"tables", "MB"})
    ->Args({1, 20})
    ->Args({60, 30})
    ->Unit(benchmark::kMillisecond);

const Table& Rows3000() {
  static const Table table = [] {
    Table made("Bench");
    made.Read(Text(3000 * 153));
    return made;
  }();
  return table;
}

void FindByText(benchmark::State& state) {
  std::vector<std::string> ids;
  // The ids run from 100001 to 102900 and so all exist among the 3000 rows. They are made
  // beforehand to keep the conversion to text out of the timing.
  for (int i = 0; i < 2048; ++i) ids.push_back(std::to_string(100001 + i * 7 % 2900));
  std::size_t next = 0;
  for (auto _ : state) benchmark::DoNotOptimize(Rows3000().Find(ids[++next % 2048]));
}
BENCHMARK(FindByText);

void FindByNumber(benchmark::State& state) {
  int next = 0;
  for (auto _ : state) benchmark::DoNotOptimize(Rows3000().Find(100001 + (next += 7) % 2900));
}
BENCHMARK(FindByNumber);

void ReadCell(benchmark::State& state) {
  const Row row = Rows3000().Find(100001);
  for (auto _ : state) benchmark::DoNotOptimize(row.Number("c20"));
}
BENCHMARK(ReadCell);

}  // namespace
}  // namespace game
