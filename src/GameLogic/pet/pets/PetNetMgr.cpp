/*
 * Sends the requests of pets and puts the answers into the current role's data, which then
 * notifies the windows. Most answers carry the changed pet or both fighting slots, and the
 * handlers store these before they raise an event of their own, so that listeners find the new
 * state. Feeding differs: its answer is only compared with the pet as it was before.
 */
#include "GameLogic/pet/pets/PetNetMgr.h"

#include <algorithm>

#include "GameLogic/events/IPetUI.h"
#include "GameLogic/net/Ask.h"
#include "GameLogic/pet/pets/PlayerPetData.h"
#include "GameLogic/role/CurrentRole.h"
#include "GameLogic/role/PlayerEquipData.h"
#include "GameProto/net/PetMessages.h"

namespace TzGame {
namespace {

using Notify = PlayerPetData::Notify;

void StorePet(const net::CSPetEntry& pet) {
  if (CurrentRole()) CurrentRole()->PetData().UpdatePetData(pet, Notify::Yes);
}

void StoreFighters(const auto& answer) {
  if (CurrentRole()) {
    CurrentRole()->PetData().SetFightPetGID(answer.FirstFightPetGID, answer.SecondFightPetGID, Notify::Yes);
  }
}

// The pet itself follows with the next list.
void AnnounceFeeding(PetInfo before, const net::CSPetQualityUpRes& answer) {
  // The fed pet is built from the answer just to compare grades, and is not stored here.
  PetInfo after;
  after.UpdateInfo(answer.MainPet);
  IPetUI::PetCompoundResult(/*success=*/true, after.PetGID());
  // When the points raise the pet within its grade, success is reported but no result window is
  // asked for.
  if (after.Grade() == before.Grade()) return;
  // Both pointers lead to pets that live only until this function returns.
  IPetUI::ShowPetCompoundResultUI(&after, static_cast<net::PET_QUALITY_UP_RET>(answer.QualityUpRet), &before);
}

}  // namespace

void PetNetMgr::PetDataReq() { Ask(net::CSPetDataReq{}); }

void PetNetMgr::PetDataRes(const net::CSPetDataRes& list) {
  if (!CurrentRole()) return;
  // The slots go in before the pets, so that a listener woken by a pet already finds the new
  // fighters.
  StoreFighters(list);
  for (const net::CSPetEntry& pet : list.PetList) StorePet(pet);
}

void PetNetMgr::PetFightReq(uint32_t petGid, net::PET_FIGHT_SLOT slot) {
  Ask(net::CSPetFightReq{petGid, static_cast<uint8_t>(slot)}, [](const net::CSPetFightRes& answer) {
    StoreFighters(answer);
    // The choice closes only when the server accepts; no handler for a refusal is given here.
    IPetUI::CloseSelectPetChange();
  });
}

void PetNetMgr::PetRestReq(net::PET_FIGHT_SLOT slot) {
  Ask(net::CSPetRestReq{static_cast<uint8_t>(slot)}, [](const net::CSPetRestRes& answer) { StoreFighters(answer); });
}

void PetNetMgr::PetResetReq(uint32_t petGid) {
  Ask(net::CSPetResetReq{petGid}, [](const net::CSPetResetRes& answer) {
    StorePet(answer.PetEntry);
    IPetUI::PetResetSuccess(answer.PetEntry.PetGID);
  });
}

void PetNetMgr::PetLvUpReq(uint32_t petGid) {
  Ask(net::CSPetLvUpReq{petGid},
      [](const net::CSPetLvUpRes& answer) {
        StorePet(answer.PetEntry);
        IPetUI::PetLvUpResult(answer.PetEntry.PetGID);
      },
      {.onRefused = [](const auto&) { IPetUI::PetLvUpResult(0); }});
}

void PetNetMgr::PetLockReq(uint32_t petGid, bool isLocked) { Ask(net::CSPetLockReq{petGid, isLocked}); }

void PetNetMgr::PetPromotionReq(uint32_t petGid) { Ask(net::CSPetPromotionReq{petGid}); }

void PetNetMgr::PetComboundReq(std::span<const uint32_t> petGids, std::span<const uint32_t> itemGids,
                               const PetInfo& mainPet) {
  if (!CurrentRole()) return;
  net::CSPetQualityUpReq request{.MainPetGID = mainPet.PetGID()};
  request.PetGIDList.assign(petGids);
  for (const uint32_t gid : itemGids) {
    const GoodsInfoPtr stack = CurrentRole()->EquipData().GetItemDataByGID(gid);
    // The request names an item's id and number rather than the stack, with the number held at
    // this moment. A stack that has left the bag is skipped and the rest still goes out.
    if (stack != nullptr) request.UseItemInfo.push_back({stack->ItemNum(), stack->ItemID()});
  }
  // The main pet is captured by value: the answer comes later, when the caller's reference may be
  // gone, and AnnounceFeeding needs the grade from before.
  Ask(request, [mainPet](const net::CSPetQualityUpRes& answer) { AnnounceFeeding(mainPet, answer); },
      {.onRefused = [](const auto&) { IPetUI::PetCompoundResult(/*success=*/false, 0); }});
}

}  // namespace TzGame
