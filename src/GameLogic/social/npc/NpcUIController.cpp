#include "GameLogic/events/IMenPaiUI.h"
#include "GameLogic/social/menpai/MenPaiSys.h"
#include "GameLogic/social/npc/MenPaiEncouterUI.h"
#include "GameLogic/social/npc/MenPaiNpcGiftUI.h"
#include "GameLogic/social/npc/MenPaiNpcTalkUI.h"
#include "GameLogic/social/npc/MenPaiNpcTeachUI.h"
#include "GameLogic/social/npc/XiaLvMainUI.h"
#include "GameLogic/ui/WindowEvents.h"

namespace TzGame {
namespace {

void ShowGifts(uint32_t npcId) {
  if (!MenPaiSys::Instance().CheckCanGiveGift(npcId)) return;
  ShowWith(&MenPaiNpcGiftUI::InitUI, npcId);
}

}  // namespace

void RegisterNpcUIController() {
  ShowOn(IMenPaiUI::ShowMenPaiNpcUI, &MenPaiNpcTalkUI::InitUI);
  GameEvent::AddListener(IMenPaiUI::ShowNpcGiftUI, ShowGifts);
  ShowOn<MenPaiNpcTeachUI>(IMenPaiUI::ShowXiulianTeachUI);
  ShowOn(IMenPaiUI::ShowMenPaiEncouterUI, &MenPaiEncouterUI::ShowEncouter);
  ShowOn(IMenPaiUI::ShowXiaLvMainUI, &XiaLvMainUI::Init);
}

}  // namespace TzGame
