/*
 * Answers the sect's yes-or-no questions from the state in MenPaiDataMgr and the config tables,
 * and turns a button of an NPC into a request through MenPaiNetMsgMgr or an event of IMenPaiUI. It
 * keeps no state of its own. The single red points come together in CheckMainRedPoint. The gift
 * checks build on one another, and three of them may show a tip or an offer, so they belong behind
 * a tap and not in a refresh.
 */
#include "GameLogic/social/menpai/MenPaiSys.h"

#include <algorithm>
#include <cmath>

#include "GameLogic/app/Tr.h"
#include "GameLogic/common/UIHelpers.h"
#include "GameLogic/cultivation/wuxue/PlayerWuXueData.h"
#include "GameLogic/events/IMenPaiUI.h"
#include "GameLogic/role/ActorHelper.h"
#include "GameLogic/role/Cost.h"
#include "GameLogic/role/CurrentRole.h"
#include "GameLogic/shop/goods/ShopDataMgr.h"
#include "GameLogic/shop/vip/PrivilegeDataMgr.h"
#include "GameLogic/social/menpai/MenPaiCfgMgr.h"
#include "GameLogic/social/menpai/MenPaiDataMgr.h"
#include "GameLogic/social/menpai/MenPaiNetMsgMgr.h"
#include "GameLogic/ui/Tip.h"
#include "GameProto/net/ExchangeShopType.h"
#include "GameProto/texts/CommonTexts.h"
#include "GameProto/texts/SocialTexts.h"

