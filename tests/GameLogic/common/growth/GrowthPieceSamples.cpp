// The shared pieces of growth in each of their states.
#include "GameLogic/common/growth/SampleFurnace.h"
#include "GameLogic/common/growth/SampleStable.h"
#include "Support/startup/WindowSamples.h"

namespace TzGame {
namespace {

// 36 pills cover the 20 that a level costs, and 9 iron the 8 of a break. The goods are given
// before the window opens, so the first picture already counts them. Taps are node names separated
// by spaces.
void VisitStable(Playthrough& game, const char* taps) {
  game.Give(SampleStable::kPill, 36);
  game.Give(SampleStable::kIron, 9);
  SampleStable::Open();
  game.Play(taps);
}

// Picks the second and the eighth thing, 2003 and 3011, which stays below the limit of three.
void PickForFurnace(Playthrough& game) {
  UISys::Mgr().ShowWindow<SampleFurnace>();
  game.Tap("DecomposeBagEquipItem[1]", "DecomposeBagEquipItem[7]");
}

// A quarter of a second stops the game in the middle of the burning, before the goods are removed
// and the picks cleared.
void BurnInFurnace(Playthrough& game) {
  PickForFurnace(game);
  UISys::Mgr().GetWindow<SampleFurnace>()->Burn();
  game.Wait(0.25);
}

}  // namespace

// Each entry pairs a sample's name with the steps that bring its window into that state.
const WindowSamples kGrowthPieceSamples = {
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
};

}  // namespace TzGame
