/*
 * Maps window names to the taps, or to the callable, that bring the window on screen; the
 * rank-change entries share a helper that begins a fight first and then raises the event by hand,
 * so that no rank has to change on the server.
 */
#include "GameLogic/events/IBattleUI.h"
#include "GameLogic/events/ILevelUI.h"
#include "GameProto/net/CSNotifyXyRankChangeEvent.h"
#include "Support/startup/WindowSamples.h"
#include "standin/play/ComputerRoles.h"

namespace TzGame {
namespace {

constexpr const char* kIntoBattle = "m_btnJiangHu m_itemXYC m_btnFight; await XYQuickLearnSkillUI";

void ShowRankChange(Playthrough& game, uint32_t type) {
  game.Play(std::string(kIntoBattle) + "; XYQuickLearnSkillUI/m_btnStart");
  std::string name;
  // The event is given the name of a role the server really knows, copied out because the player
  // is at hand only inside the callback.
  game.Act(
      [&](StandIn::Player& player) { name = StandIn::ComputerRoles(player.GetServer()).front()->Base().RoleName; });
  IBattleUI::OnXYRankChgEvent({.EventType = type, .OverRole = {.RoleName = name, .BodyType = 2}, .Rank = 4});
}

const WindowSamples kXiangYangSamples = {
    {"XiangYangMainUI", "m_btnJiangHu m_itemXYC; wait 1"},
    {"XiangYangMainUI.nobody", [](Playthrough&) { ILevelUI::ShowXiangYangMainUI(nullptr); }, Begin::Newcomer},
    {"XiangYangAwardUI", "m_btnJiangHu m_itemXYC m_btnAward"},
    {"XYQuickLearnSkillUI", kIntoBattle},
    {"XYRankChgInfoUI", [](Playthrough& game) { ShowRankChange(game, 1); }},
    {"XYRankChgInfoUI.stage", [](Playthrough& game) { ShowRankChange(game, 3); }},
};

}  // namespace
}  // namespace TzGame
