/*
 * Sends the equipment, compose and decompose requests through Ask and turns the outcome into
 * events for the windows. A success handler comes with most requests; handlers for a refusal or a
 * lost answer are added where a window has to be released or told of the failure. Handlers capture
 * what they need by value, because the answer comes after the method has returned. Most events
 * carry little or no data, so their receivers read the new state from the role.
 */
#include "GameLogic/equip/gear/EquipNetMgr.h"

#include "GameLogic/events/IActorLogicEvent.h"
#include "GameLogic/events/ICommUI.h"
#include "GameLogic/events/IEquipUI.h"
#include "GameLogic/net/Ask.h"
#include "GameLogic/role/CurrentRole.h"
#include "GameLogic/role/PlayerEquipData.h"
#include "GameLogic/ui/Tip.h"
#include "GameProto/ResDef/GoodsTypeDefine.h"
#include "GameProto/ResDef/ItemRows.h"
#include "GameProto/Table.h"
#include "GameProto/net/CSClearRedNodeReq.h"
#include "GameProto/net/CSClearRedNodeRes.h"
#include "GameProto/net/CSPetDecomposeReq.h"
#include "GameProto/net/CSPetDecomposeRes.h"
#include "GameProto/net/EquipMessages.h"
#include "GameProto/net/ItemMessages.h"
#include "GameProto/texts/EquipTexts.h"

