/*
 * Connects the events of equipment to the windows they open. The forge events go to the shared
 * ForgeWindows, with GearForge() telling them which kind of piece they deal with. The last two
 * windows are opened through ShowOn, with their Init as the handler.
 */
#include "GameLogic/equip/forge/ForgeWindows.h"
#include "GameLogic/equip/gear/EquipDecomposeUI.h"
#include "GameLogic/equip/gear/EquipNetMgr.h"
#include "GameLogic/equip/gear/EquipPropertyDetailUI.h"
#include "GameLogic/equip/gear/GearForge.h"
#include "GameLogic/events/ICommUI.h"
#include "GameLogic/events/IEquipUI.h"
#include "GameLogic/role/CurrentRole.h"
#include "GameLogic/role/PlayerEquipData.h"
#include "GameLogic/ui/WindowEvents.h"

namespace TzGame {
namespace {

// Does nothing without a role or when he holds no piece of this gid. The decompose request goes
// out only through the send callback, which keeps its own copy of the gids because it may run
// after this function has returned.
void OfferToDecompose(uint32_t gid) {
  const GoodsInfoPtr piece = CurrentRole() ? CurrentRole()->EquipData().GetItemDataByGID(gid) : nullptr;
  if (piece == nullptr) return;
  const std::array gids = {gid};
  ForgeWindows::ShowDecomposeOffer({.returns = ReturnsOfGear(gids),
                                    .isLocked = piece->EquipLockState(),
                                    .skipTag = "EquipDecomposeTipUI",
                                    .send = [gids] { EquipNetMgr::Instance().EquipDecomposeReq(gids); }});
}

}  // namespace

void RegisterEquipUIController() {
  GameEvent::AddListener(IEquipUI::ShowForgeUI, [](uint32_t gid) { ForgeWindows::ShowForge(GearForge(), gid); });
  GameEvent::AddListener(IEquipUI::ShowXiLianUI, [](uint32_t gid) { ForgeWindows::ShowRefining(GearForge(), gid); });
  GameEvent::AddListener(IEquipUI::CloseXiLianUI, [] { ForgeWindows::CloseRefining(); });
  GameEvent::AddListener(IEquipUI::ShowWakeUpUI, [] { ForgeWindows::ShowWakeUp(GearForge()); });
  GameEvent::AddListener(IEquipUI::ShowEquipDecomposeTipUI, OfferToDecompose);
  ShowOn(IEquipUI::ShowEquipDecomposeUI, &EquipDecomposeUI::Init);
  ShowOn(ICommUI::ShowPropertyDetailUI, &EquipPropertyDetailUI::Init);
}

}  // namespace TzGame
