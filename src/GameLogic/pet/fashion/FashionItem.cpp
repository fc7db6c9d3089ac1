/*
 * Chooses the costumes that get a row and draws one costume into a row. RowsOf filters and sorts a
 * list of pointers, and RefreshData fills the texts and stars before handing over to FillButtons
 * and FillAward. Visibility is set both ways on each refresh, so a row can be filled again with
 * another costume without keeping the old one's buttons. The taps send requests or UI events with
 * the costume's id and change nothing in the row themselves.
 */
#include "GameLogic/pet/fashion/FashionItem.h"

#include "GameLogic/app/TimeUtil.h"
#include "GameLogic/app/Tr.h"
#include "GameLogic/common/UIHelpers.h"
#include "GameLogic/common/attributes/AttrHelper.h"
#include "GameLogic/common/items/EquipItem.h"
#include "GameLogic/common/names/UICommonCfg.h"
#include "GameLogic/common/stars/FashionStarNode.h"
#include "GameLogic/events/IFashionUI.h"
#include "GameLogic/pet/fashion/FashionNetMgr.h"
#include "GameLogic/pet/fashion/PlayerFashionData.h"
#include "GameLogic/role/Cost.h"
#include "GameLogic/role/CurrentRole.h"
#include "GameProto/texts/PetTexts.h"

