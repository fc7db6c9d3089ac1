/*
 * Describes the two kinds of packs as tables of activity, data, event and request functions, so
 * that the same rows and windows serve both. ChoosePrize writes the choice into the pack data,
 * sends the family's change request and fires its event. If the request is refused or lost, the
 * earlier choice is put back and the event fires again.
 */
#include "GameLogic/welfare/ownpacks/OwnPackFamily.h"

#include "GameLogic/common/activity/Claiming.h"
#include "GameLogic/shop/goods/ShopNetMsgMgr.h"
#include "GameProto/net/CustomBagMessages.h"

namespace TzGame {
namespace {

using enum ResDef::ActivityType;

template <class Request>
void AskForChange(uint32_t packId, const PickSlot& slot, const AskOptions& options) {
  // ItemBoxType goes out as 0 for a fixed slot and 1 for any other, which agrees with how PacksOf
  // reads a type of 0.
  Ask(Request{.BagID = packId, .ItemBoxID = slot.id, .ItemBoxType = !slot.isFixed, .BootyID = slot.chosenId}, {},
      options);
}

// The answers of the diamond packs also come unasked, so WelfareNetMgr shows them all.
void AskForDiamondChange(uint32_t packId, const PickSlot& slot, const AskOptions& options) {
  AskOptions silent = options;
  silent.tip = ShowTip::No;
  AskForChange<net::CSChangeDiamondDiyReq>(packId, slot, silent);
}

void TakeForDiamonds(uint32_t packId) { Ask(net::CSGetDiamondDiyAwardReq{.BagID = packId}, {}, {.tip = ShowTip::No}); }

}  // namespace

const OwnPackFamily& MoneyPacks() {
  // The object has to be static, because click handlers and pending answers keep references to it
  // long after this call.
  static const OwnPackFamily kFamily = {
      .activity = ACTIVITY_TYPE_CUSTOM_BAG,
      .data = &WelfareActivities::PersonalGift,
      .changed = IWelfareUI::UpdatePeraonalGift,
      .costsMoney = true,
      .change = AskForChange<net::CSChangeCustomBagReq>,
      .takeFree = [](uint32_t id) { AskForAwards(net::CSGetCustomBagFreeAwardReq{.BagID = id}); },
      .buy = [](uint32_t id) { ShopNetMsgMgr::Instance().RequestCharge(id); }};
  return kFamily;
}

const OwnPackFamily& DiamondPacks() {
  // Free and paid packs go out as the same request here, so takeFree and buy share one function.
  // costsMoney stays false, which makes the row show a cost in currency.
  static const OwnPackFamily kFamily = {.activity = ACTIVITY_TYPE_PERSON_DIAMOND_DIY,
                                        .data = &WelfareActivities::DiamondGift,
                                        .changed = IWelfareUI::UpdateDiamondGift,
                                        .change = AskForDiamondChange,
                                        .takeFree = TakeForDiamonds,
                                        .buy = TakeForDiamonds};
  return kFamily;
}

void ChoosePrize(const OwnPackFamily& family, uint32_t packId, uint32_t slotId, uint32_t prizeId) {
  // An unknown pack or slot sends nothing, and only the event below fires.
  if (PickSlot* slot = family.Data().FindSlot(packId, slotId)) {
    const uint32_t before = std::exchange(slot->chosenId, prizeId);
    const auto takeBack = [=, &family] {
      // The slot is looked up again because a config may have rebuilt the packs while the request
      // was under way, which would leave the old pointer dangling.
      PickSlot* refused = family.Data().FindSlot(packId, slotId);
      // A later choice is not overwritten: if 11 was changed to 12 and then to 13, the refusal of
      // 12 finds 13 and leaves it.
      if (refused == nullptr || refused->chosenId != prizeId) return;
      refused->chosenId = before;
      family.changed();
    };
    // The slot must already hold the new prize here, since the request reads it from chosenId.
    family.change(packId, *slot,
                  {.onRefused = [takeBack](const net::ProtoResult&) { takeBack(); }, .onLost = takeBack});
  }
  family.changed();
}

}  // namespace TzGame
