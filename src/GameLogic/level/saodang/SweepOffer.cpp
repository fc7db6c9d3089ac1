/*
 * Asks before a single sweep of a chapter and starts it once the player confirms. Show tests the
 * stamina, then whether the chapter is cleared, and only then builds the dialog with the price and
 * offers an advert instead. The diamonds are checked at the confirmation, not when the dialog
 * opens.
 */
#include "GameLogic/level/saodang/SweepOffer.h"

#include "GameLogic/common/names/UICommonCfg.h"
#include "GameLogic/events/IConfirmUI.h"
#include "GameLogic/level/saodang/SaoDangDataMgr.h"
#include "GameLogic/level/saodang/SweepCost.h"
#include "GameLogic/role/ActorHelper.h"
#include "GameLogic/shop/ads/AdDataMgr.h"
#include "GameLogic/shop/ads/AdvertChoice.h"
#include "GameLogic/ui/ConfirmParams.h"
#include "GameLogic/ui/Tip.h"
#include "GameProto/ResDef/ChapterConfig.h"
#include "GameProto/ResDef/GoodsConfig.h"
#include "GameProto/Table.h"
#include "GameProto/texts/LevelTexts.h"

namespace TzGame::SweepOffer {
namespace {

using ResDef::ChapterConfig;
using ResDef::CurrencyType;

constexpr auto kSweepAdvert = ResDef::AdType::AD_TYPE_SAODANG;

bool IsCleared(const ChapterConfig& chapter) {
  const auto difficult = static_cast<ResDef::LevelDifficultType>(chapter.Difficult);
  // The furthest stage passed has to reach the chapter's count: with 50 stages, 50 is enough and
  // 49 is not.
  return ActorHelper::GetMaxPassStage(chapter.ChapterID, difficult) >= chapter.StageCount;
}

std::string Question(const ChapterConfig& chapter, const SweepCost& cost) {
  // Show prices one run, which takes either one ticket or diamonds, so a single amount and name
  // can state it. Diamonds are the default, and a ticket replaces the name.
  std::string name = UICommonCfg::GetCurrencyName(CurrencyType::CURRENCY_DIAMOND);
  if (cost.tickets > 0) {
    if (const auto* ticket = Table<ResDef::GoodsConfig>().Get(chapter.SaoDangCostItemID)) name = ticket->Name;
  } else if (cost.isDiscounted) {
    name += Tr(TextDefine::ID_LABEL_SAODANG_ZHEKOU);
  }
  return Tr(TextDefine::ID_LABEL_SAODANG_COST, cost.stamina, UICommonCfg::GetCurrencyName(CurrencyType::CURRENCY_STMA),
            cost.tickets > 0 ? cost.tickets : cost.diamonds, name, chapter.Name);
}

}  // namespace

void Show(const ChapterConfig& chapter) {
  const SweepCost cost = SweepCost::Of(chapter, 1);
  if (!cost.CheckStamina()) return;
  if (!IsCleared(chapter)) return Tip(TextDefine::ID_LABEL_SAODANG_SAODANGLOCKTIP);

  ButtonTipTitleConfirmUIParam dialog;
  dialog.m_title = Tr(TextDefine::ID_LABEL_SAODANG_TITLE);
  dialog.m_content = Question(chapter, cost);
  dialog.m_pivotType = TextPivotType::Left;
  // The cost is a copy, so the confirmation checks the amount that the question named. The chapter
  // is held by reference, so its row must outlive the dialog.
  dialog.SetClickAction(ButtonTipTitleConfirmUIParam::kConfirmButton, [&chapter, cost] {
    if (cost.CheckDiamonds()) SaoDangDataMgr::Instance().Sweep(chapter, 1);
  });
  OfferAdvertInstead(dialog, kSweepAdvert, chapter.ChapterID, chapter.Difficult);
  IConfirmUI::ShowTipTitleConfirmUI(dialog);
}

bool IsFreeOneWaiting(const ChapterConfig& chapter) {
  // An advert that is left counts only for a cleared chapter, since Show turns the player away
  // from others.
  return AdDataMgr::Instance().GetADRemainCnt(kSweepAdvert) >= 1 && IsCleared(chapter);
}

}  // namespace TzGame::SweepOffer
