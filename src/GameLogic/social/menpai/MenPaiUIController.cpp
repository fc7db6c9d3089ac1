/*
 * Ties the events of IMenPaiUI to windows, so that whoever sends one, such as
 * MenPaiSys::RunNpcFunc, need not know the window's class. An event sent before the registration
 * has run finds no listener from here.
 */
#include "GameLogic/events/IMenPaiUI.h"
#include "GameLogic/social/menpai/MenPaiDonateUI.h"
#include "GameLogic/social/menpai/MenPaiEnterTipsUI.h"
#include "GameLogic/social/menpai/MenPaiFengluUI.h"
#include "GameLogic/social/menpai/MenPaiGongFaUI.h"
#include "GameLogic/social/menpai/MenPaiSys.h"
#include "GameLogic/social/menpai/MenPaiTaskUI.h"
#include "GameLogic/social/menpai/MenPaiUpOfficeUI.h"
#include "GameLogic/social/menpai/MenPaiXiuLianUI.h"
#include "GameLogic/ui/Tip.h"
#include "GameLogic/ui/WindowEvents.h"
#include "GameProto/texts/SocialTexts.h"

namespace TzGame {
namespace {

// Stands between event and window because a member in the highest office gets a tip and no window.
void ShowUpOffice() {
  if (MenPaiSys::Instance().IsSelfMaxOffLv()) return Tip(TextDefine::ID_TIPS_MENPAI_UP_OFFICE_LV_MAX);
  UISys::Mgr().ShowWindow<MenPaiUpOfficeUI>();
}

}  // namespace

// What a member does in his sect. Those of its people: social/npc/NpcUIController.cpp
void RegisterMenPaiUIController() {
  ShowOn<MenPaiDonateUI>(IMenPaiUI::ShowMenPaiDonateUI);
  ShowOn<MenPaiFengluUI>(IMenPaiUI::ShowMenPaiFengluUI);
  CloseOn<MenPaiFengluUI>(IMenPaiUI::CloseMenPaiFengluUI);
  ShowOn<MenPaiTaskUI>(IMenPaiUI::ShowMenPaiTaskUI);
  GameEvent::AddListener(IMenPaiUI::ShowMenPaiUpOfficeUI, ShowUpOffice);
  CloseOn<MenPaiUpOfficeUI>(IMenPaiUI::CloseMenPaiUpOfficeUI);
  ShowOn(IMenPaiUI::ShowEnterTipsUI, &MenPaiEnterTipsUI::Init);
  CloseOn<MenPaiEnterTipsUI>(IMenPaiUI::CloseEnterTipsUI);
  ShowOn<MenPaiXiuLianUI>(IMenPaiUI::ShowMenPaiXiulianUI);
  // With a member function given, the event's argument reaches the window, here the sect's id that
  // RunNpcFunc sends.
  ShowOn(IMenPaiUI::ShowMenPaiGongFaUI, &MenPaiGongFaUI::InitUI);
}

}  // namespace TzGame
