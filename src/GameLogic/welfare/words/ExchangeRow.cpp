/*
 * Fills one row of an exchange: the words with their held and needed counts, the reward, the
 * exchanges left and the button. Each word looks up the role's items itself, while the used count
 * comes from the caller. ShowBox has to follow Fill, which would otherwise show the mark for more
 * rewards again.
 */
#include "GameLogic/welfare/words/ExchangeRow.h"

#include "GameLogic/common/Palette.h"
#include "GameLogic/common/activity/RewardStrip.h"
#include "GameLogic/common/items/EquipItem.h"
#include "GameLogic/role/CurrentRole.h"
#include "GameLogic/ui/Tip.h"
#include "GameProto/texts/CommonTexts.h"
#include "QorProtoBase/Format.h"

namespace TzGame {

void ExchangeWord::Fill(const ExchangeNeed& need) {
  const uint32_t held = CurrentRole() ? CurrentRole()->GetItemNum(need.itemId) : 0;
  const bool isMet = held >= need.count;
  auto& word = m_itemWord.as<RewardItem>();
  word.InitItem(need.itemId, 0, ResDef::BootyItemType::BOOTY_ITEM_TYPE_GOODS);
  word.ActiveNum(false);
  // Grey means wanted and wholly missing: 0 of 3 is grey, 1 of 3 is not, and 0 of 0 counts as met.
  word.SetIconGray(held == 0 && !isMet);
  word.click([id = need.itemId] { EquipItem::SimpleClickFunc(id); });
  m_textProgress.text(Format("{0}/{1}", held, need.count));
  m_textProgress.color(isMet ? Palette::kGood : Palette::kBad);
}

void ExchangeRow::Fill(const ExchangeTier& tier, uint32_t usedCount, const Delegate<void()>& exchange) {
  const bool isUsedUp = usedCount >= tier.limit;
  const bool isMet = tier.IsMet();
  const bool isReady = isMet && !isUsedUp;
  m_words.fill(*this, m_tfWords, tier.needs, &ExchangeWord::Fill);
  FillAward(tier.awards);

  ObjectHandle(rootObject()).sprite(isReady ? "card_on" : isUsedUp ? "well" : "card");
  // The counts are unsigned, so 5 used of 3 would wrap round to a huge number; the test makes it
  // 0/3.
  m_textProgress.text(Format("{0}/{1}", isUsedUp ? 0 : tier.limit - usedCount, tier.limit));
  m_textProgress.color(isUsedUp ? Palette::kBad : Palette::kGood);
  m_btnGet.grey(!isReady);
  m_btnGet.click([isMet, isUsedUp, exchange] {
    // Missing words are tested first, so the tip about the limit appears only when the words are
    // all held.
    if (!isMet) return;
    if (isUsedUp) return Tip(TextDefine::ID_LABEL_WELFARE_LIMIT_COUNT_ENOUGH);
    exchange();
  });
}

void ExchangeRow::ShowBox(std::string_view icon, const net::CSBootyAwardList& awards) {
  m_goMore.show(false);  // the box itself says so
  m_btnBox.show(true);
  m_btnBox.sprite(icon);
  m_btnBox.click([this, awards] { PreviewAwards(m_itemAward.as<RewardCell>(), awards); });
}

// The first reward stands for all, which a tap shows.
void ExchangeRow::FillAward(const net::CSBootyAwardList& awards) {
  m_itemAward.show(!awards.AwardItem.empty());
  m_goMore.show(awards.AwardItem.size() > 1);
  if (awards.AwardItem.empty()) return;
  auto& award = m_itemAward.as<RewardCell>();
  award.Fill(awards.AwardItem[0]);
  // The list is copied into the handler because the tier belongs to the caller and may be gone by
  // the time of the tap.
  award.click([&award, awards] { PreviewAwards(award, awards); });
}

}  // namespace TzGame
