/*
 * Adds up what a batch of pieces gives back, by currency and by item, then turns the sums into
 * rows to show or into a guarded send. The pieces have to be added first, since Yields and
 * ConfirmAndSend only read the sums. Both weigh the limited currency against the same daily limit:
 * the rows are cut to what still fits, while the question is asked on the uncut sum.
 */
#include "GameLogic/equip/forge/DecomposeReturns.h"

#include "GameLogic/app/Tr.h"
#include "GameLogic/common/UIHelpers.h"
#include "GameLogic/common/names/UICommonCfg.h"
#include "GameLogic/config/ItemConfigDataMgr.h"
#include "GameLogic/scene/audio/SysEffectSoundID.h"
#include "GameLogic/ui/ConfirmParams.h"
#include "GameProto/texts/CommonTexts.h"

namespace TzGame {

void DecomposeReturns::AddMoney(ResDef::CurrencyType currency, int64_t amount) {
  // An amount of 0 still makes an entry, which is how AddPiece gets a gold row of 0 for a piece
  // without rows.
  const int64_t* sum = m_money.Find(currency);
  m_money.Set(currency, amount + (sum ? *sum : 0));
}

void DecomposeReturns::AddItem(uint32_t itemId, float count) {
  const float* sum = m_items.Find(itemId);
  m_items.Set(itemId, count + (sum ? *sum : 0));
}

std::vector<FurnaceYield> DecomposeReturns::Yields(TextId returnText) const {
  std::vector<FurnaceYield> yields;
  for (const auto& [currency, amount] : m_money) {
    const bool isLimited = currency == m_limit.currency;
    // With 900 gained of 1000, a sum of 250 is shown as 100; once the limit is reached it is shown
    // as 0.
    yields.push_back({UICommonCfg::GetCurrencyIconName(currency),
                      static_cast<uint64_t>(isLimited ? std::min(amount, RoomToday()) : amount),
                      isLimited && m_reforgeReturn > 0 ? Tr(returnText, ShortCount(m_reforgeReturn)) : ""});
  }
  for (const auto& [itemId, count] : m_items) {
    const ItemConfigData* item = ItemConfigDataMgr::Instance().GetItemConfig(itemId);
    // An item without a config row is dropped. The cast cuts the fraction, so three times 0.5 is
    // shown as 1.
    if (item != nullptr) yields.push_back({item->IconName(), static_cast<uint64_t>(count)});
  }
  return yields;
}

void DecomposeReturns::ConfirmAndSend(UIBase& owner, const std::string& skipTag, const Delegate<void()>& send) const {
  const int64_t* limited = m_money.Find(m_limit.currency);
  // Reaching the limit exactly is still no loss, so only a sum beyond it asks: 900 + 100 of 1000
  // sends at once, 900 + 250 asks.
  if (m_limit.gained + (limited ? *limited : 0) <= m_limit.most) return send();
  PlaySound(owner, SysEffectSoundID::SysSoundClick);
  ButtonTipTitleConfirmUIParam dialog;
  dialog.m_title = Tr(TextDefine::ID_LABEL_COMM_TIP);
  dialog.m_content = Tr(m_limit.question);
  dialog.m_pivotType = TextPivotType::Center;
  dialog.m_showOnceTag = skipTag;
  dialog.m_showOnceText = Tr(TextDefine::ID_COLOR_COMM_CONFIRM_SHOW_ONCE);
  dialog.m_defaultIsOn = false;
  dialog.Warn();
  // The answer comes after this call has returned, so the action holds its own copy of `send`.
  dialog.SetClickAction(ButtonTipTitleConfirmUIParam::kConfirmButton, {&owner.Scope(), [send] { send(); }});
  IConfirmUI::ShowTipTitleConfirmUI(dialog);
}

}  // namespace TzGame
