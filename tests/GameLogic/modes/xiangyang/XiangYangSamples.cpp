#include "GameLogic/events/IBattleUI.h"
#include "GameLogic/events/ILevelUI.h"
#include "GameProto/net/CSNotifyXyRankChangeEvent.h"
#include "Support/startup/WindowSamples.h"

namespace TzGame {
namespace {

void ShowRankChange(uint32_t type, const char* name = "") {
  IBattleUI::OnXYRankChgEvent({.EventType = type, .OverRole = {.RoleName = name, .BodyType = 2}, .Rank = 4});
}

const WindowSamples kXiangYangSamples = {
    {"XiangYangMainUI", "m_btnJiangHu m_itemXYC; wait 1"},
    {"XiangYangMainUI.nobody", [](Playthrough&) { ILevelUI::ShowXiangYangMainUI(nullptr); }, Begin::Newcomer},
    {"XiangYangAwardUI", "m_btnJiangHu m_itemXYC m_btnAward"},
    {"XYQuickLearnSkillUI",
     [](Playthrough&) {
       const List<int32_t> skills = {1, 2, 3, 4, 5, 11, 12, 21};
       IBattleUI::ShowXyQuickLearnSkill(1, skills.size(), skills);
     }},
    {"XYRankChgInfoUI", [](Playthrough&) { ShowRankChange(1, "谢流萤"); }},
    {"XYRankChgInfoUI.stage", [](Playthrough&) { ShowRankChange(3); }},
};

}  // namespace
}  // namespace TzGame
