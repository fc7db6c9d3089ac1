/*
 * Shows the treasure map, the player's score and compasses, and the price of the next find, and
 * plays the light that runs to a found place. A tap on the find button sends a request; the answer
 * is stored in the data manager and an event leads back here, where TakeFind starts the spin. The
 * wheel advances with the window's updates, and at its end the place is marked and the prizes are
 * shown. While it turns, WhileStill holds back the buttons and the closing of the window.
 */
#include "GameLogic/lottery/mystical/MysticalTreasureMainUI.h"

#include "GameLogic/app/Tr.h"
#include "GameLogic/common/UIHelpers.h"
#include "GameLogic/common/activity/Banner.h"
#include "GameLogic/common/activity/RewardStrip.h"
#include "GameLogic/common/currency/CurrencyDisplayBlock.h"
#include "GameLogic/common/names/UICommonCfg.h"
#include "GameLogic/config/ItemConfigMgr.h"
#include "GameLogic/events/IActorLogicEvent.h"
#include "GameLogic/events/IBattleUI.h"
#include "GameLogic/events/ICommUI.h"
#include "GameLogic/events/IMenPaiUI.h"
#include "GameLogic/events/IMysticalTreasureUI.h"
#include "GameLogic/events/IShopUI.h"
#include "GameLogic/lottery/mystical/MysticalTreasureDataMgr.h"
#include "GameLogic/lottery/mystical/MysticalTreasureNetMgr.h"
#include "GameLogic/role/Cost.h"
#include "GameLogic/role/CurrentRole.h"
#include "GameLogic/ui/Tip.h"
#include "GameProto/texts/LotteryTexts.h"

