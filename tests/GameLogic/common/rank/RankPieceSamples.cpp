// The shared pieces of rank lists in each of their states.
#include "GameLogic/common/FullWindow.h"
#include "GameLogic/common/rank/RankBoard.h"
#include "GameLogic/common/rank/TopPlayer.h"
#include "GameLogic/ui/UISys.h"
#include "QorProtoBase/Format.h"
#include "Support/GameLogic/SampleRewards.h"
#include "Support/startup/WindowSamples.h"

namespace TzGame {
namespace {

FullWindow& OpenRankWindow() {
  FullWindow& window = *UISys::Mgr().ShowWindow<FullWindow>();
  window.SetTitle("排行榜");
  window.m_imgGround.sprite("bg_battle");
  window.m_goDock.show(true);
  return window;
}

void ShowRanks(std::initializer_list<const char*> names, int ownPlace) {
  std::vector<RankEntry> entries;
  for (const char* name : names) {
    const int place = static_cast<int>(entries.size()) + 1;
    RankEntry& entry = entries.emplace_back(RankEntry{place, {}, Format("{0}万", 490 - 38 * place), "上榜所需"});
    if (name == nullptr) continue;
    entry.player = {
        .RoleName = name, .BodyType = static_cast<uint8_t>(1 + place % 2), .IsBuyXaiKeLing = place % 3 == 1};
    entry.note = "门派：听雨楼";
  }
  FullWindow& window = OpenRankWindow();
  RankBoard& board = *window.CreateWidgetByType<RankBoard>(window.m_tfContent);
  board.SetColumn("战力", "fn_arena");
  board.Fill(entries, {.place = ownPlace, .value = "128万", .note = "距上一名还差 12000"});
}

void ShowRankBands(Playthrough&) {
  FullWindow& window = OpenRankWindow();
  float y = 400;
  for (const auto& [best, worst] : {std::pair{1, 1}, {2, 3}, {4, 4}, {51, 100}}) {
    RankBandRow& row = *window.CreateWidgetByType<RankBandRow>(window.m_tfContent);
    row.transform()->SetAnchoredPosition({0, y -= 124});
    row.Fill(best, worst, SampleAwards(best == 1 ? 7 : 3));
  }
}

void ShowTopPlayer(const net::CSRoleBaseShowData* player, const char* name) {
  FullWindow& window = OpenRankWindow();
  window.CreateWidgetByType<TopPlayer>(window.m_tfContent)->Fill(player, name, player ? "2860分" : "");
}

void ShowLeader(Playthrough&) {
  const net::CSRoleBaseShowData leader = {.RoleName = "公孙霁", .BodyType = 2};
  ShowTopPlayer(&leader, "公孙霁·青云");
}

}  // namespace

const WindowSamples kRankPieceSamples = {
    {"RankBoard",
     [](Playthrough&) {
       ShowRanks({"剑圣无名", "青衣客", "夜无痕", "沈听澜", "小石头", nullptr, "白眉道人", "苏小满"}, 36);
     }},
    {"RankBoard.few", [](Playthrough&) { ShowRanks({"剑圣无名"}, 0); }},
    {"RankBandRow", ShowRankBands},
    {"TopPlayer", ShowLeader},
    {"TopPlayer.none", [](Playthrough&) { ShowTopPlayer(nullptr, "虚位以待"); }},
};

}  // namespace TzGame
