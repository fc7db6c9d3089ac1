/*
 * Runs the cellar's window from the data manager's state, the UI events and the events of a
 * shuffle animation. Fill redraws the window from the state, with the preview's cards before
 * exploring and the floor's cards afterwards. StartExploring closes the cards and sets off the
 * animation, whose two events then hide the cards and bring them back. Meanwhile m_isShuffling
 * blocks taps on cards and a second start. A turned card comes back as an event, which OpenCard
 * passes to the cell at that place.
 */
#include "GameLogic/modes/cellar/FiveElementCellarUI.h"

#include "Engine/Animation/Animator.h"
#include "GameBase/agents/AnimEventBehaviour.h"
#include "GameLogic/app/LocalizationManager.h"
#include "GameLogic/app/TimeUtil.h"
#include "GameLogic/app/Tr.h"
#include "GameLogic/common/UIHelpers.h"
#include "GameLogic/common/activity/ActivityDataMgr.h"
#include "GameLogic/common/activity/RewardStrip.h"
#include "GameLogic/common/attributes/AttrHelper.h"
#include "GameLogic/common/growth/ModelView.h"
#include "GameLogic/common/names/UICommonCfg.h"
#include "GameLogic/events/ICommUI.h"
#include "GameLogic/events/IFiveElementCellarUI.h"
#include "GameLogic/modes/cellar/FiveElemCellarConfigMgr.h"
#include "GameLogic/modes/cellar/FiveElementCellarDataMgr.h"
#include "GameLogic/modes/cellar/FiveElementCellarNetMgr.h"
#include "GameLogic/modes/common/Ticker.h"
#include "GameLogic/net/Ask.h"
#include "GameLogic/ui/Tip.h"
#include "GameProto/Params.h"
#include "GameProto/ResDef/ActorAttrAddType.h"
#include "GameProto/ResDef/MonsterCfg.h"
#include "GameProto/ResDef/WuXingDungeonFuncID.h"
#include "GameProto/Table.h"
#include "GameProto/net/WuXingDungeonMessages.h"
#include "GameProto/texts/CommonTexts.h"
#include "GameProto/texts/ModesTexts.h"
#include "QorProtoBase/Text.h"

