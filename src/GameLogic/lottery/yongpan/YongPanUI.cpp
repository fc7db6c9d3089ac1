/*
 * Shows the layers of the draw, sells the draws and plays the turn to the prize. A press on a draw
 * button sends the request through YongPanNetMgr; the answer is stored and comes back as
 * YongPanStartTurn. StartTurn then spins over the cells of the current layer, or goes straight to
 * EndTurn, which shows the prizes and fills the layers anew. The buttons and the news follow each
 * data push, but the layers do not, so the cells stay put during a turn.
 */
#include "GameLogic/lottery/yongpan/YongPanUI.h"

#include "GameLogic/app/LocalizationManager.h"
#include "GameLogic/app/Tr.h"
#include "GameLogic/common/activity/ActivitySaveData.h"
#include "GameLogic/common/activity/Banner.h"
#include "GameLogic/common/activity/RewardStrip.h"
#include "GameLogic/common/currency/CurrencyDisplayBlock.h"
#include "GameLogic/events/ICommUI.h"
#include "GameLogic/events/IWelfareUI.h"
#include "GameLogic/lottery/common/DrawButton.h"
#include "GameLogic/lottery/common/Odds.h"
#include "GameLogic/lottery/common/PrizeNews.h"
#include "GameLogic/lottery/yongpan/YongPanDataMgr.h"
#include "GameLogic/lottery/yongpan/YongPanNetMgr.h"
#include "GameLogic/ui/Tip.h"
#include "GameProto/texts/LotteryTexts.h"
#include "QorProtoBase/Numbers.h"