namespace TzGame {
namespace {

// Without its success the furnace has nothing to burn, and follows the bag again.
AskOptions CoolingTheFurnace() {
  constexpr auto cool = [] { IEquipUI::SetDecomposeEffectFlag(false); };
  // Both ways of failing lower the flag, and they need separate handlers because only a refusal
  // brings a result. A success does not lower it here; the success event goes out with the flag
  // untouched.
  return {.onRefused = [cool](const net::ProtoResult&) { cool(); }, .onLost = cool};
}

// A miss is a success of the request that leaves the star as it was.
void AnnounceStar(const net::CSEquipUpStarLvRes& answer) {
  if (!CurrentRole()) return;
  const PlayerEquipData& gear = CurrentRole()->EquipData();
  const GoodsInfoPtr piece = gear.GetItemDataByGID(answer.ItemGID);
  // The new star is read from the role's data, which must already be up to date when the answer is
  // handled. From an old star of 3, a piece now at 4 is a success and one still at 3 a miss. A
  // piece that is no longer found counts as star 1.
  IEquipUI::UpStarResult((piece ? piece->EquipStarLv() : 1) > answer.OldStarLv);
  if (gear.CheckCanWakeUp(answer.OldStarLv, answer.ItemGID)) IEquipUI::ShowWakeUpUI();
}

// A fragment shows the rewards listed in the answer. Other goods, and a source without a goods
// row, are announced by the result of their recipe; if there is no recipe either, nothing is
// announced.
void AnnounceCompound(uint32_t sourceId, const net::CSItemComposeRes& answer) {
  const auto* source = Table<ResDef::GoodsConfig>().Find(sourceId);
  if (source != nullptr && ResDef::GoodsTypeDefine::GOODS_TYPE_FRAGMENT == source->ItemType) {
    return ICommUI::ShowGetRewardUI(answer.BootyList, /*bShowExp=*/false);
  }
  if (const auto* recipe = Table<ResDef::ItemComposeConfig>().Find(sourceId)) {
    IEquipUI::OnItemComboundSuccess(sourceId, recipe->DstItemID);
  }
}

}  // namespace

void EquipNetMgr::WearEquipReq(uint32_t itemGid) {
  Ask(net::CSWearEquipReq{itemGid}, [](const net::CSWearEquipRes& answer) {
    IEquipUI::CloseEquipProTipUI();
    if (answer.StoneRmvToBag) Tip(TextDefine::ID_LABEL_EQUIP_AUTO_PUT_STONE_IN_BAG);
  });
}

void EquipNetMgr::UnWearEquipReq(uint32_t itemGid) {
  Ask(net::CSUnWearEquipReq{itemGid}, [] { IEquipUI::CloseEquipProTipUI(); });
}

void EquipNetMgr::EquipLockReq(uint32_t itemGid) { Ask(net::CSEquipLockReq{itemGid}); }

void EquipNetMgr::EquipUnLockReq(uint32_t itemGid) { Ask(net::CSEquipUnLockReq{itemGid}); }

void EquipNetMgr::RequestLevelUp(uint32_t itemGid, bool isTen) {
  // No answer names the piece on a failure, so the event carries gid 0 and a receiver must look at
  // isSuccess before using the gid. Refusal and loss share it, so the window hears of a result in
  // each case.
  const auto fail = [] { IEquipUI::OnEquipLevelUpResult(0, /*isSuccess=*/false); };
  Ask(net::CSUpEquipLevelReq{itemGid, isTen},
      [](const net::CSUpEquipLevelRes& answer) { IEquipUI::OnEquipLevelUpResult(answer.ItemGID, /*isSuccess=*/true); },
      {.onRefused = [fail](const net::ProtoResult&) { fail(); }, .onLost = fail});
}

void EquipNetMgr::EquipReforgeReq(uint32_t itemGid) {
  Ask(net::CSEquipReforgeReq{itemGid}, [] { IEquipUI::OnEquipReforgeSuccess(); });
}

void EquipNetMgr::EquipXiLianReq(uint32_t itemGid) {
  Ask(net::CSEquipXilianReq{itemGid},
      [](const net::CSEquipXilianRes& answer) { IEquipUI::ShowXiLianUI(answer.ItemGID); });
}

// A refused yes keeps the window open, since what was paid for is still to be decided on. A no always closes it.
void EquipNetMgr::EquipDealXiLianReq(uint32_t itemGid, bool agree) {
  Ask(net::CSDealXilianResultReq{itemGid, agree}, [] { IEquipUI::CloseXiLianUI(); },
      {.onRefused = [agree](const net::ProtoResult&) {
        if (!agree) IEquipUI::CloseXiLianUI();
      }});
}

void EquipNetMgr::EquipInlayReq(uint32_t itemGid, uint32_t stoneGid, uint32_t holeId) {
  Ask(net::CSEquipInlayReq{itemGid, stoneGid, holeId}, [] { IEquipUI::OnEquipInlaySuccess(); });
}

void EquipNetMgr::EquipRemoveStoneReq(uint32_t itemGid, uint32_t holeId) {
  // The hole travels in one byte, so holeId has to lie between 0 and 255 to arrive unchanged.
  Ask(net::CSEquipRemoveStoneReq{itemGid, static_cast<uint8_t>(holeId)}, [] { IEquipUI::OnEquipRemoveSuccess(); });
}

void EquipNetMgr::EquipUpStarLvReq(uint32_t itemGid, bool isAuto, uint32_t useItemId) {
  // The message fields are named because their order differs from that of the parameters.
  Ask(net::CSEquipUpStarLvReq{.ItemGID = itemGid, .UseItemID = useItemId, .IsAuto = isAuto}, AnnounceStar);
}

void EquipNetMgr::EquipDecomposeReq(std::span<const uint32_t> itemGids) {
  net::CSEquipDecomposeReq request;
  // The caller must keep to the size limit of the request. The furnace window sets up its picks
  // with a limit of 64, which fits both pieces and pets.
  request.EquipList.assign(itemGids);
  Ask(request, [] { IEquipUI::OnEquipDecomposeSuccess(); }, CoolingTheFurnace());
}

void EquipNetMgr::PetDecomposeReq(std::span<const uint32_t> petGids) {
  net::CSPetDecomposeReq request;
  request.PetList.assign(petGids);
  Ask(request, [] { IEquipUI::OnPetDecomposeSuccess(); }, CoolingTheFurnace());
}

// The count comes before the gid here, and both are integers, so swapped arguments would still
// compile. Success raises the same event as for equipment. The cast keeps the gid's bits:
// 3000000000 goes out as -1294967296.
void EquipNetMgr::ItemDecomposeReq(int count, uint32_t itemGid) {
  Ask(
      net::CSItemDecomposeReq{.ItemGID = static_cast<int32_t>(itemGid), .StackCnt = count},
      [] { IEquipUI::OnEquipDecomposeSuccess(); }, CoolingTheFurnace());
}

void EquipNetMgr::ItemComboundReq(uint32_t itemId, int count) {
  Ask(net::CSItemComposeReq{itemId, count},
      [itemId](const net::CSItemComposeRes& answer) { AnnounceCompound(itemId, answer); });
}

void EquipNetMgr::ReqReadEquipItem(uint32_t itemGid) { Ask(net::CSEquipItemReadReq{static_cast<int32_t>(itemGid)}); }

void EquipNetMgr::ReqReadAllEquipItem() { Ask(net::CSEquipItemAllReadReq{}); }

void EquipNetMgr::ClearRedNodeReq(net::RedNodeType nodeType, int itemGid) {
  // Redraws after a refusal as well as a success, so that the red points are worked out again from
  // the role's data either way.
  const auto redraw = [] { IActorLogicEvent::OnMainPlayerEquipChange(); };
  Ask(net::CSClearRedNodeReq{static_cast<int32_t>(nodeType), itemGid}, redraw,
      {.onRefused = [redraw](const net::ProtoResult&) { redraw(); }});
}

}  // namespace TzGame
