/*
 * Sends the requests of dragon-soul gear and stores what the server pushes. Init ties each kind of
 * push to an update method of PlayerLongHunData and to the event that tells the windows to redraw.
 * The requests go out through Ask, and their answer handlers raise events for sounds, results and
 * windows without writing to the role's data. Handlers that compare before and after read that
 * data again, so they count on the push having been stored before the answer is handled.
 */
#include "GameLogic/equip/longhun/LongHunNetMgr.h"

#include "GameLogic/common/activity/Claiming.h"
#include "GameLogic/equip/longhun/PlayerLongHunData.h"
#include "GameLogic/events/IEquipUI.h"
#include "GameLogic/events/ILongHunUI.h"
#include "GameLogic/net/Ask.h"
#include "GameLogic/role/CurrentRole.h"
#include "GameLogic/ui/Tip.h"
#include "GameProto/net/LongHunMessages.h"
#include "GameProto/texts/EquipTexts.h"

namespace TzGame {
namespace {

// The data is stored before the event is raised, so listeners read the new state. Without a role
// the message is dropped but the event still goes out, and listeners must test for a role
// themselves.
template <class Message>
void StorePushes(void (PlayerLongHunData::*update)(const Message&), Event<> changed) {
  OnPush<Message>([update, changed](const Message& message) {
    if (CurrentRole()) (CurrentRole()->LongHunData().*update)(message);
    changed();
  });
}

// The star point reached by the set as a whole, taken from its minimum. It is 0 without a role.
uint32_t WakeUpPointOfSet() {
  return CurrentRole() ? CurrentRole()->LongHunData().GetMinStarLvInfo().EquipWakeUpStarLv() : 0;
}

}  // namespace

void LongHunNetMgr::Init() {
  // Worn gear, bag and dragon level share one event, so a listener cannot tell which of them
  // changed and should redraw whatever depends on them.
  StorePushes(&PlayerLongHunData::UpdateEquipData, ILongHunUI::PlayerLongHunDataChange);
  StorePushes(&PlayerLongHunData::UpdateBagItemData, ILongHunUI::PlayerLongHunDataChange);
  StorePushes(&PlayerLongHunData::UpdateLongHunData, ILongHunUI::PlayerLongHunDataChange);
  StorePushes(&PlayerLongHunData::UpdateSkillData, ILongHunUI::OnLongHunSkillDataChange);
  StorePushes(&PlayerLongHunData::UpdateEquipSkillData, ILongHunUI::OnLongHunEquipSkillDataChange);
  StorePushes(&PlayerLongHunData::UpdateTaskData, ILongHunUI::OnLongHunTaskDataChange);
}

void LongHunNetMgr::UpLongHunLevelReq(bool isAuto) {
  // A lost request is reported as a failed level-up, so that a listener waiting for a result hears
  // of it. Success has no handler here.
  Ask(net::CSUpLongHunLevelReq{isAuto}, {}, {.onLost = [] { IEquipUI::OnEquipLevelUpResult(0, /*isSuccess=*/false); }});
}

void LongHunNetMgr::WearLongHunEquipReq(uint32_t itemGid) {
  Ask(net::CSWearLongHunEquipReq{itemGid},
      [pointBefore = WakeUpPointOfSet()](const net::CSWearLongHunEquipRes& answer) {
        ILongHunUI::CloseLongHunAttrTipUI();
        if (answer.StoneRmvToBag) Tip(TextDefine::ID_LABEL_EQUIP_AUTO_PUT_STONE_IN_BAG);
        if (WakeUpPointOfSet() > pointBefore) ILongHunUI::ShowWakeUpUI();
      });
}

void LongHunNetMgr::UnWearLongHunEquipReq(uint32_t itemGid) {
  Ask(net::CSUnWearLongHunEquipReq{itemGid}, [] { ILongHunUI::CloseLongHunAttrTipUI(); });
}

// Locking has no handler for its answer; the changed lock shows with the pushed data.
void LongHunNetMgr::LongHunEquipLockReq(uint32_t itemGid) { Ask(net::CSLongHunEquipLockReq{itemGid}); }

void LongHunNetMgr::LongHunEquipUnLockReq(uint32_t itemGid) { Ask(net::CSLongHunEquipUnLockReq{itemGid}); }

void LongHunNetMgr::LongHunEquipDecomposeReq(std::span<const uint32_t> itemGids) {
  net::CSLongHunEquipDecomposeReq request;
  request.EquipList.assign(itemGids);
  // One event for the whole batch, not one for each piece.
  Ask(request, [] { IEquipUI::OnEquipDecomposeSuccess(); });
}

void LongHunNetMgr::UpLongHunEquipLevelReq(uint32_t itemGid, bool isTen) {
  Ask(net::CSUpLongHunEquipLevelReq{itemGid, isTen});
}

void LongHunNetMgr::LongHunEquipReforgeReq(uint32_t itemGid) {
  // The forge plays its sound on this event, see PlayResultSounds.
  Ask(net::CSLongHunEquipReforgeReq{itemGid}, [] { ILongHunUI::OnEquipReforgeSuccess(); });
}

void LongHunNetMgr::LongHunEquipXilianReq(uint32_t itemGid) {
  Ask(net::CSLongHunEquipXilianReq{itemGid},
      [](const net::CSLongHunEquipXilianRes& answer) { ILongHunUI::ShowXiLianUI(answer.ItemGID); });
}

// A refused yes keeps the window open, since what was paid for is still to be decided on. A no always closes it.
void LongHunNetMgr::DealLongHunXilianResultReq(uint32_t itemGid, bool agree) {
  Ask(net::CSDealLongHunXilianResultReq{itemGid, agree}, [] { ILongHunUI::CloseXiLianUI(); },
      {.onRefused = [agree](const net::ProtoResult&) {
        if (!agree) ILongHunUI::CloseXiLianUI();
      }});
}

// A miss is a success of the request that leaves the star as it was.
void LongHunNetMgr::LongHunEquipUpStarLvReq(uint32_t itemGid, bool isAuto, uint32_t useItemId) {
  Ask(net::CSLongHunEquipUpStarLvReq{.ItemGID = itemGid, .UseItemID = useItemId, .IsAuto = isAuto},
      [pointBefore = WakeUpPointOfSet()](const net::CSLongHunEquipUpStarLvRes& answer) {
        if (!CurrentRole()) return;
        const LongHunInfo* piece = CurrentRole()->LongHunData().GetEquipLongHunInfoByGid(answer.ItemGID);
        // Success is judged by comparing stars: an old level of 4 with 5 now is a rise, and 4 with
        // 4 is a miss. A piece no longer worn counts as star 1.
        ILongHunUI::UpStarResult((piece ? piece->EquipStarLv() : 1) > answer.OldStarLv);
        // One piece's rise often leaves the minimum of the set unchanged, so this is tested apart
        // from the result above.
        if (WakeUpPointOfSet() > pointBefore) ILongHunUI::ShowWakeUpUI();
      });
}

void LongHunNetMgr::LongHunEquipInlayReq(uint32_t itemGid, uint32_t stoneGid, uint32_t holeId) {
  Ask(net::CSLongHunEquipInlayReq{itemGid, stoneGid, holeId});
}

void LongHunNetMgr::LongHunEquipRemoveStoneReq(uint32_t itemGid, uint32_t holeId) {
  // The field has eight bits, so hole ids must stay within 0 to 255; 256 would arrive as 0.
  Ask(net::CSLongHunEquipRemoveStoneReq{itemGid, static_cast<uint8_t>(holeId)},
      [] { IEquipUI::OnEquipRemoveSuccess(); });
}

void LongHunNetMgr::LongHunEquipMingKeReq(uint32_t itemGid) {
  Ask(net::CSLongHunEquipMingKeReq{itemGid},
      [](const net::CSLongHunEquipMingKeRes& answer) { ILongHunUI::OnEquipMingKeSuccess(answer.ItemGID); });
}

// The message field is signed, so skill ids must fit into an int32_t. The same holds for
// ReqEquipSkill.
void LongHunNetMgr::ReqUpSkillLv(uint32_t skillId) { Ask(net::CSUpLongHunSkillReq{static_cast<int32_t>(skillId)}); }

void LongHunNetMgr::ReqEquipSkill(uint32_t skillId, int index) {
  Ask(net::CSEquipLongHunSkillReq{static_cast<int32_t>(skillId), index});
}

void LongHunNetMgr::ReqDrawnTaskAward(uint32_t taskId) { AskForAwards(net::CSDrawnLongHunTaskAwardReq{taskId}); }

}  // namespace TzGame
