#include "GameLogic/social/menpai/MenPaiUIController.h"

#include "GameLogic/events/IMenPaiUI.h"
#include "GameLogic/social/menpai/MenPaiDonateUI.h"
#include "GameLogic/social/menpai/MenPaiEnterTipsUI.h"
#include "GameLogic/social/menpai/MenPaiFengluUI.h"
#include "GameLogic/social/menpai/MenPaiSys.h"
#include "GameLogic/social/menpai/MenPaiTaskUI.h"
#include "GameLogic/social/menpai/MenPaiUpOfficeUI.h"
#include "GameLogic/ui/Tip.h"
#include "GameLogic/ui/WindowEvents.h"

namespace TzGame {
namespace {

void ShowUpOffice() {
  if (MenPaiSys::Instance().IsSelfMaxOffLv()) return Tip(TextDefine::ID_TIPS_MENPAI_UP_OFFICE_LV_MAX);
  UISys::Mgr().ShowWindow<MenPaiUpOfficeUI>();
}

}  // namespace

void MenPaiUIController::RegUIMessage() {
  ShowOn<MenPaiDonateUI>(IMenPaiUI::ShowMenPaiDonateUI);
  ShowOn<MenPaiFengluUI>(IMenPaiUI::ShowMenPaiFengluUI);
  CloseOn<MenPaiFengluUI>(IMenPaiUI::CloseMenPaiFengluUI);
  ShowOn<MenPaiTaskUI>(IMenPaiUI::ShowMenPaiTaskUI);
  GameEvent::AddListener(IMenPaiUI::ShowMenPaiUpOfficeUI, ShowUpOffice);
  CloseOn<MenPaiUpOfficeUI>(IMenPaiUI::CloseMenPaiUpOfficeUI);
  ShowOn(IMenPaiUI::ShowEnterTipsUI, &MenPaiEnterTipsUI::Init);
  CloseOn<MenPaiEnterTipsUI>(IMenPaiUI::CloseEnterTipsUI);

  // Not built yet. MenPaiSys::CheckCanGiveGift goes before the window of gifts.
  const std::initializer_list<EventId> unbuilt = {IMenPaiUI::ShowMenPaiXiulianUI, IMenPaiUI::ShowXiulianTeachUI,
                                                  IMenPaiUI::ShowMenPaiGongFaUI,  IMenPaiUI::ShowMenPaiNpcUI,
                                                  IMenPaiUI::ShowNpcGiftUI,       IMenPaiUI::ShowXiaLvMainUI,
                                                  IMenPaiUI::ShowMenPaiEncouterUI};
  for (const EventId event : unbuilt) {
    GameEvent::AddListener(event, [] { Tip(TextDefine::ID_TIPS_NOT_OPEN); });
  }
}

}  // namespace TzGame
