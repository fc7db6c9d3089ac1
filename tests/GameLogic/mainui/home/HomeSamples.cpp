/*
 * Lists the home screen's samples and the way into each. An empty script samples the screen as the
 * game starts, commands shape the role first, and windows without a short way in are raised by
 * event or by class.
 */
#include "GameLogic/events/ICommUI.h"
#include "GameLogic/events/ILevelUpUI.h"
#include "GameLogic/mainui/settings/JiangHuSignUI.h"
#include "GameLogic/ui/UISys.h"
#include "GameProto/net/CSBroadcastNotifyRes.h"
#include "Support/startup/WindowSamples.h"

namespace TzGame {
namespace {

void Broadcast(Playthrough& game) {
  ICommUI::ShowGameWorldTip({.Msg = "恭喜云中鹤获得紫霄剑胚"});
  // Gives the message time to come into view before the sample is taken.
  game.Wait(2);
}

}  // namespace

// Entries marked as newcomer start from a fresh role, so the commands in their scripts decide
// exactly how much is unlocked.
const WindowSamples kHomeSamples = {
    {"GameMainUI", ""},
    {"GameMainUI.newcomer", "", Begin::Newcomer},
    {"JiangHuPage", "gm openfunc; restart; m_btnJiangHu"},
    {"JiangHuPage.locked", "gm finchapter 2; gm setlevel 6; restart; m_btnJiangHu", Begin::Newcomer},
    {"UnlockNewChapterUI", "gm finchapter 1", Begin::Newcomer},
    {"FuncOpenUI", "gm openfunc 208", Begin::Newcomer},
    {"LevelUpUI", [](Playthrough&) { ILevelUpUI::ShowLevelUpUI(3, 5); }},
    {"JiangHuSignUI", [](Playthrough&) { UISys::Mgr().ShowWindow<JiangHuSignUI>(); }},
    {"ChangeNameUI", [](Playthrough&) { ICommUI::ShowChangeNameUI(); }},
    {"GameWorldTip", Broadcast},
};

}  // namespace TzGame
