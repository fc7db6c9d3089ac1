/*
 * Lays the prize boxes out as a disc of two rings round a middle and runs draws on it. What is
 * shown is read from the shared TimeLuckActData each time, so the window itself keeps little more
 * than its cells and a flag for a running draw. A change of configuration places the boxes anew,
 * while a change of data only refills them, the draw buttons and the reward bar. A draw goes out
 * as a request, and its answer comes back through an event to PlayDraw. That method shows the
 * prizes at once or first plays the effect, lighting the hit boxes on the way.
 */
#include "GameLogic/lottery/timeluck/TimeLuckActUI.h"

#include <numbers>

#include "GameLogic/app/Tr.h"
#include "GameLogic/common/UIHelpers.h"
#include "GameLogic/common/activity/Banner.h"
#include "GameLogic/common/activity/BoxBar.h"
#include "GameLogic/common/activity/RewardStrip.h"
#include "GameLogic/common/currency/CurrencyDisplayBlock.h"
#include "GameLogic/common/names/UICommonCfg.h"
#include "GameLogic/events/ITimeLuckActUI.h"
#include "GameLogic/lottery/common/DrawButton.h"
#include "GameLogic/lottery/common/PrizeNews.h"
#include "GameLogic/lottery/common/WheelPlayer.h"
#include "GameLogic/welfare/centre/WelfareDataMgr.h"
#include "GameProto/Params.h"
#include "GameProto/ResDef/FuncIdDef.h"
#include "GameProto/net/CSTimeLuckActLotteryReq.h"
#include "GameProto/net/CSTimeLuckActRecvAwardReq.h"
#include "GameProto/texts/LotteryTexts.h"

