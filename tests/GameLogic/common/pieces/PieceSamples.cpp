// The kit: every shared piece of growth, activities and rank lists in each of its states.
#include "GameLogic/common/activity/BundleWindow.h"
#include "GameLogic/common/pieces/SampleFair.h"
#include "GameLogic/common/pieces/SampleFurnace.h"
#include "GameLogic/common/pieces/SampleStable.h"
#include "GameLogic/common/rank/RankBoard.h"
#include "GameLogic/common/rank/TopPlayer.h"
#include "Support/startup/WindowSamples.h"

namespace TzGame {
namespace {

// No brocade is given, so none of the locked beasts can be activated from these goods and the
// eighth is not listed because of them.
void VisitStable(Playthrough& game, const char* taps) {
  game.Give(SampleStable::kPill, 36);
  game.Give(SampleStable::kIron, 9);
  SampleStable::Open();
  game.Play(taps);
}

void PickForFurnace(Playthrough& game) {
  UISys::Mgr().ShowWindow<SampleFurnace>();
  game.Tap("DecomposeBagEquipItem[1]", "DecomposeBagEquipItem[7]");
}

// Starts the burning through the window's own method instead of a tap, then waits just long enough
// to catch it under way.
void BurnInFurnace(Playthrough& game) {
  PickForFurnace(game);
  UISys::Mgr().GetWindow<SampleFurnace>()->Burn();
  game.Wait(0.25);
}

// The awards start at the second sample. The count varies from 2 to 6 among the samples below, to
// show the layout with few and with many.
void OfferBundle(ClaimState state, size_t awardCount) {
  UISys::Mgr().ShowWindow<BundleWindow>()->Fill({.awards = SampleFair::Awards(1, awardCount), .state = state});
}

// A bare FullWindow serves as the frame for the rank pieces. The dock is shown by hand, as no tabs
// are added that would need it.
FullWindow& OpenRankWindow() {
  FullWindow& window = *UISys::Mgr().ShowWindow<FullWindow>();
  window.SetTitle("排行榜");
  window.m_imgGround.sprite("bg_battle");
  window.m_goDock.show(true);
  return window;
}

// A null name stands for a vacant place. An ownPlace of 0 is used for a player without a place of
// their own in the list.
void ShowRanks(std::initializer_list<const char*> names, int ownPlace) {
  std::vector<RankEntry> entries;
  for (const char* name : names) {
    // Read before the entry is added, so places start at 1. The values fall by 38 with each place:
    // 452 for the first, 414 for the second.
    const int place = static_cast<int>(entries.size()) + 1;
    RankEntry& entry = entries.emplace_back(RankEntry{place, {}, Format("{0}万", 490 - 38 * place), "上榜所需"});
    // The vacant place keeps its value and the text on what it takes to get in, but has neither a
    // player nor a sect.
    if (name == nullptr) continue;
    // Varies the looks by place: the body type alternates between 2 and 1, and the flag is set for
    // places 1, 4 and 7.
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
  // Covers a single place, a short range, a single place further down and a wide range. Only the
  // first pair is spelled out, as it gives the others their type.
  for (const auto& [best, worst] : {std::pair{1, 1}, {2, 3}, {4, 4}, {51, 100}}) {
    RankBandRow& row = *window.CreateWidgetByType<RankBandRow>(window.m_tfContent);
    // Each row lies 124 below the one before: 276, 152, 28 and -96.
    row.transform()->SetAnchoredPosition({0, y -= 124});
    row.Fill(best, worst, SampleAwards(best == 1 ? 7 : 3));
  }
}

// A null player means that nobody holds the place; the name is then the text for the vacancy, and
// the score stays empty.
void ShowTopPlayer(const net::CSRoleBaseShowData* player, const char* name) {
  FullWindow& window = OpenRankWindow();
  window.CreateWidgetByType<TopPlayer>(window.m_tfContent)->Fill(player, name, player ? "2860分" : "");
}

// The name shown is passed apart from the player's data, so it can carry a suffix that RoleName
// lacks.
void ShowLeader(Playthrough&) {
  const net::CSRoleBaseShowData leader = {.RoleName = "公孙霁", .BodyType = 2};
  ShowTopPlayer(&leader, "公孙霁·青云");
}

}  // namespace

// ActivityWindow.none shows the window directly instead of through Open, so it hands over no
// calendar and selects no tab.
const WindowSamples kPieceSamples = {
    {"GrowthWindow", [](Playthrough& game) { VisitStable(game, "UnitCell[0]"); }},
    {"UnitLevelPage.top", [](Playthrough& game) { VisitStable(game, "UnitCell[2]"); }},
    {"UnitLevelPage.locked", [](Playthrough& game) { VisitStable(game, "UnitCell[4] m_btnRight"); }},
    {"UnitBreakPage", [](Playthrough& game) { VisitStable(game, "DockTab[1]"); }},
    {"UnitBreakPage.early", [](Playthrough& game) { VisitStable(game, "DockTab[1] UnitCell[1]"); }},
    {"UnitSkillPage", [](Playthrough& game) { VisitStable(game, "DockTab[2]"); }},
    {"UnitSkillUI", [](Playthrough& game) { VisitStable(game, "DockTab[2] UnitSkillRow[0]"); }},
    {"UnitSkillUI.raise", [](Playthrough& game) { VisitStable(game, "DockTab[2] m_btnAction[0]"); }},
    {"UnitSkillUI.learn", [](Playthrough& game) { VisitStable(game, "DockTab[2] m_btnAction[1]"); }},
    {"FullWindow.furnace", PickForFurnace},
    {"FullWindow.burning", BurnInFurnace},
    {"ActivityWindow", [](Playthrough&) { SampleFair::Open(SampleFair::Tab::Tiers); }},
    {"ActivityWindow.none", [](Playthrough&) { UISys::Mgr().ShowWindow<SampleFair::Window>(); }},
    {"ActivityPage.gifts", [](Playthrough&) { SampleFair::Open(SampleFair::Tab::Gifts); }},
    {"ActivityPage.days", [](Playthrough&) { SampleFair::Open(SampleFair::Tab::Days); }},
    {"ActivityPage.round", [](Playthrough&) { SampleFair::Open(SampleFair::Tab::RoundDays); }},
    {"ActivityPage.empty", [](Playthrough&) { SampleFair::Open(SampleFair::Tab::Empty); }},
    {"BundleWindow", [](Playthrough&) { OfferBundle(ClaimState::Open, 4); }},
    {"BundleWindow.ready", [](Playthrough&) { OfferBundle(ClaimState::Ready, 6); }},
    {"BundleWindow.taken", [](Playthrough&) { OfferBundle(ClaimState::Taken, 2); }},
    {"RankBoard",
     [](Playthrough&) {
       // The sixth of eight places is vacant, and the own place of 36 lies outside the list.
       ShowRanks({"剑圣无名", "青衣客", "夜无痕", "沈听澜", "小石头", nullptr, "白眉道人", "苏小满"}, 36);
     }},
    {"RankBoard.few", [](Playthrough&) { ShowRanks({"剑圣无名"}, 0); }},
    {"RankBandRow", ShowRankBands},
    {"TopPlayer", ShowLeader},
    {"TopPlayer.none", [](Playthrough&) { ShowTopPlayer(nullptr, "虚位以待"); }},
};

}  // namespace TzGame
