/*
 * Shows the awards of a batch of sweeps as cards and offers the next batch, of one run or of as
 * many as possible. Each RefreshSaoDang rebuilds the cards, still covered, from SaoDangDataMgr;
 * once no run is awaited, a timer uncovers them one by one. The buttons check the cost and hand
 * the batch to SaoDangDataMgr, whose results come back through the same event. The prices are set
 * again when the role's currencies or equipment change.
 */
#include "GameLogic/level/saodang/SaoDangUI.h"

#include "GameLogic/app/Tr.h"
#include "GameLogic/common/names/UICommonCfg.h"
#include "GameLogic/events/IActorLogicEvent.h"
#include "GameLogic/events/ICommUI.h"
#include "GameLogic/level/saodang/SaoDangDataMgr.h"
#include "GameLogic/level/saodang/SweepCost.h"
#include "GameLogic/level/select/ChapterPicture.h"
#include "GameLogic/level/select/SelectChapterDataMgr.h"
#include "GameProto/ResDef/ChapterConfig.h"
#include "GameProto/ResDef/GoodsConfig.h"
#include "GameProto/Table.h"
#include "GameProto/texts/LevelTexts.h"

namespace TzGame {
namespace {

constexpr float kRevealSeconds = 0.3f;

}  // namespace

void SaoDangUIItem::SetValue(const net::CSBootyAwardList& awards, int index, bool isOnly) {
  // RevealNext shows this again when the card's turn comes.
  m_goAnimatin.show(false);
  m_textTitle.text(Tr(TextDefine::ID_LABEL_SAODANG_SORTTITLE, index + 1));
  m_scrollAwards.show(!isOnly);
  m_goOnly.show(isOnly);
  if (isOnly) return m_namedRewards.fill(*this, m_goOnly, awards.AwardItem, &RewardCell::Fill, m_itemOnlyReward);
  m_resPanels.fill(*this, m_tfContent, awards.AwardItem, &RewardCell::Fill, m_itemReward);
}

void SweepPrice::SetRuns(const ResDef::ChapterConfig& chapter, int runs) {
  const SweepCost cost = SweepCost::Of(chapter, runs);
  m_textStamina.text(Format("X{0}", cost.stamina));
  m_goTickets.show(cost.tickets > 0);
  m_textTickets.text(Format("X{0}", cost.tickets));
  if (cost.tickets > 0) {
    m_imgTicket.sprite(UICommonCfg::ItemCfgIconNameBySex(Table<ResDef::GoodsConfig>().Get(chapter.SaoDangCostItemID)));
  }
  m_goDiamonds.show(cost.diamonds > 0);
  m_textDiamonds.text(Format("X{0}", cost.diamonds));
  // Free is only what a discount has brought down to nothing. A price of 0 without the privilege,
  // or a run paid by a ticket, leaves this hidden.
  m_goFree.show(cost.tickets == 0 && cost.isDiscounted && cost.diamonds == 0);
}

void SaoDangUI::OnCreate() {
  ShowCurrencies({TopDisplayItemType::TOP_DIS_ITEM_TYPE_STMA, TopDisplayItemType::TOP_DIS_ITEM_TYPE_DIAMOND});
  SetTitle(Tr(TextDefine::ID_LABEL_SAODANG_TITLE));
  live(Bind<&SaoDangUI::SetPanel>(this), ICommUI::RefreshSaoDang);
  m_chapter = SelectChapterDataMgr::Instance().SelectedChapter();
  // Without a chapter the buttons get no handlers and the costs no listener, so the methods that
  // dereference m_chapter are not reached.
  if (m_chapter == nullptr) return;

  m_textChapterName.text(m_chapter->Name);
  m_itemPicture->SetChapter(*m_chapter, ChapterPicture::Look::Open);
  m_btnSaoOne.click([this] { Sweep(1); });
  m_btnSaoAll.click([this] { Sweep(SweepCost::MostRuns(*m_chapter)); });
  live(Bind<&SaoDangUI::SetCosts>(this), IActorLogicEvent::OnMainPlayerCurrencyChange,
       IActorLogicEvent::OnMainPlayerEquipChange);
}

void SaoDangUI::SetCosts() {
  m_itemOneCost->SetRuns(*m_chapter, 1);
  const int mostRuns = SweepCost::MostRuns(*m_chapter);
  // SetRuns has to come first, because the calls below override what it shows. With 5 runs and 3
  // tickets the diamonds appear even at a price of 0; with 5 tickets they are hidden.
  m_itemAllCost->SetRuns(*m_chapter, mostRuns);
  // A batch that tickets don't cover says what it costs, be it nothing.
  m_itemAllCost->m_goDiamonds.show(static_cast<int>(SweepCost::Of(*m_chapter, mostRuns).tickets) < mostRuns);
  m_itemAllCost->m_goFree.show(false);
}

void SaoDangUI::SetPanel() {
  const SaoDangDataMgr& sweeps = SaoDangDataMgr::Instance();
  // A reveal still pending from the previous fill would uncover cards of the new one too early.
  GameTimerMgr::Instance().DestroyTimer(m_revealTimer);
  m_revealedCount = 0;
  const auto& sweepAwards = sweeps.SaoDangAwardList();
  const bool isOnly = sweepAwards.size() == 1;
  m_saoDangUIItems.fill(*this, m_tfCards, sweepAwards,
                        [isOnly](SaoDangUIItem& card, const net::CSBootyAwardList& awards, int index) {
                          card.SetValue(awards, index, isOnly);
                        });
  m_scrollView.toStart();
  // In a batch of 3, the first two results leave the cards covered; the third, be it an award or a
  // failure, starts the reveal at the first card.
  if (sweeps.IsBatchComplete()) RevealNext();
}

void SaoDangUI::RevealNext() {
  // The timer set after the last card ends here and starts no other. A batch without awards ends
  // here at once.
  if (m_revealedCount >= m_saoDangUIItems.size()) return;
  m_saoDangUIItems[m_revealedCount++].m_goAnimatin.show(true);
  m_revealTimer = Scope().After(kRevealSeconds, Bind<&SaoDangUI::RevealNext>(this));
}

void SaoDangUI::Sweep(int runs) {
  // The answers of two batches could not be told apart.
  if (!SaoDangDataMgr::Instance().IsBatchComplete()) return;
  const SweepCost cost = SweepCost::Of(*m_chapter, runs);
  // Stamina comes first, and when it is short the diamonds are not checked, so only one shortage
  // is reported.
  if (cost.CheckStamina() && cost.CheckDiamonds()) SaoDangDataMgr::Instance().Sweep(*m_chapter, runs);
}

}  // namespace TzGame