namespace TzGame {
namespace {

using ResDef::WuXingDungeonFuncID;

// Both numbers arrive with the animation's events, so they must agree with those set in the clip.
constexpr int kCardsGatheredEvent = 1;
constexpr int kCardsDealtEvent = 2;
// The request counts purchases, not picks. How many picks one purchase brings is a parameter,
// which the question in AskToBuyPicks names.
constexpr int kPurchase = 1;

const FiveElementCellarDataMgr& CellarData() { return FiveElementCellarDataMgr::Instance(); }

// Only the first attribute, however many the buffs add.
std::string TextOfBuffs() {
  const ActorAttrImpactMgr sum = CellarData().BuffAttributes();
  // front() on an empty list is undefined, so a floor without buffs leaves here. Fill hides the
  // buff box when it gets an empty text.
  if (sum.listEffect().empty()) return {};
  const ActorAttrImpactData& first = sum.listEffect().front();
  const auto text = AttrHelper::GetAttrDisplayInfo(static_cast<int>(first.m_dataType),
                                                   static_cast<uint8_t>(first.m_addType), first.m_value);
  return text ? text->attrName + "+" + text->strVal : "";
}

// Builds one line for the ticker from the player, the boss and the awards. Three Stone and two Ore
// read "Stone*3 Ore*2" or "Stone x3, Ore x2", depending on which form the localization picks.
std::string NewsOf(const net::CSWuXingDungeonRecord& record) {
  std::vector<std::string> awards;
  for (const net::CSBootyAwardItem& award : record.BootyAwardList.AwardItem) {
    awards.push_back(Format(LocalizationManager::Pattern("{0}*{1}", "{0} x{1}"),
                            BootyHelper::GetBaseShowData(award).ItemName, award.AwardItemCnt));
  }
  return Tr(TextDefine::ID_LABEL_FIVE_ELEM_BROAD_MSG_TEXT, record.RoleName, record.BossName,
            Join(awards, LocalizationManager::Pattern(" ", ", ")));
}

}  // namespace

void FiveElementCellarUI::OnCreate() {
  ShowHelp(TextDefine::ID_LABEL_FIVE_ELEM_CELLAR_RULE);
  ShowCurrencies({TopDisplayItemType::TOP_DIS_ITEM_TYPE_DIAMOND});
  m_itemStand.m_itemModel->HideUnderDialogs();
  m_btnFight.click([this] { StartExploring(); });
  m_btnBuyChallengeCnt.click([this] { AskToBuyPicks(); });
  m_itemGift.click([] { IFiveElementCellarUI::ShowFiveElementBuyGiftUI(); });
  // The listener for the clip's events is added to the animated object if the template has none
  // there. Without it no event would end the shuffle.
  m_itemContentAni->GetOrAdd<AnimEventBehaviour>().AddEventHandle(Bind<&FiveElementCellarUI::OnShuffleEvent>(this));
  // Set before any message is added, because the ticker chooses its first message by this order.
  m_itemBroadLED->SetOrder(Ticker::Order::NewestFirst);

  using Events = IFiveElementCellarUI;
  live([this] { Fill(); }, Events::FiveElementCellarDataChange);
  AddUIEvent(Events::FiveElemCellarOpenCard, Bind<&FiveElementCellarUI::OpenCard>(this));
  AddUIEvent(Events::FiveElemCellarRefreshBroad, [this] { FillNews(); });
  live([this] { ShowTimeLeft(); }, ICommUI::OnActivityOpenChg);
  // The news is not filled in here: FillNews waits for FiveElemCellarRefreshBroad.
  FiveElementCellarNetMgr::Instance().FiveElemGetBroadInfoReq();
}

void FiveElementCellarUI::ShowTimeLeft() {
  const auto* round = ActivityDataMgr::Instance().GetActivityEntry(ResDef::ActivityType::ACTIVITY_TYPE_WUXING_DUNGEON);
  // Without an entry for the activity the time box is left as it is, and the next
  // OnActivityOpenChg tries again.
  if (round == nullptr) return;
  m_itemTime.show(true);
  const auto format = [](int secondsLeft) {
    // From zero downwards the end notice replaces the time, so no negative time is ever formatted.
    if (secondsLeft <= 0) return Tr(TextDefine::ID_LABEL_WELFARE_ACTIVE_TIME_END);
    return Tr(TextDefine::ID_LABEL_FIVE_ELEM_LEFT_TIME,
              TimeUtil::GetFormatTime(secondsLeft, FormatTimeType::HourMinSecType, " : "));
  };
  ShowCountdown(*this, m_itemTime.m_textTime, round->EndTime, {.format = format});
}

void FiveElementCellarUI::Fill() {
  const bool isExploring = CellarData().IsStartExplore();
  SetTitle(Tr(TextDefine::ID_LABEL_FIVE_ELEM_CELLAR_TITLE, CellarData().CurLayer()));
  FillBoss();
  FillCards();
  // The start button and the pick counter take turns: the first shows before exploring, the second
  // afterwards.
  m_btnFight.show(!isExploring);
  m_goCntInfo.show(isExploring);
  // The right-hand number is the starting count from the parameters, so 2 picks left of a starting
  // 5 read "2/5".
  m_textLeftCnt.text(
      Format("{0}/{1}", CellarData().HeZuiChuCount(), IntParam(WuXingDungeonFuncID::WX_DUNGEON_INIT_ITEM_COUNT)));
  m_goRecTips.show(CellarData().GetIsRecFinalReward());
  const std::string buffs = TextOfBuffs();
  m_goBuff.show(!buffs.empty());
  m_textBuffDetail.text(buffs);
}

void FiveElementCellarUI::FillBoss() {
  const net::CSNotifyWXDungeonFloorShowData& preview = CellarData().FiveElemShowData();
  m_textBossName.text(preview.BossDesc);
  m_itemAwards->Fill(preview.BossBootyList, AwardCounts::Hide);
  // A BossID of 0 stands for no boss, and the table is not asked for it. In that case, and when
  // the table has no such monster, the model is left as it was.
  const auto* boss = preview.BossID != 0 ? Table<ResDef::MonsterCfg>().Get(preview.BossID) : nullptr;
  if (boss) m_itemStand.m_itemModel->ShowModel(boss->ModelID);
}

void FiveElementCellarUI::FillCards() {
  const auto& events = CellarData().IsStartExplore() ? CellarData().FiveElemFloorData().EventList
                                                     : CellarData().FiveElemShowData().ShowEventList;
  const std::string_view back = FiveElemCellarConfigMgr::GetCardBackImg(CellarData().CurLayer());
  // A layer without an image of its own leaves the card backs unchanged.
  if (!back.empty()) {
    for (SceneObject* card : m_goBacks->Children()) ObjectHandle(card).sprite(back);
  }
  m_cardItemList.fill(*this, m_rectContent, events,
                      [this](FiveElemCellarCardItem& card, const net::CSWuXingDungeonEventData& event, int index) {
                        card.Refresh(event);
                        card.click([this, &card, index] {
                          // A pick must not be spent on a card whose place or face is still
                          // changing, so taps during a shuffle or a turn are dropped.
                          if (!m_isShuffling && !card.IsTurning()) card.Use(index);
                        });
                      });
}

void FiveElementCellarUI::FillNews() {
  const net::CSGetWXDungeonRecordRes& news = CellarData().BroadData();
  // An empty list hides the ticker, but the head count below is written all the same.
  m_itemBroadLED->Show(!news.RecordList.empty());
  for (const net::CSWuXingDungeonRecord& record : news.RecordList) m_itemBroadLED->AddMessage(NewsOf(record));
  m_textPeople.number(news.CurrFloorPlayerCnt);
}

void FiveElementCellarUI::OpenCard(int index, const net::CSWuXingDungeonEventData& event) {
  // The place comes from the server and is checked before use: with 9 cards, 0 to 8 pass. The
  // first test is needed, since cmp_less compares by true value and would let -1 through, which
  // the cast would turn into a huge index.
  if (index >= 0 && std::cmp_less(index, m_cardItemList.size())) {
    m_cardItemList[static_cast<size_t>(index)].StartOpenCard(event);
  }
}

void FiveElementCellarUI::StartExploring() {
  if (m_isShuffling) return;
  // The cards close at once, without waiting for the answer. If the request fails, Fill draws them
  // again from the state, which has not been touched here.
  for (FiveElemCellarCardItem* card : m_cardItemList.all()) card->StartCloseCard();
  // Stays set until the dealt event clears it, whether that comes from the animation or from
  // OnHidden. A refusal does not clear it.
  m_isShuffling = true;
  m_itemContentAni.show(true);
  if (auto* animator = m_itemContentAni->Get<Animator>()) animator->SetTrigger(Animator::StringToHash("PlayTrigg"));
  // After a refusal the preview comes back.
  Ask(net::CSWXDungeonBeginExploreReq{}, {},
      {.onRefused = {this, [this](const net::ProtoResult&) { Fill(); }}, .onLost = {this, [this] { Fill(); }}});
}

void FiveElementCellarUI::OnShuffleEvent(int eventId) {
  // From here until the dealt event the real cards are out of sight while the animation plays, so
  // a Fill that comes in between is not seen. Their turns are finished first, so that none comes
  // back half turned.
  if (eventId == kCardsGatheredEvent) {
    for (FiveElemCellarCardItem* card : m_cardItemList.all()) card->FinishTurn();
    m_rectContent.show(false);
  }
  if (eventId != kCardsDealtEvent) return;
  m_rectContent.show(true);
  m_itemContentAni.show(false);
  m_isShuffling = false;
}

// Motions do not go on out of sight.
void FiveElementCellarUI::OnHidden() {
  // Out of sight the animation may not deliver its events, so both are played by hand. Without
  // them m_isShuffling could stay set and block cards and start button on return. The order
  // matters, since the first hides the cards and the second shows them.
  if (m_isShuffling) {
    OnShuffleEvent(kCardsGatheredEvent);
    OnShuffleEvent(kCardsDealtEvent);
  }
  // This is done without a shuffle too, as a card tapped on its own may still be turning.
  for (FiveElemCellarCardItem* card : m_cardItemList.all()) {
    card->FinishTurn();
    card->ShowAwards();
  }
}

void FiveElementCellarUI::AskToBuyPicks() {
  // More picks are offered only when none are left; with even one in hand the player just gets a
  // tip.
  if (CellarData().HeZuiChuCount() > 0) return Tip(TextDefine::ID_LABEL_FIVE_ELEM_EXPLORE_ITEM_ENOUGH);
  using enum WuXingDungeonFuncID;
  const auto currency = static_cast<ResDef::CurrencyType>(IntParam(WX_DUNGEON_BUY_EXPLORE_ITEM_MONEY_TYPE));
  const std::string question =
      Tr(TextDefine::ID_LABEL_FIVE_ELEM_CELLAR_BUY_ITEM, IntParam(WX_DUNGEON_BUY_EXPLORE_ITEM_MONEY_COUNT),
         UICommonCfg::GetCurrencyName(currency), IntParam(WX_DUNGEON_BUY_EXPLORE_ITEM_COUNT));
  // Nothing is sent until the player confirms. The question names price, currency and number of
  // picks from the same parameter table.
  AskToConfirm(*this, Tr(TextDefine::ID_LABEL_COMM_TIP), question,
               [] { FiveElementCellarNetMgr::Instance().FiveElemBuyExploreItemReq(kPurchase); },
               {.align = TextPivotType::Center, .warns = true});
}

}  // namespace TzGame
