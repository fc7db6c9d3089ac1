/*
 * Prices a draw, shows the price on a button and sends the draw when it is tapped. Offer sets the
 * labels from the state at that moment, and the tap runs Draw, which checks free state, limit and
 * money again, because they may have changed since. Held cost items pay first and money covers the
 * rest. PriceOf serves both steps, so that the shown and the checked price follow one rule.
 */
#include "GameLogic/companion/cards/QunYingDrawButton.h"

#include "GameLogic/common/names/UICommonCfg.h"
#include "GameLogic/companion/cards/CardConfigMgr.h"
#include "GameLogic/companion/cards/QunYingDataMgr.h"
#include "GameLogic/companion/cards/QunYingNetMgr.h"
#include "GameLogic/role/ActorHelper.h"
#include "GameLogic/ui/Tip.h"
#include "GameProto/ResDef/GoodsConfig.h"
#include "GameProto/texts/CompanionTexts.h"

namespace TzGame {
namespace {

using ResDef::TakeCardConfig;
using ResDef::TakeCardType;

// Only a single card is ever free.
bool IsFreeDraw(const CardDraw& draw) {
  const net::CSTakeCardBaseData* state = QunYingDataMgr::Instance().GetTakeCardData(draw.pool);
  return draw.cardCount == 1 && state != nullptr && QunYingDataMgr::IsFree(*state);
}

bool IsAtLimit(const CardDraw& draw, const TakeCardConfig& pool) {
  const net::CSTakeCardBaseData* state = QunYingDataMgr::Instance().GetTakeCardData(draw.pool);
  // An unreported pool counts as below the limit here; Draw returns before it gets this far, so
  // this matters only for the red mark.
  if (state == nullptr) return false;
  return draw.isAgain ? std::cmp_equal(state->TodayTakeCardCnt, pool.MaxNumDaily)
                      : std::cmp_greater_equal(state->TodayTakeCardCnt, pool.MaxNumDaily);
}

}  // namespace

QunYingDrawButton::Price QunYingDrawButton::PriceOf(const TakeCardConfig& pool, int cardCount) {
  const auto count = static_cast<uint32_t>(cardCount);
  // The cap at count keeps the unsigned subtraction below from wrapping: 5 cards with 2 items held
  // cost 2 items and 3 times MoneyValOnce, and with 8 held 5 items and no money.
  const uint32_t itemCount = std::min(count, ActorHelper::GetItemNum(pool.CostItemID));
  return {itemCount, (count - itemCount) * pool.MoneyValOnce};
}

void QunYingDrawButton::Offer(const CardDraw& draw) {
  const TakeCardConfig* pool = Table<TakeCardConfig>().Get(draw.pool);
  if (pool == nullptr) return;
  const bool isFree = IsFreeDraw(draw);
  const Price price = PriceOf(*pool, draw.cardCount);
  m_textFree.show(isFree);
  m_goQuan.show(!isFree && price.itemCount > 0);
  m_imgQuan.sprite(UICommonCfg::ItemCfgIconNameBySex(Table<ResDef::GoodsConfig>().Get(pool->CostItemID)));
  m_textQuan.number(price.itemCount);
  m_goCost.show(!isFree && price.money > 0);
  m_imgCostIcon.sprite(UICommonCfg::GetCurrencyIconName(pool->MoneyType));
  m_textCostNum.number(price.money);
  // The mark stands for a draw that takes no money, and a repeated draw never shows it.
  m_goRed.show(!draw.isAgain && (isFree || (price.money == 0 && !IsAtLimit(draw, *pool))));
  click([draw] { Draw(draw); });
}

void QunYingDrawButton::Draw(const CardDraw& draw) {
  const TakeCardConfig* pool = Table<TakeCardConfig>().Get(draw.pool);
  if (pool == nullptr || QunYingDataMgr::Instance().GetTakeCardData(draw.pool) == nullptr) return;
  // A free draw skips both the limit and the money check.
  if (!IsFreeDraw(draw)) {
    if (IsAtLimit(draw, *pool)) {
      return Tip(draw.pool == TakeCardType::TAKE_CARD_TYPE_LOW ? TextDefine::ID_LABEL_QYL_NORMAL_WINE_LIMIT
                                                               : TextDefine::ID_LABEL_QYL_HIGH_WINE_LIMIT,
                 pool->MaxNumDaily);
    }
    const uint32_t money = PriceOf(*pool, draw.cardCount).money;
    if (!ActorHelper::CheckCurrencyEnough(pool->MoneyType, money, ShowTip::Yes)) return;
  }
  QunYingNetMgr::Instance().SendCardTakeReq(draw.pool, static_cast<uint32_t>(draw.cardCount));
}

}  // namespace TzGame