namespace TzGame {
namespace {

using net::TimeLuckActAwardType;
using enum TimeLuckActAwardType;

constexpr float kHighRadius = 168;
constexpr float kBaseRadius = 290;
constexpr float kBigScale = 1.3f;
constexpr float kHighScale = 0.9f;
constexpr float kBaseScale = 0.84f;
// Counted from the start of the draw effect. PlayDraw starts this timer together with the one that
// ends the effect, so TimeLuckPlayEffectTime has to be longer for the hits to show before the
// prizes.
constexpr float kHitsAfterSeconds = 1.6f;
constexpr float kHitSeconds = 2;

TimeLuckActData& Luck() { return WelfareDataMgr::Instance().TimeLuckActData; }

// Sine gives x and cosine gives y, so index 0 of the inner ring stands at (0, 168), and with four
// boxes index 1 stands at (168, 0). The outer ring is turned by half a step: with four boxes its
// index 0 is an eighth of a turn on, at about (205, 205). The count must not be 0 for a ring, as
// it is the divisor.
Vector2 PlaceOf(TimeLuckActAwardType type, size_t index, size_t count) {
  // However many boxes have this type, they all land on the middle.
  if (type == BIGAWARD) return {};
  // So that the inner ring stands in the gaps of the outer one.
  const float turns = (static_cast<float>(index) + (type == BASEAWARD ? 0.5f : 0)) / static_cast<float>(count);
  const float radians = turns * 2 * std::numbers::pi_v<float>;
  const float radius = type == HIGHTAWARD ? kHighRadius : kBaseRadius;
  return {radius * std::sin(radians), radius * std::cos(radians)};
}

float ScaleOf(TimeLuckActAwardType type) {
  return type == BIGAWARD ? kBigScale : type == HIGHTAWARD ? kHighScale : kBaseScale;
}

// Of a box that has no prize yet.
ResDef::ColorQuality QualityOf(TimeLuckActAwardType type) {
  using enum ResDef::ColorQuality;
  return type == BIGAWARD ? COLOR_GOLD : type == HIGHTAWARD ? COLOR_HONG : COLOR_ZI;
}

}  // namespace

// The effects are attached once for each cell. Place decides later whether the big light is
// visible, and ShowHitEffect when the hit is.
void TimeLuckActUIAwardItem::OnCreate() {
  PlayEffect(*this, m_goBigLight, CommonEffectID::EffectShiLaiYunZhuan2);
  PlayEffect(*this, m_goHit, CommonEffectID::EffectShiLaiYunZhuan3);
  m_goHit.show(false);
}

// A cell may have held a box of another type before, so everything that depends on the type is set
// again, even the hidden state of the light. The id and the type must be stored before FillPrize,
// which reads both.
void TimeLuckActUIAwardItem::Place(uint32_t boxId, TimeLuckActAwardType type, size_t index, size_t count) {
  m_boxId = boxId;
  m_type = type;
  transform()->SetLocalScale(Vector3::One() * ScaleOf(type));
  transform()->SetAnchoredPosition(PlaceOf(type, index, count));
  m_goBigLight.show(type == BIGAWARD);
  FillPrize();
}

// Goes from the box to the prize chosen for it and from there to its awards. An empty list means
// that nothing is chosen yet, and the frame then shows the quality of the box type. Of several
// awards only the first is shown.
void TimeLuckActUIAwardItem::FillPrize() {
  const net::CSBootyAwardList& awards = Luck().GetBoxSelectAwardList(m_boxId, Luck().GetSelectBootyIDByBox(m_boxId));
  const bool hasPrize = !awards.AwardItem.empty();
  m_goEmpty.show(!hasPrize);
  m_itemPrize.show(hasPrize);
  m_imgQuality.sprite(UICommonCfg::GetSkillQualityImgName(QualityOf(m_type)));
  m_imgEmpty.sprite(m_type == BIGAWARD ? "slyz_bk_wh01" : "slyz_bk_wh02");
  if (hasPrize) m_itemPrize.as<RewardCell>().FillRound(awards.AwardItem[0]);
}

void TimeLuckActUIAwardItem::ShowHitEffect() {
  // Hiding it first lets the effect start over when it is still visible from an earlier hit.
  m_goHit.show(false);
  m_goHit.show(true);
  // A timer left from an earlier hit would cut this one short: with hits at 0 and 1.5 seconds, the
  // first timer would hide the effect at 2, after only half a second of the second run.
  GameTimerMgr::Instance().DestroyTimer(m_hitTimer);
  m_hitTimer = Scope().After(kHitSeconds, [this] { m_goHit.show(false); });
}

void TimeLuckActUI::OnCreate() {
  m_btnRule.show(true);
  m_btnRule.click([] { ITimeLuckActUI::ShowTimeLuckActRuleUI(); });
  ShowCurrencies({TopDisplayItemType::TOP_DIS_ITEM_TYPE_DIAMOND});
  m_toggleSkipAnim.on(Luck().IsSkipAnim);
  // The setting is kept in the shared data, not in the window, so PlayDraw and ShowPrizes read the
  // current value.
  m_toggleSkipAnim.changed([](bool skips) { Luck().IsSkipAnim = skips; });
  m_btnAwardSetting.click([] { ITimeLuckActUI::ShowTimeLuckActSelectAwardUI(); });
  m_goFirstShow.m_btnOpenSelect.click([this] { LeaveIntroduction(); });
  PlayEffect(*this, m_tfEffectNode, CommonEffectID::EffectShiLaiYunZhuan1);
  m_tfEffectNode.show(false);
  ChoosePage();

  live([this] { FillBoard(); }, ITimeLuckActUI::OnTimeLuckActCfgChange);
  live([this] { FillData(); }, ITimeLuckActUI::OnTimeLuckActDataChange, ITimeLuckActUI::OnTimeLuckActCfgChange);
  live([this] { FillNews(); }, ITimeLuckActUI::OnTimeLuckGlobalDataChange);
  // The answer travels as an event rather than to whoever asked. A draw repeated from the offer
  // that ShowPrizes hands on therefore comes back here too.
  AddUIEvent(ITimeLuckActUI::ShowTimeLuckActLotteryAward,
             [this](const net::CSTimeLuckActLotteryRes& answer) { PlayDraw(answer); });
  ShowTimeLeft(*this, m_itemTime, ResDef::ActivityType::ACTIVITY_TYPE_TIME_LUCK_ACT, {.onOver = [this] { Close(); }});
}

// The introduction needs both conditions: it was not left before, and no prize is chosen. One
// chosen prize is enough to go straight to the disc.
void TimeLuckActUI::ChoosePage() {
  const bool isFirstTime = !Luck().IsShowedFirstPage && Luck().GetBootyIDDic().empty();
  m_goFirstShow.show(isFirstTime);
  m_goContent.show(!isFirstTime);
}

void TimeLuckActUI::LeaveIntroduction() {
  // Must be set before ChoosePage, which would otherwise pick the introduction again while nothing
  // is chosen.
  Luck().IsShowedFirstPage = true;
  ChoosePage();
  Scope().After(Param(ResDef::FuncIdDef::TimeLuckSettingIntervalTime),
                [] { ITimeLuckActUI::ShowTimeLuckActSelectAwardUI(); });
}

void TimeLuckActUI::FillBoard() {
  // The total is only the upper bound for the loop below. With a total of 10 and 9 ids in the
  // three lists, the last resize drops the tenth cell; with 11 ids the loop stops at 10.
  m_boxes.resize(*this, m_tfBoxes, Luck().GetBoxCnt());
  size_t next = 0;
  // The big prize lies on top.
  for (const TimeLuckActAwardType type : {BASEAWARD, HIGHTAWARD, BIGAWARD}) {
    const std::vector<uint32_t> ids = Luck().GetBoxIDListByType(type);
    // The index starts from 0 for each type, since it is a place on that type's own ring, while
    // next runs on through all cells.
    for (size_t i = 0; i < ids.size() && next < m_boxes.size(); ++i) m_boxes[next++].Place(ids[i], type, i, ids.size());
  }
  m_boxes.resize(*this, m_tfBoxes, next);
}

void TimeLuckActUI::FillData() {
  for (TimeLuckActUIAwardItem* box : m_boxes.all()) box->FillPrize();
  m_textLuckVal.text(Tr(TextDefine::ID_LABEL_TIME_LUCK_LUCKY_VAL_TEXT, Luck().LuckValue()));
  // A count of 0 stands for a draw that is not offered, so its button is hidden.
  m_itemOneLottery.show(Luck().OneLotteryTypeCfg().LotteryCnt != 0);
  m_itemMultipLottery.show(Luck().MultipLotteryTypeCfg().LotteryCnt != 0);
  m_itemOneLottery->Fill(OfferOf(Luck().OneLotteryTypeCfg()));
  m_itemMultipLottery->Fill(OfferOf(Luck().MultipLotteryTypeCfg()));

  std::vector<RewardBox> boxes;
  for (const auto& [drawCount, awards] : Luck().GetLotteryAwardListDic()) {
    const auto& items = awards.AwardItem;
    // The number of draws is the key of the reward, and it serves as the goal on the bar, in the
    // label and as the id in the request.
    boxes.push_back({.goal = drawCount,
                     .awards = awards,
                     .isTaken = Luck().GetProgressAwardIsTaked(drawCount),
                     .icon = items.empty() ? std::string() : BootyHelper::GetBaseShowData(items[0]).Icon,
                     .label = Tr(TextDefine::ID_LABEL_TIME_LUCK_LOTTERY_AWARD_CNT_TEXT, drawCount),
                     .take = [drawCount] { AskForAwards(net::CSTimeLuckActRecvAwardReq{drawCount}); }});
  }
  m_itemBoxes->Fill(Luck().AllLotteryCnt(), boxes,
                    {.fill = BarFill::FromFirstBox,
                     .totalText = Tr(TextDefine::ID_LABEL_TIME_LUCK_WEEK_CUMU_LOTTERY, Luck().AllLotteryCnt())});
}

void TimeLuckActUI::FillNews() {
  std::vector<PrizeNote> notes;
  const auto& records = Luck().GlobalDataList();
  // Walks backwards, so the last record of the list becomes the first note.
  for (auto record = records.rbegin(); record != records.rend(); ++record) {
    AddWinner(notes, TextDefine::ID_LABEL_TIME_LUCK_NOTIFY_AWARD_TEXT, record->Name, record->AwardList);
  }
  m_itemNews->Fill(std::move(notes));
}

DrawOffer TimeLuckActUI::OfferOf(const net::CSTimeLuckLotteryTypeCfgEntry& draw) {
  // The count is copied because the closure outlives the reference to the entry. The request
  // carries nothing but this count; price and ticket stay on the client.
  const auto ask = [count = draw.LotteryCnt] {
    Ask(net::CSTimeLuckActLotteryReq{count},
        [](const net::CSTimeLuckActLotteryRes& answer) { ITimeLuckActUI::ShowTimeLuckActLotteryAward(answer); });
  };
  // Only the offer of a single draw carries a time for a free one. The check on m_isDrawing is a
  // closure, so it sees the flag as it is when asked, not as it was when the offer was made.
  return {.name = Tr(TextDefine::ID_LABEL_TIME_LUCK_LOOTERY_BTN_TEXT, draw.LotteryCnt),
          .money = Cost::Money(draw.MoneyType, static_cast<uint32_t>(draw.MoneyCnt)),
          .ticket = Cost::Item(static_cast<uint32_t>(draw.ItemID), static_cast<uint32_t>(draw.ItemCnt)),
          .freeFrom = draw.LotteryCnt == 1 ? std::optional(Luck().NextFreeTime()) : std::nullopt,
          .mayDraw = {this, [this] { return CheckDrawEnded(m_isDrawing); }},
          .draw = ask};
}

void TimeLuckActUI::PlayDraw(const net::CSTimeLuckActLotteryRes& answer) {
  if (Luck().IsSkipAnim) return ShowPrizes(answer);
  m_isDrawing = true;
  m_tfEffectNode.show(true);
  // Both timers copy the answer, since the reference is gone by the time they fire.
  Scope().After(kHitsAfterSeconds, [this, answer] { ShowHits(answer); });
  Scope().After(Param(ResDef::FuncIdDef::TimeLuckPlayEffectTime), [this, answer] {
    m_tfEffectNode.show(false);
    // Cleared before the prizes appear, because the offer shown with them checks this flag before
    // another draw.
    m_isDrawing = false;
    ShowPrizes(answer);
  });
}

void TimeLuckActUI::ShowHits(const net::CSTimeLuckActLotteryRes& answer) {
  for (TimeLuckActUIAwardItem* box : m_boxes.all()) {
    // The list may name a box more than once; the box still lights up once.
    if (std::ranges::count(answer.HitGridData.HitGridList, box->BoxID()) != 0) box->ShowHitEffect();
  }
}

void TimeLuckActUI::ShowPrizes(const net::CSTimeLuckActLotteryRes& answer) {
  // The size of the draw is told from its hits: 0 or 1 leads to the offer of the single draw, 2 or
  // more to the multiple one. With the animation on, the prize window closes after another draw,
  // as the effect plays on the disc.
  const bool isSingle = answer.HitGridData.HitGridList.size() < 2;
  ShowDrawnPrizes(answer.BootyAwardList, OfferOf(isSingle ? Luck().OneLotteryTypeCfg() : Luck().MultipLotteryTypeCfg()),
                  Luck().IsSkipAnim ? AfterAgain::Stay : AfterAgain::Close);
}

}  // namespace TzGame
