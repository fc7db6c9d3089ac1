/*
 * Measures configuration tables at three points: unpacking the sample tables, loading and indexing
 * 100,000 goods, and finding one of them once loaded. The two goods benchmarks first put generated
 * rows into a TestTables, from which the dictionary built afterwards gets its rows. Those rows
 * must therefore be in place before the dictionary loads.
 */
#include <benchmark/benchmark.h>

#include "GameProto/ResDef/GoodsConfig.h"
#include "GameProto/codec/Catalog.h"
#include "QorProtoBase/ResDictionary.h"
#include "Support/GameProto/TestTables.h"

namespace {

using ResDef::GoodsConfig;

constexpr uint32_t kManyRows = 100'000;

void PutManyGoods(TestTables& tables) {
  std::vector<GoodsConfig> rows(
      kManyRows, {.Name = "一级赤焰石", .IconName_Man = "it_crystal_red", .FuncDesc = "镶嵌后提升攻击。"});
  // Gives the otherwise equal rows the distinct keys 0 to 99,999, so that every id below kManyRows
  // can be found.
  for (uint32_t i = 0; i < kManyRows; ++i) rows[i].ItemID = i;
  tables.Put(rows);
}

// Reads every file from disk and unpacks its rows.
void LoadAllSampleTables(benchmark::State& state) {
  const TestTables tables;
  const std::pair<TableFamily, std::span<const RecordTypePointer>> families[] = {
      {TableFamily::Client, Catalog::ClientTables()}, {TableFamily::Battle, Catalog::BattleTables()}};
  std::vector<AnyRecord> rows;
  for (auto _ : state) {
    rows.clear();
    for (const auto& [family, types] : families) {
      for (const RecordType* type : types) {
        const Bytes file = tables.File(family, type->name);
        PbReadBuf in(file);
        // The head comes before the rows, so it must be parsed first; it also tells how many rows
        // to unpack.
        const uint32_t count = ResBinUtil::ParseHead(in).value().resnum;
        for (uint32_t i = 0; i < count; ++i) rows.emplace_back(*type).unpack(in);
      }
    }
  }
  state.counters["tables"] = static_cast<double>(families[0].second.size() + families[1].second.size());
  state.counters["rows"] = static_cast<double>(rows.size());
}
BENCHMARK(LoadAllSampleTables)->Unit(benchmark::kMillisecond);

void LoadAndIndex100000Goods(benchmark::State& state) {
  TestTables tables;
  PutManyGoods(tables);
  for (auto _ : state) {
    // Built anew in every iteration, as a loaded dictionary would leave nothing to measure. The
    // lookup makes sure that the rows are needed within the measured time.
    const ResDictionary<uint32_t, GoodsConfig> goods(&GoodsConfig::ItemID);
    benchmark::DoNotOptimize(goods.Find(1));
  }
}
BENCHMARK(LoadAndIndex100000Goods)->Unit(benchmark::kMillisecond);

void LookUpAmong100000Goods(benchmark::State& state) {
  TestTables tables;
  PutManyGoods(tables);
  const ResDictionary<uint32_t, GoodsConfig> goods(&GoodsConfig::ItemID);
  // Loads before the timing starts, so that no lookup pays for it.
  goods.CheckLoad();
  constexpr uint32_t kScatteringStep = 7919;
  uint32_t id = 0;
  for (auto _ : state) {
    // The step shares no factor with 100,000, so every id comes up once before any repeats. The
    // twelfth lookup asks for 95,028 and the thirteenth for 102,947 - 100,000 = 2,947.
    id = (id + kScatteringStep) % kManyRows;
    benchmark::DoNotOptimize(goods.Find(id));
  }
}
BENCHMARK(LookUpAmong100000Goods);

}  // namespace