namespace TzGame {
namespace {

MysticalTreasureDataMgr& Hunt() { return MysticalTreasureDataMgr::Instance(); }

// Without a next find this is an empty cost, so the result can be used without a null check.
Cost PriceOfNextFind() {
  const net::CSJiangHuActConsumeEntry* price = Hunt().GetConsumeEntry();
  return price != nullptr ? Cost{price->ItemID, price->ItemCnt, price->MoneyType, price->MoneyCnt} : Cost();
}

}  // namespace

void TreasureItem::SetValue(const net::CSJiangHuActCellEntry& cell, Shine shine) {
  Show(!cell.BootyAwardList.AwardItem.empty());
  if (cell.BootyAwardList.AwardItem.empty()) return;
  // A place shows the first of its awards, whatever else its list holds.
  m_itemAward.as<RewardCell>().Fill(cell.BootyAwardList.AwardItem[0]);
  m_itemAward->ShowEffect(shine == Shine::Yes);
  // A refilled place starts as not found; FillCells marks the found ones again afterwards.
  ShowAwardTips(false);
}

void TreasureItem::ShowAwardTips(bool isFound) {
  m_goAwarded.show(isFound);
  m_itemAward.as<RewardCell>().SetIconGray(isFound);
}

void MysticalTreasureMainUI::OnCreate() {
  // The order matters: the place at index i stands for the cell with the id i + 1, both when
  // filling and when marking.
  for (const auto* cell :
       {&m_item1, &m_item2, &m_item3, &m_item4, &m_item5, &m_item6, &m_item7, &m_item8, &m_item9, &m_item10}) {
    m_cells.push_back(&cell->as<TreasureItem>());
  }
  ShowCurrencies({TopDisplayItemType::TOP_DIS_ITEM_TYPE_DIAMOND});
  m_btnRule.show(true);
  m_btnRule.click(WhileStill([] { IBattleUI::ShowRuleUI(Tr(TextDefine::ID_LABEL_MYSTICAL_TREASURE_INFO_CONTENT)); }));
  m_btnAchieveScore.click(WhileStill([] { IShopUI::ShowQuickBuyUI(); }));
  m_btnExchange.click(
      WhileStill([] { IMenPaiUI::ShowMenPaiExchangeUI(net::ExchangeShopType::EXCHANGE_SHOP_JIANGHU_ACT); }));
  m_btnFindTreasure.click(WhileStill([] { MysticalTreasureNetMgr::HandleTreasureFindReq(); }));
  ShowTimeLeft(*this, m_itemTime, ResDef::ActivityType::ACTIVITY_TYPE_JIANGHU_ACT);

  live([this] { FillCells(); }, IMysticalTreasureUI::CheckActivityOpen);
  // Besides the hunt's own data, a change of currency or items alters what the player owns and
  // thus how the costs are shown.
  live([this] { FillData(); }, IMysticalTreasureUI::OnTreasureDataChanged, IMysticalTreasureUI::CheckActivityOpen,
       IActorLogicEvent::OnMainPlayerCurrencyChange, IActorLogicEvent::OnMainPlayerEquipChange);
  // A find whose answer came while the map was closed waits for the next change.
  for (const EventId event : std::initializer_list<EventId>{IMysticalTreasureUI::OnTreasureFindSuccess,
                                                            IMysticalTreasureUI::OnTreasureDataChanged,
                                                            IActorLogicEvent::OnMainPlayerEquipChange}) {
    AddUIEvent(event, [this] {
      // Several of these events can follow one answer, but TakeFind clears its flag as it reads
      // it, so one find starts one spin.
      if (Hunt().TakeFind()) StartSpin();
    });
  }
}

void MysticalTreasureMainUI::OnBack() {
  // The wrapped action is called at once, so going back during a spin gives the tip and leaves the
  // window open until the prize is shown.
  WhileStill([this] { Close(); })();
}

Delegate<void()> MysticalTreasureMainUI::WhileStill(const Delegate<void()>& action) {
  // The action is captured by value, because callers pass temporaries that are gone by the time of
  // a tap. Whether the wheel turns is asked at the tap, not when the button is bound.
  return {this, [this, action] {
            if (m_wheel.IsTurning()) return Tip(TextDefine::ID_LABEL_MYSTICAL_TREASURE_WAIT_TIPS);
            action();
          }};
}

// A map that does not fit stays blank.
void MysticalTreasureMainUI::FillCells() {
  // This also covers a configuration that has not arrived: 0 cells do not match the 10 places.
  // Returning here skips OnTreasureUICreated too, so the red point stays until the map has really
  // been shown.
  const bool fits = Hunt().ConfigList().size() == m_cells.size();
  m_tfCells.show(fits);
  if (!fits) return;
  for (size_t i = 0; i < m_cells.size(); ++i) {
    m_cells[i]->SetValue(Hunt().ConfigList()[i],
                         i + 1 == m_cells.size() ? TreasureItem::Shine::Yes : TreasureItem::Shine::No);
  }
  MarkFound();
  // This comes last, since its listener records that the player has seen the map.
  IMysticalTreasureUI::OnTreasureUICreated();
}

void MysticalTreasureMainUI::FillData() {
  // FillPrice uses the role without a check of its own and relies on this one.
  if (!CurrentRole()) return;
  m_textTreasureScore.text(ToText(Hunt().TreasureScore()));
  m_textCompassNum.text(ToText(CurrentRole()->GetItemNum(Hunt().TreasureCompassID())));
  m_textInfo.text(
      Tr(TextDefine::ID_LABEL_MYSTICAL_TREASURE_EXCHANGE_INFO, Hunt().ScoreToCompass(), Hunt().RmbToScore()));

  // Where a new round begins before an open map.
  if (Hunt().PurchasedCnt() == 0) {
    // New finds are deliberately not marked here, as that would give away the place before the
    // light stops; ShowFoundPrize does it.
    for (TreasureItem* cell : m_cells) cell->ShowAwardTips(false);
  }
  // After 3 of 10 finds the text announces find 4. With no cells configured, 0 >= 0 counts as
  // finished, which keeps the find button off until the map arrives.
  const bool isFinished = Hunt().PurchasedCnt() >= Hunt().ConfigList().size();
  m_textFindNum.text(isFinished ? Tr(TextDefine::ID_LABEL_MYSTICAL_TREASURE_FIND_FINISH)
                                : Tr(TextDefine::ID_LABEL_MYSTICAL_TREASURE_FIND_TIPS, Hunt().PurchasedCnt() + 1));
  m_btnFindTreasure.interactable(!isFinished);
  m_btnFindTreasure.grey(isFinished);
  m_tfCurrencyNode.show(!isFinished);
  FillPrice();
}

void MysticalTreasureMainUI::FillPrice() {
  // With no next price the old texts stay as they are; after the last find their node is hidden by
  // FillData.
  if (Hunt().GetConsumeEntry() == nullptr) return;
  const Cost price = PriceOfNextFind();
  // A find may cost money, compasses or both, and a part that costs nothing is hidden.
  m_itemMoney.show(price.amount > 0);
  m_itemCompass.show(price.itemCount > 0);
  ShowCost(m_itemMoney.m_textCost, m_itemMoney.m_imgIcon, price.currency, price.amount);
  ShowCost(m_itemCompass.m_textCost, CurrentRole()->GetItemNum(price.itemId), price.itemCount);
  const ResDef::GoodsConfig* compass = ItemConfigMgr::Instance().GetGoodsConfig(static_cast<int32_t>(price.itemId));
  if (compass != nullptr) m_itemCompass.m_imgIcon.sprite(UICommonCfg::ItemCfgIconNameBySex(compass));
}

void MysticalTreasureMainUI::MarkFound() {
  for (const auto& found : Hunt().AwardTreasureList()) {
    // Ids count from 1, so id 4 marks index 3. The lower bound matters as well: the unsigned 0 - 1
    // would wrap to a huge index.
    if (found.CellID >= 1 && found.CellID <= m_cells.size()) m_cells[found.CellID - 1]->ShowAwardTips(true);
  }
}

// A find that is no place on the map shows its prize at once.
void MysticalTreasureMainUI::StartSpin() {
  // The wheel counts places from 0, so a find in cell 7 stops at 6. With no find the target is -1
  // - 1 = -2, which is no place.
  m_wheel.Spin(
      static_cast<int>(m_cells.size()), Hunt().GetAwardCellId() - 1, kCalmWheel,
      [this](int cell) { m_cells[static_cast<size_t>(cell)]->Flash(); }, [this] { ShowFoundPrize(); });
}

void MysticalTreasureMainUI::ShowFoundPrize() {
  MarkFound();
  // Taking the prizes empties the store, so a later spin cannot show them again.
  if (Hunt().HasPrizesToShow()) ICommUI::ShowGetRewardUI(Hunt().TakePrizes(), /*bShowExp=*/false);
}

}  // namespace TzGame