namespace TzGame {
namespace {

using enum ResDef::FashionActiveType;

// What is paid besides an activation item.
Cost FeeOf(const FashionInfo& fashion) {
  const ResDef::FashionActiveData& source = fashion.FashionConfig().ActiveData;
  const auto fee = [](int32_t currency, int32_t amount) {
    return Cost::Money(static_cast<ResDef::CurrencyType>(currency), static_cast<uint32_t>(amount));
  };
  // The parameters shift by one, because an UnrealActiveType costume has its item in the first. A
  // MoneyActiveType costume with parameters 3 and 500 costs 500 of currency 3; for the other kind
  // the same fee stands in parameters 2 and 3. Other kinds get an empty cost, which FillButtons
  // takes as free of charge.
  switch (fashion.FashionActiveType()) {
    case MoneyActiveType: return fee(source.ConditionParam1, source.ConditionParam2);
    case UnrealActiveType: return fee(source.ConditionParam2, source.ConditionParam3);
    default: return {};
  }
}

// A costume sold for money is on offer even when the role can't afford it; the fee is checked at
// the tap.
bool CanHaveNow(const FashionInfo& fashion) {
  return !fashion.IsActive() &&
         (fashion.FashionActiveType() == MoneyActiveType || PlayerFashionData::CheckShowActiveBtn(fashion));
}

}  // namespace

std::vector<const FashionInfo*> FashionItem::RowsOf(ResDef::FashionType type) {
  if (!CurrentRole()) return {};
  auto fashions = CurrentRole()->FashionData().GetFashionInfosByFashionType(type);
  // The list is a local copy of pointers, so erasing from it doesn't touch the role's costumes.
  std::erase_if(fashions, [](const FashionInfo* fashion) {
    const bool isHidden = fashion->FashionConfig().ShowType != 0 && !fashion->IsActive();
    return isHidden && !PlayerFashionData::CheckShowActiveBtn(*fashion);
  });
  PlayerFashionData::SortFashionList(fashions);
  return fashions;
}

void FashionItem::RefreshData(const FashionInfo* fashion) {
  constexpr int kStarSpacing = 5;
  m_fashionId = fashion->FashionID();
  const ResDef::FashionConfig& row = fashion->FashionConfig();
  m_textProName.text(row.Name);
  m_textProName.color(UICommonCfg::GetQualityColor(row.Quality));

  const ResDef::FashionActiveType source = fashion->FashionActiveType();
  m_goStars.show(fashion->IsCanUpStarType());
  UICommonCfg::SetFashionStar(static_cast<int>(fashion->FashionStar()), m_itemStars.as<FashionStarNode>(),
                              kStarSpacing);
  m_textProVal.show(source != UnrealActiveType);
  m_textProVal.text(AttrHelper::GainText(fashion->FashionUpQualityConfig().ImpactData));
  // A costume not yet owned shows the attributes of its first star in grey, as a preview.
  m_textProVal.grey(!fashion->IsActive());

  m_itemEquip->RefreshDataByFashionInfo(fashion);
  // This stays true at the top star: the sign for a further star goes, but the button stays and
  // still opens the star window.
  const bool canGrow = fashion->IsActive() && fashion->IsCanUpStarType();
  m_goUpStar.show(canGrow && !fashion->IsMaxStar());
  m_goCanLvUp.show(fashion->IsCanUpStar());
  m_btnUpStar.show(canGrow);
  // The handler keeps the id instead of the pointer, so it doesn't depend on this object still
  // being there at the tap.
  m_btnUpStar.click([id = m_fashionId] { IFashionUI::ShowFashionUpStarUI(id); });

  FillButtons(*fashion);
  FillAward(*fashion);
}

// At most one of the four buttons shows. An owned costume has either wear or take off; one not
// owned has activate when it is free, or exchange when the fee isn't 0, provided that it can be
// had now.
void FashionItem::FillButtons(const FashionInfo& fashion) {
  const uint32_t id = m_fashionId;
  const Cost fee = FeeOf(fashion);
  const bool canHave = CanHaveNow(fashion);
  m_btnUnWear.show(fashion.IsWearing());
  m_btnUnWear.click([id] { FashionNetMgr::Instance().UnWearFashionReq(id); });
  m_btnWear.show(fashion.IsActive() && !fashion.IsWearing());
  m_btnWear.click([id] { FashionNetMgr::Instance().WearFashionReq(id); });
  m_btnActive.show(canHave && fee.amount == 0);
  m_btnActive.click([id] { FashionNetMgr::Instance().ActiveFashionReq(id); });
  m_goRed.show(PlayerFashionData::CheckCanActiveByGood(fashion));
  m_btnExchange.show(canHave && fee.amount != 0);
  m_btnExchange.click([id, fee] {
    // If the fee check fails, no request is sent.
    if (fee.Check()) FashionNetMgr::Instance().ActiveFashionReq(id);
  });
  m_textExchange.text(Tr(fashion.FashionActiveType() == MoneyActiveType ? TextDefine::ID_LABEL_FASHION_EXCHANGE
                                                                        : TextDefine::ID_LABEL_FASHION_ACTIVE));
  if (fee.amount != 0) ShowCost(m_textCost, m_imgCost, fee.currency, fee.amount);
  // The description takes the place of the buttons when the costume can't be had now;
  // UnrealActiveType rows go without it.
  m_textDes.show(!fashion.IsActive() && !canHave && fashion.FashionActiveType() != UnrealActiveType);
  m_textDes.text(fashion.FashionConfig().Description);
}

// How long an award lasts, or how long the role's own still does.
void FashionItem::FillAward(const FashionInfo& fashion) {
  constexpr int64_t kDay = TimeUtil::kSecondsPerDay;
  // The sum is done in 64 bits, so an end time of 0 or one that has passed gives a negative
  // number, which hides the line below.
  const int64_t seconds = fashion.IsActive() ? int64_t{fashion.FashionEndTime()} - TimeUtil::GetServerSeconds()
                                             : int64_t{fashion.FashionConfig().Duration};
  m_textPvpAwardDesc.show(fashion.FashionActiveType() == PvpAwardType && seconds > 0);
  // Days are rounded down but are at least 1: two and a half days read as 2, and one hour reads as
  // 1.
  m_textPvpAwardDesc.text(Tr(TextDefine::ID_TIPS_FASHION_PVP_AWARD_DESC, std::max<int64_t>(seconds / kDay, 1)));
}

}  // namespace TzGame
