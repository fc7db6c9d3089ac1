/*
 * Prepares the battle windows as named samples. The table pairs each name with a play script or
 * with a function that drives a Playthrough until the window is up. Some functions raise the
 * window's interface event directly, with made-up arguments, instead of playing on until the game
 * raises it.
 */
#include "GameLogic/events/IBattleUI.h"
#include "GameLogic/role/CurrentRole.h"
#include "GameProto/net/CSFinChapterRes.h"
#include "Support/startup/WindowSamples.h"
#include "standin/play/ComputerRoles.h"
#include "standin/services/level/LevelEvents.h"

namespace TzGame {
namespace {

void PauseWithSkills(Playthrough& game) {
  game.Play("chapter 1; win");
  game.Act([](StandIn::Player& player) { StandIn::LevelEvents::Learn(player, std::array{1, 2, 11, 12, 21, 23}); });
  game.Wait(0.2);
  game.Tap("m_btnPause");
}

// The teammate's name comes from the server's first computer role, so front() needs at least one.
// The second row carries the current role's own id, which marks it as the player's.
void ShowResultOfTeam(Playthrough& game) {
  std::string teammate;
  game.Act(
      [&](StandIn::Player& player) { teammate = StandIn::ComputerRoles(player.GetServer()).front()->Base().RoleName; });
  IBattleUI::ShowBattleResultUI(net::CSFinChapterRes{
      .Chapter = {2, 1},
      .Stage = 7,
      .DefeatGlobal = 86,
      .BootyAwardList = StandIn::Rewards::Parse("铜钱×2800, 玄铁×6, 流云锦×2, 钱袋, 历练丹×3, 炼狱令"),
      .PlayerStatDataList = {
          {.RoleID = 7, .RoleName = teammate, .BodyType = 2, .TotalDamage = 86400},
          {.RoleID = CurrentRole()->roleid(), .RoleName = CurrentRole()->roleName(), .TotalDamage = 52170}}});
}

const WindowSamples kBattleWindowSamples = {
    {"PauseUI", PauseWithSkills},
    {"PauseUI.empty", "chapter 1; m_btnPause"},
    {"NextStageCountDownUI",
     [](Playthrough& game) { game.Play("chapter 1"), IBattleUI::OnEnterStageLeftTime(5, true); }},
    {"ReliveUI", "gm finchapter 2; chapter 3; stage 9; die", Begin::Newcomer},
    {"ReliveUIPvp",
     [](Playthrough& game) { game.Play("chapter 1; wait 0.5"), IBattleUI::ShowReliveUI(/*isPvp=*/true); }},
    {"BattleResultUI", "chapter 1; stage 5; win; gate; wait 2"},
    {"BattleResultUI.lost", "chapter 1; stage 1; m_btnPause m_btnHomePage"},
    {"BattleResultUIMulti", ShowResultOfTeam},
};

}  // namespace
}  // namespace TzGame
