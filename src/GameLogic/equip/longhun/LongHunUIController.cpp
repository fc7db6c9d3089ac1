/*
 * Ties the dragon-soul UI events to the windows that answer them. Events with a window class of
 * their own go through ShowOn and CloseOn, which hand over the method to run on that window. The
 * others call a function that opens a shared dialog. Registration has to come before the events
 * are raised, since an event without a listener opens nothing.
 */
#include "GameLogic/equip/forge/ForgeWindows.h"
#include "GameLogic/equip/longhun/LongHunEquipAttrTipsUI.h"
#include "GameLogic/equip/longhun/LongHunForge.h"
#include "GameLogic/equip/longhun/LongHunSelectSkillUI.h"
#include "GameLogic/equip/longhun/LongHunUI.h"
#include "GameLogic/equip/longhun/LongHunUISkillPage.h"
#include "GameLogic/equip/longhun/LongHunZhiBaoUI.h"
#include "GameLogic/equip/longhun/MingKeResultUI.h"
#include "GameLogic/events/ILongHunUI.h"
#include "GameLogic/ui/WindowEvents.h"

namespace TzGame {

void RegisterLongHunUIController() {
  ShowOn(ILongHunUI::ShowLongHunUI, &LongHunUI::Init);
  ShowOn(ILongHunUI::ShowLongHunAttrTipsUI, &LongHunEquipAttrTipsUI::ShowPiece);
  CloseOn<LongHunEquipAttrTipsUI>(ILongHunUI::CloseLongHunAttrTipUI);
  ShowOn(ILongHunUI::OnEquipMingKeSuccess, &MingKeResultUI::Init);
  ShowOn(ILongHunUI::ShowLongHunSelectSkillUI, &LongHunSelectSkillUI::InitUI);
  ShowOn(ILongHunUI::ShowLongHunZhiBaoUI, &LongHunZhiBaoUI::Init);
  GameEvent::AddListener(ILongHunUI::ShowLongHunSkillUpLvUI, OfferLongHunSkill);
  // Refining, suits and waking up use the common forge windows; LongHunForge() is what makes them
  // work on dragon-soul gear.
  GameEvent::AddListener(ILongHunUI::ShowXiLianUI,
                         [](uint32_t gid) { ForgeWindows::ShowRefining(LongHunForge(), gid); });
  GameEvent::AddListener(ILongHunUI::CloseXiLianUI, [] { ForgeWindows::CloseRefining(); });
  GameEvent::AddListener(ILongHunUI::ShowLongHunQualitySuitUI, [] { ForgeWindows::ShowSuits(LongHunForge()); });
  GameEvent::AddListener(ILongHunUI::ShowWakeUpUI, [] { ForgeWindows::ShowWakeUp(LongHunForge()); });
}

}  // namespace TzGame
