// The common windows, which must bear being opened and told nothing.
#pragma once

#include "GameLogic/common/dialogs/ButtonTipTitleConfirmUI.h"
#include "GameLogic/common/dialogs/MessageBox.h"
#include "GameLogic/common/dialogs/NotEnoughConfirmUI.h"
#include "GameLogic/common/rewards/CommonAwardUI.h"
#include "GameLogic/common/rewards/CommonChooseUI.h"
#include "GameLogic/common/rewards/GetRewardUI.h"
#include "GameLogic/common/rewards/GetRewardUIInBattle.h"
#include "GameLogic/login/MainLoginUI.h"
#include "GameLogic/login/ServerSelectorUI.h"
#include "GameLogic/login/Tip_NetDisconn.h"
#include "GameLogic/login/UserPrivacyUI.h"
#include "GameLogic/root/gm/GMPanel.h"
#include "GameLogic/root/gm/GmGrantWindows.h"
#include "GameLogic/ui/UISys.h"
#include "GameLogic/ui/effects/TopEffectUI.h"
#include "GameLogic/ui/loading/LevelTransitionUI.h"
#include "GameLogic/ui/loading/LoadingUI.h"
#include "GameLogic/ui/tips/FightChangeUI.h"
#include "GameLogic/ui/tips/LogUI.h"
#include "GameLogic/ui/tips/TipUI.h"
#include "GameLogic/ui/waiting/WaitOtherUI.h"
#include "GameLogic/ui/waiting/WaitingUI.h"

namespace TzGame {

// Turns a list of window types into plain function pointers, one for each type and in the same
// order, so that a single loop can open windows of different types. The pack expansion writes one
// lambda per type; as none captures anything, each converts to the pointer type. Building the list
// opens nothing: a window is shown through UISys only when its pointer is called.
template <class... Windows>
std::vector<UIWindow* (*)()> OpenersOf() {
  return {[]() -> UIWindow* { return UISys::Mgr().ShowWindow<Windows>(); }...};
}

// UISys must be ready before an opener is called, though not for making this list. A further
// window needs its header above and its type here, and its pointer must convert to UIWindow*.
inline std::vector<UIWindow* (*)()> BareWindowOpeners() {
  return OpenersOf<ButtonTipTitleConfirmUI, CommonAwardUI, CommonChooseUI, FightChangeUI, GetRewardUI,
                   GetRewardUIInBattle, GMEquipUI, GMGoodsUI, GMPanel, LevelTransitionUI, LoadingUI, LogUI, MainLoginUI,
                   MessageBoxUI, NotEnoughConfirmUI, ServerSelectorUI, Tip_NetDisconn, TipUI, TopEffectUI,
                   UserPrivacyUI, WaitingUI, WaitOtherUI>();
}

}  // namespace TzGame