namespace TzGame {
namespace {

constexpr auto kPeakActivity = ResDef::ActivityType::ACTIVITY_TYPE_PEAK_ACT;
// Layers count from 1. The first five have an item each in m_layers; this one is the summit and is
// filled separately.
constexpr uint32_t kTopLayer = 6;
constexpr float kRoundScale = 0.76f;  // round frames are wider

YongPanDataMgr& Peak() { return YongPanDataMgr::Instance(); }

ActivitySaveData& SavedChoice() { return ClientSaveData::Instance().GetSaveData<ActivitySaveData>(); }

}  // namespace

void YongPanLayerRewardItem::Fill(const net::CSPeakRewardCfgEntry& reward) {
  m_itemReward.show(!reward.BootyAwardList.AwardItem.empty());
  m_imgJinJi.show(reward.IsEnterNext != 0);
  if (!reward.BootyAwardList.AwardItem.empty()) m_itemReward.as<RewardCell>().Fill(reward.BootyAwardList.AwardItem[0]);
}

void YongPanLayerRewardItem::FillOfTop(const net::CSPeakRewardCfgEntry& reward) {
  m_itemReward.show(!reward.BootyAwardList.AwardItem.empty());
  if (reward.BootyAwardList.AwardItem.empty()) return;
  m_itemReward.as<RewardCell>().FillRound(reward.BootyAwardList.AwardItem[0]);
  m_itemReward.m_imgQuality.sprite("yypd_bk_kuang");
  m_itemReward.rect()->SetLocalScale(Vector3::One() * kRoundScale);
}

// The frame is hidden by its alpha alone.
void YongPanLayerRewardItem::SetSelect(bool isLit) { m_imgSel.color({1, 1, 1, isLit ? 1.f : 0.f}); }

// m_isCurrent must be set before ShowReward at the end, which reads it to decide on the button.
void YongPanLayerItem::Refresh(uint32_t layer, bool isCurrent) {
  m_isCurrent = isCurrent;
  m_imgCurr.sprite(isCurrent ? "yypd_bk_xd02" : "yypd_bk_xd03");
  m_goCurrRewardTip.show(isCurrent);

  const net::CSPeakRewardCfgEntry* wayUp = Peak().GetCurrLayerFinalReward(layer);
  m_itemFinal.show(wayUp != nullptr);
  if (wayUp != nullptr) {
    m_itemFinal->Fill(*wayUp);
    m_itemFinal->SetSelect(isCurrent);
  }
  net::CSBootyAwardList others;
  for (const auto& reward : Peak().GetOneLayerCfg(layer)) {
    // The prize that leads upward has a place of its own above. Of each other prize the first
    // award stands for the whole.
    if (reward.IsEnterNext != 0 || reward.BootyAwardList.AwardItem.empty()) continue;
    others.AwardItem.push_back(reward.BootyAwardList.AwardItem[0]);
  }
  m_itemAwards->Fill(others);
  ShowReward(false);
}

void YongPanLayerItem::ShowReward(bool isUnfolded) {
  m_itemAwards.show(isUnfolded);
  m_textName.show(!isUnfolded);
  m_textHint.show(!isUnfolded);
  // The current layer needs no button, since FillLayers lays out its prizes in a row of their own.
  m_btnShowReward.show(!isUnfolded && !m_isCurrent);
}

void YongPanUI::OnCreate() {
  for (const auto* layer : {&m_itemLayer1, &m_itemLayer2, &m_itemLayer3, &m_itemLayer4, &m_itemLayer5}) {
    m_layers.push_back(&layer->as<YongPanLayerItem>());
  }
  for (size_t i = 0; i < m_layers.size(); ++i) {
    // The layer number is captured by value and counts from 1, which leaves 0 free to mean that
    // all are folded.
    m_layers[i]->m_btnShowReward.click([this, layer = i + 1] { UnfoldLayer(layer); });
  }
  m_btnCloseReward.click([this] { UnfoldLayer(0); });
  m_btnRule.show(true);
  m_btnRule.click([this] { ShowRules(); });
  ShowCurrencies({TopDisplayItemType::TOP_DIS_ITEM_TYPE_DIAMOND});
  // The choice is saved together with an activity type. One that was saved for another activity
  // counts as off here.
  m_toggleJumpAnim.on(SavedChoice().m_activityType == kPeakActivity && SavedChoice().m_skipAnim > 0);
  m_toggleJumpAnim.changed([this](bool isOn) { SetIsSkipAnim(isOn); });
  // The listener was attached after the toggle got its saved value, so that value is passed on by
  // hand.
  SetIsSkipAnim(m_toggleJumpAnim.on());
  ShowTimeLeft(*this, m_itemTime, kPeakActivity);

  // Not tied to UpdateYongPanData: a push may already name the next layer while the wheel still
  // has to stop on a prize of the old one.
  FillLayers();
  live([this] { FillDraws(); }, IWelfareUI::UpdateYongPanData);
  live([this] { FillNews(); }, IWelfareUI::UpdateYongPanData);
  AddUIEvent(IWelfareUI::YongPanStartTurn, [this] { StartTurn(); });
}

// Each layer has odds of its own.
void YongPanUI::ShowRules() {
  std::vector<Odds> odds;
  for (const auto& reward : Peak().YongPanCfg().RewardCfgList) {
    // Layer 1 gives index 0. Layer 6 gives 5, which is past the five items, and takes the summit's
    // name.
    const size_t layer = reward.DangWei - 1;
    odds.push_back({.awards = reward.BootyAwardList,
                    .rate = reward.ShowRate,
                    .pool = layer < m_layers.size() ? m_layers[layer]->m_textName.text() : m_textSummit.text()});
  }
  ShowRulesAndOdds(TextDefine::ID_LABEL_YONGPAN_RULE_TEXT, odds);
}

// The prizes of a turn that nobody sees to its end are shown at once.
void YongPanUI::OnDestroy() {
  // Both values are needed, as OnCreate accepts the flag only with this activity's type.
  SavedChoice().m_activityType = kPeakActivity;
  SavedChoice().m_skipAnim = m_toggleJumpAnim.on() ? 1 : 0;
  SavedChoice().Save();
  if (Peak().HasPrizesToShow()) ICommUI::ShowGetRewardUI(Peak().TakePrizes(), /*bShowExp=*/false);
}

void YongPanUI::FillLayers() {
  // Before the server has told the role's layer it is 0, which matches none of the items.
  m_curLayer = Peak().YongPanData() != nullptr ? Peak().YongPanData()->FloorCnt : 0;
  for (size_t i = 0; i < m_layers.size(); ++i) {
    const auto layer = static_cast<uint32_t>(i + 1);
    m_layers[i]->Refresh(layer, layer == m_curLayer);
  }
  m_btnCloseReward.show(false);
  m_goOnTop.show(m_curLayer == kTopLayer);
  m_topPrizes.fill(*this, m_tfSummit, Peak().GetOneLayerCfg(kTopLayer), &YongPanLayerRewardItem::FillOfTop);
  // The cells must come from GetOneLayerCfg with m_curLayer, as the target index in StartTurn is
  // counted in that same list.
  m_currentPrizes.fill(*this, m_hlayCurrReward, Peak().GetOneLayerCfg(m_curLayer), &YongPanLayerRewardItem::Fill);
}

void YongPanUI::UnfoldLayer(size_t layer) {
  // With layer 0 no item matches, and all of them fold. Otherwise one unfolds and the rest close.
  for (size_t i = 0; i < m_layers.size(); ++i) m_layers[i]->ShowReward(i + 1 == layer);
  m_btnCloseReward.show(layer != 0);
}

void YongPanUI::FillDraws() {
  for (const auto& [button, drawCount] :
       {std::pair(&m_itemPlayOne, 1u), {&m_itemPlayFive, 5u}, {&m_itemPlayTen, 10u}}) {
    // A button stays hidden while the configuration has no entry for its number of draws.
    const net::CSPeakDrawCfgEntry* entry = Peak().GetPeakDrawCfgEntry(drawCount);
    button->show(entry != nullptr);
    if (entry != nullptr) (*button)->Fill(OfferOf(*entry));
  }
}

void YongPanUI::FillNews() {
  if (Peak().YongPanData() == nullptr) return;
  std::vector<PrizeNote> notes;
  for (const uint32_t number : Peak().YongPanData()->RecordList) {
    const net::CSPeakRewardCfgEntry* reward = Peak().FindReward(number);
    // The record holds prize numbers only. One that the configuration does not know, or that has
    // no award, is left out of the news.
    if (reward == nullptr || reward->BootyAwardList.AwardItem.empty()) continue;
    AddOwnPrize(notes, TextDefine::ID_LABEL_YONGPAN_AWARD_RESULT, reward->BootyAwardList.AwardItem[0]);
  }
  m_itemNews->Fill(std::move(notes));
}

// The server alone decides whether the role can pay.
DrawOffer YongPanUI::OfferOf(const net::CSPeakDrawCfgEntry& entry) {
  DrawOffer offer = {.name = Tr(TextDefine::ID_LABEL_YONGPAN_GET_REWARD_TIMES, entry.DrawCnt),
                     .money = Cost::Money(entry.MoneyType, static_cast<uint32_t>(entry.MoneyCnt)),
                     .checksPrice = false,
                     .freeIsRed = true,
                     .mayDraw = {this, [this] { return CheckDrawEnded(m_wheel.IsTurning()); }},
                     .draw = [drawCount = entry.DrawCnt] { YongPanNetMgr::PeakActDrawReq(drawCount); }};
  // The entry's price is the reduced one, and Discount is the share of the full price in tenths. A
  // price of 450 at 9 gives 450 / 0.9 = 500 as the full price; 100 at 7 gives 142.86, which is
  // rounded to 143.
  if (entry.Discount > 0) {
    offer.discount =
        Tr(TextDefine::ID_LABEL_YONGPAN_DISCOUNT_TIP, LocalizationManager::Instance().DiscountFigure(entry.Discount));
    offer.fullPrice = std::to_string(Saturate<int>(RoundHalfEven(entry.MoneyCnt / (entry.Discount * 0.1f))));
  }
  // Only the single draw can be free. Without data from the server its free time is left unset.
  if (entry.DrawCnt == 1 && Peak().YongPanData() != nullptr) offer.freeFrom = Peak().YongPanData()->FreeResetTime;
  return offer;
}

void YongPanUI::StartTurn() {
  if (m_skipsTurns) return EndTurn();
  // Looked up in m_curLayer and not in the server's newest layer, because the cells on screen are
  // still those of m_curLayer.
  const int target = Peak().GetAwardTargetID(m_curLayer);
  // The turn is not broken off here: the spin is still started, with EndTurn as its ending, so
  // that the prizes can be shown.
  if (target == -1) Tip(TextDefine::ID_LABEL_YONGPAN_PLAY_ANIMATOR_FAILED);
  m_wheel.Spin(
      static_cast<int>(m_currentPrizes.size()), target, kCalmWheel,
      [this](int cell) { m_currentPrizes[static_cast<size_t>(cell)].Flash(); }, [this] { EndTurn(); });
}

// Taking the prizes clears the stored draw, so OnDestroy does not show them again. Only now does
// FillLayers read the role's layer anew, which moves the window up if the prize led there. The
// event goes out last, when the window is already in its new state.
void YongPanUI::EndTurn() {
  ICommUI::ShowGetRewardUI(Peak().TakePrizes(), /*bShowExp=*/false);
  FillLayers();
  IWelfareUI::YongPanEndTurn();
}

}  // namespace TzGame