namespace TzGame {

using ResDef::MenPaiNpcFuncType;

namespace {

// The kind of donation that calls with a red point.
constexpr uint32_t kDailyDonation = 1;

MenPaiDataMgr& Data() { return MenPaiDataMgr::Instance(); }

// The privilege gives a factor, taken as 1 when there is none, and the product is rounded down: 25
// at a factor of 0.5 costs 12.
uint32_t CostOfLeaving(const ResDef::MenPaiBaseConfig& sect) {
  const auto discount =
      PrivilegeDataMgr::Instance().GetPrivilegeDiscount(ResDef::PrivilegeType::PRIVILEGE_LEAVE_MENPAI);
  return static_cast<uint32_t>(std::floor(discount.value_or(1) * static_cast<float>(sect.NeedGongXian)));
}

}  // namespace

// Lit when no task runs as well as when one is finished, so only a task under way puts it out.
// Membership is not asked here.
bool MenPaiSys::CheckTaskRedPoint() const { return Data().GetDoingTaskId() == 0 || Data().IsTaskComplete(); }

bool MenPaiSys::CheckXiuLianRedPoint() const { return Data().IsXiuLianComplete() || Data().CheckXiuLianCnt(); }

bool MenPaiSys::CheckFengluRedPoint() const { return Data().isInMenPai() && Data().CanGetFenglu(); }

// Lit while the sect has an art that the member's office already allows and that the role has not
// made active. The role is tested first because the search reads it for the rows that match.
bool MenPaiSys::CheckGongfaRedPoint() const {
  if (!Data().isInMenPai() || !CurrentRole()) return false;
  return std::ranges::any_of(Table<ResDef::MenPaiWuXueConfig>(), [](const ResDef::MenPaiWuXueConfig& art) {
    return art.MenPaiID == Data().GetCurMenPaiId() && art.NeedOffice <= Data().GetCurMenPaiOfficeLv() &&
           !CurrentRole()->WuXueData().CheckIsActive(art.WuXueID);
  });
}

bool MenPaiSys::CheckDonateRedPoint() const {
  return Data().isInMenPai() && Data().GetDonateLeftCnt(kDailyDonation) > 0;
}

// Without a sect the point is lit at once. That also ends the chain before the checks for practice
// and task, which don't ask for membership themselves.
bool MenPaiSys::CheckMainRedPoint() const {
  return !Data().isInMenPai() || CheckXiuLianRedPoint() || CheckTaskRedPoint() || CheckFengluRedPoint() ||
         CheckGongfaRedPoint() || Data().CheckMenPaiEncouterEntrence() || CheckDonateRedPoint();
}

// The cost is worked out once and captured, so the sum named in the question is the sum tested on
// confirming. The balance is looked at only then, as it may change while the question is open.
void MenPaiSys::ReqLeaveMenPai() {
  const auto* sect = Table<ResDef::MenPaiBaseConfig>().Find(Data().GetCurMenPaiId());
  if (sect == nullptr) return;
  const uint32_t cost = CostOfLeaving(*sect);
  const std::string question = cost != 0 ? Tr(TextDefine::ID_LABEL_MENPAI_LEAVE, sect->Name, cost)
                                         : Tr(TextDefine::ID_LABEL_MENPAI_LEAVE_FREE, sect->Name);
  AskToConfirm(Tr(TextDefine::ID_TITLE_MENPAI_LEAVE), question, [cost] {
    if (!Cost::Money(ResDef::CurrencyType::CURRENCY_MENPAI_GONGXIAN, cost).IsMet()) {
      return Tip(TextDefine::ID_TIPS_MENPAI_CANT_LEAVE);
    }
    MenPaiNetMsgMgr::Instance().LeaveMenPaiReq();
  });
}

// A talk or greeting that is not allowed now is dropped without a tip. A type without a case of
// its own gets the tip of the default branch.
void MenPaiSys::RunNpcFunc(uint32_t npcId, MenPaiNpcFuncType type) {
  using enum MenPaiNpcFuncType;
  switch (type) {
    case MENPAI_NPC_FUNC_TYPE_TALK:
      if (Data().IsCanReqTalk(npcId)) MenPaiNetMsgMgr::Instance().MenPaiNpcTalkReq(npcId);
      return;
    case MENPAI_NPC_FUNC_TYPE_QINGAN:
      if (Data().IsCanQingAn()) MenPaiNetMsgMgr::Instance().MenPaiNpcQingAnReq(npcId);
      return;
    case MENPAI_NPC_FUNC_TYPE_GONGFA:
      if (const auto* npc = Table<ResDef::MenPaiNpcConfig>().Get(npcId)) IMenPaiUI::ShowMenPaiGongFaUI(npc->MenPaiID);
      return;
    case MENPAI_NPC_FUNC_TYPE_EXCHANGE:
      return IMenPaiUI::ShowMenPaiExchangeUI(net::ExchangeShopType::EXCHANGE_SHOP_MENPAI);
    case MENPAI_NPC_FUNC_TYPE_UPOFFICE: return IMenPaiUI::ShowMenPaiUpOfficeUI();
    case MENPAI_NPC_FUNC_TYPE_GIFT: return IMenPaiUI::ShowNpcGiftUI(npcId);
    case MENPAI_NPC_FUNC_TYPE_XIALV: return MenPaiNetMsgMgr::Instance().XiaLvMakeReq(npcId);
    default: return Tip(TextDefine::ID_TIPS_NOT_OPEN);
  }
}

// Takes the last office for the highest, so GetOfficeCfgs must give them in rising order. A sect
// without offices counts as being at its top.
bool MenPaiSys::IsMaxOffLv(uint32_t menPaiId, uint32_t officeLv) const {
  const auto offices = MenPaiCfgMgr::GetOfficeCfgs(menPaiId);
  return offices.empty() || offices.back()->OfficeLevel <= officeLv;
}

bool MenPaiSys::IsSelfMaxOffLv() const { return IsMaxOffLv(Data().GetCurMenPaiId(), Data().GetCurMenPaiOfficeLv()); }

// The top is marked by a next row that needs 0, not by a row that is missing: without an entry for
// the NPC, or without a next row, the answer is false.
bool MenPaiSys::IsNpcHaoGanMax(uint32_t npcId) const {
  const net::CSMenPaiNpcEntry* npc = Data().GetNcpData(npcId);
  const auto* next = npc ? MenPaiCfgMgr::GetNextHaoGanCfg(npc->HaoGanDuLv) : nullptr;
  return next != nullptr && next->NeedHaoGanDu == 0;
}

// An NPC without an entry counts as having had 0 gifts today, while one without a config row takes
// none. With a limit of 3, two gifts sent still give true and three give false.
bool MenPaiSys::CheckSendGiftCnt(uint32_t npcId) const {
  const auto* row = Table<ResDef::MenPaiNpcConfig>().Get(npcId);
  const net::CSMenPaiNpcEntry* npc = Data().GetNcpData(npcId);
  return row != nullptr && (npc ? npc->TodaySendGiftCnt : 0) < row->DailySendGiftCnt;
}

bool MenPaiSys::CheckTakesGift(uint32_t npcId) const {
  if (CheckSendGiftCnt(npcId)) return true;
  Tip(TextDefine::ID_TIPS_MENPAI_GIFT_CNT_LIMIT);
  return false;
}

bool MenPaiSys::CheckHasGift(uint32_t itemId, TextId missing) const {
  if (ActorHelper::GetItemNum(itemId) != 0) return true;
  if (ShopDataMgr::Instance().IsOnQuickSale(itemId)) {
    ActorHelper::CheckItemEnough(itemId, 1, ActorHelper::QuickBuy::Offer);
  } else {
    Tip(missing);
  }
  return false;
}

// A held gift ends the check at once, so true says nothing about whether this NPC still takes one
// today. When gifts exist but none is held, CheckHasGift is called for its offer or tip.
bool MenPaiSys::CheckCanGiveGift(uint32_t npcId) const {
  const auto gifts = MenPaiCfgMgr::GetOfferedNpcGifts();
  const auto isHeld = [](const ResDef::MenPaiNpcGiftConfig& gift) { return ActorHelper::GetItemNum(gift.ItemID) != 0; };
  if (std::ranges::any_of(gifts, isHeld)) return true;
  // A gift is only sold for somebody who still takes one today.
  return CheckTakesGift(npcId) &&
         CheckHasGift(gifts.empty() ? 0 : gifts.front().ItemID, TextDefine::ID_TIPS_MENPAI_NO_GIFT);
}

}  // namespace TzGame
