/*
 * Draws one currency item and, by a separate class, a small cost that is compared with what the
 * role owns. For the bar item, InitUI fixes the type, which decides the visible parts and is
 * handed to the callback at a tap. The owner then sets texts, progress and recovery time as they
 * change. The recovery time starts a one-second timer that rewrites the countdown until there is
 * nothing left to show.
 */
#include "GameLogic/common/currency/CurrencyDisplayBlockItem.h"

#include "GameLogic/app/TimeUtil.h"
#include "GameLogic/common/Palette.h"
#include "GameLogic/config/ItemConfigDataMgr.h"
#include "GameLogic/config/ItemConfigMgr.h"
#include "GameLogic/role/ActorHelper.h"
#include "GameLogic/role/CurrentRole.h"
#include "GameLogic/role/PlayerExpConfigMgr.h"
#include "GameLogic/welfare/centre/WelfareDataMgr.h"
#include "QorProtoBase/Format.h"

namespace TzGame {
namespace {

// Without a plus the text takes its room.
constexpr float kTextMargin = 14, kTextMarginAtPlus = 42;
// Below the amount, in the same pill.
constexpr float kRecoverTimeHeight = 17;

}  // namespace

bool CurrencyDisplayBlockItem::IsCanBuyType(TopDisplayItemType type) {
  using enum TopDisplayItemType;
  return type == TOP_DIS_ITEM_TYPE_STMA || type == TOP_DIS_ITEM_TYPE_GOLD || type == TOP_DIS_ITEM_TYPE_DIAMOND;
}

bool CurrencyDisplayBlockItem::CanBuy() const {
  return IsCanBuyType(m_type) && !WelfareDataMgr::Instance().IsShieldCharge();
}

// The type has to be stored before CanBuy reads it. The callback is looked up at the tap, so it
// may be set after this call.
void CurrencyDisplayBlockItem::InitUI(TopDisplayItemType type) {
  m_type = type;
  SetCanBuy(CanBuy());
  if (CanBuy()) click([this] { m_clickCB(m_type); });

  const bool isLevel = type == TopDisplayItemType::TOP_DIS_ITEM_TYPE_EXP;
  m_imgProgress.show(isLevel || type == TopDisplayItemType::TOP_DIS_ITEM_TYPE_STMA);
  m_imgProgress.sprite(isLevel ? "bar_blue" : "bar_jade");
  m_textIcon.show(isLevel);
  m_textVal.show(!isLevel);
}

void CurrencyDisplayBlockItem::SetCanBuy(bool canBuy) {
  m_imgCanBuy.show(canBuy);
  // Only the right and top offsets change; the left and bottom are passed back, so room made for
  // the countdown survives.
  if (UiRect* text = m_textVal.rect())
    text->SetOffsets(text->OffsetMin(), {canBuy ? -kTextMarginAtPlus : -kTextMargin, 0});
}

void CurrencyDisplayBlockItem::SetProgress(uint32_t value, uint32_t maxValue) {
  // A maximum of zero gives an empty bar instead of a division by zero, and 150 of 120 gives a
  // full one.
  m_imgProgress.fill(maxValue == 0 ? 0 : std::min(static_cast<float>(value) / static_cast<float>(maxValue), 1.0f));
}

void CurrencyDisplayBlockItem::SetRecoverTime(uint32_t serverTime) {
  m_recoverTime = serverTime;
  // Later calls only move the end time while the timer runs. The direct update spares the player a
  // second with the old text.
  if (GameTimer::IsNull(m_gameTimer)) m_gameTimer = Scope().Every(1, [this] { UpdateTime(); });
  UpdateTime();
}

void CurrencyDisplayBlockItem::UpdateTime() {
  // Signed, so that a time already past gives a negative number. With 0 seconds left the countdown
  // still shows; at -1 it goes.
  const int64_t secondsLeft = int64_t{m_recoverTime} - TimeUtil::GetServerSeconds();
  const bool isRecovering = secondsLeft >= 0 && !PlayerExpConfigMgr::Instance().IsHeroStmaMax();
  m_textTime.text(isRecovering ? TimeUtil::GetFormatTimeAuto(static_cast<float>(secondsLeft), " : ") : "");
  if (UiRect* amount = m_textVal.rect()) {
    amount->SetOffsets({amount->OffsetMin().x, isRecovering ? kRecoverTimeHeight : 0}, amount->OffsetMax());
  }
  if (!isRecovering) GameTimerMgr::Instance().DestroyTimer(m_gameTimer);
}

void CurrencyItem::OnCreate() {
  if (m_textCurrency) m_enoughColor = m_textCurrency->GetColor();
}

void CurrencyItem::Init(uint32_t itemId, int amount) {
  m_textCurrency.text(Format("X{0}", amount));
  // An id that names no currency in the enumeration is looked up as an item instead.
  const auto currency = static_cast<ResDef::CurrencyType>(itemId);
  int64_t owned = 0;
  if (!EnumName(currency).empty()) {
    const ResDef::CurrencyTypeConfig* config = ItemConfigMgr::Instance().GetCurrencyTypeCfg(currency);
    if (config == nullptr) return;
    m_imgCurrency.sprite(config->Icon);
    // Without a role nothing is owned, so any positive amount turns red.
    owned = CurrentRole() ? CurrentRole()->GetMoney(currency) : 0;
  } else {
    const ItemConfigData* config = ItemConfigDataMgr::Instance().GetItemConfig(itemId);
    if (config == nullptr) return;
    m_imgCurrency.sprite(config->IconName());
    owned = ActorHelper::GetItemNum(itemId);
  }
  // Having exactly the amount is enough: 5 of 5 keeps the template's colour, 4 of 5 is red.
  m_textCurrency.color(owned < amount ? Palette::kBad : m_enoughColor);
}

}  // namespace TzGame
