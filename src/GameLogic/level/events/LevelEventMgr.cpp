/*
 * Turns the events of a stage into windows, or into something the hero has to walk to first.
 * StartEventGroup looks the type up in one table: a row without a sign happens at once, the others
 * go through AwaitHero, which arms the map's trigger and runs the row's function when the steered
 * hero enters it. An opened chest and a sent choice are remembered until they are settled, so that
 * OnLineBack can ask the server again. OnLeaveLevel clears what the stage has left in these
 * members.
 */
#include "GameLogic/level/events/LevelEventMgr.h"

#include <algorithm>

#include "Engine/Physics/Collider.h"
#include "Engine/Ui/TapGuard.h"
#include "GameBase/agents/PhysicsTriggerBehaviour.h"
#include "GameLogic/battle/flow/BattleSys.h"
#include "GameLogic/events/IBattleUI.h"
#include "GameLogic/events/ICommUI.h"
#include "GameLogic/level/events/LevelEventGuideUI.h"
#include "GameLogic/level/stage/LevelMgr.h"
#include "GameLogic/level/stage/LevelNetMsgMgr.h"
#include "GameLogic/net/GameClient.h"
#include "GameLogic/role/ActorHelper.h"
#include "GameLogic/scene/effect/CommonSceneEffect.h"
#include "GameLogic/ui/WindowEvents.h"
#include "GameProto/Params.h"
#include "GameProto/ResDef/FuncIdDef.h"
#include "GameProto/net/CSFinStagePlayerData.h"
#include "GameProto/net/CSSelectLevelEventRes.h"
#include "GameProto/net/LevelEventType.h"

namespace TzGame {
namespace {

// What shows the hero where to go. An event without any of these happens at once.
enum class EventSign { None, Marker, EvilSpirit, Merchant };

// Makes a table entry out of an event of IBattleUI. The event is a template argument, so each use
// is a plain function without captured state and fits Handler::happen.
template <const auto& kShowEvent>
void ShowSkillsOf(LevelEventMgr&, const net::CSLevelEventData& event) {
  kShowEvent(event.EventGID, event.SkillCount(), event.SkillList);
}

// The window takes a single skill, so an event with any other count shows nothing.
void ShowEvilBargain(LevelEventMgr&, const net::CSLevelEventData& event) {
  if (event.SkillCount() == 1) IBattleUI::ShowEvilRandomSkillUI(event.EventGID, event.SkillList[0]);
}

void QueueOffer(LevelEventMgr& events, const net::CSLevelEventData& event) { events.Offers().Add(event); }

// The event's own data plays no part here: the goods come from the parameter GuideEventBootyID.
void ShowGuideRewards(LevelEventMgr&, const net::CSLevelEventData&) {
  const int bootyId = IntParam(ResDef::FuncIdDef::GuideEventBootyID);
  ShowWith(&LevelEventGuideUI::InitUI, bootyId);
}

// AwaitHero calls this for each sign but Marker, so whatever is not the merchant gets the evil
// event's model.
uint32_t FigureModelOf(EventSign sign) {
  using ResDef::FuncIdDef;
  return IntParam(sign == EventSign::Merchant ? FuncIdDef::ShopEventModelID : FuncIdDef::EvilEventModelID);
}

// A marker holds a full and an emptied chest, one of which it shows.
void ShowChest(uint64_t markerEffectId, std::string_view look) {
  const EffectObject* marker = EffectSys::Instance().GetEffectObject(markerEffectId);
  const SceneObject* chest = marker ? marker->EffectGo() : nullptr;
  // AwaitHero may have made no marker and then passes 0, so a missing effect is an ordinary case
  // here.
  if (chest == nullptr) return;
  for (SceneObject* part : chest->Children()) part->SetActive(part->Name() == look);
}

// Other actors, and objects that are no actors, can touch the trigger too. The event is only for
// the actor that the player controls.
bool IsSteeredHero(const Collider& visitor) {
  const GameActor* actor = ActorHelper::GetGameActor(&visitor.Object());
  return actor && ActorHelper::IsCtrlActor(*actor);
}

}  // namespace

// A row of the table in HandlerOf. Since happen is a plain function pointer, a lambda put there
// can't capture anything; it gets the manager as an argument instead.
struct LevelEventMgr::Handler {
  net::LevelEventType type;
  EventSign sign;
  void (*happen)(LevelEventMgr&, const net::CSLevelEventData&);
};

const LevelEventMgr::Handler* LevelEventMgr::HandlerOf(int32_t eventType) {
  using enum net::LevelEventType;
  using enum EventSign;
  // Static, because the trigger's listener in AwaitHero keeps a reference to its row long after
  // this call has returned.
  static const Handler kHandlers[] = {
      {LevelEventOpenBox, Marker, ShowSkillsOf<IBattleUI::ShowLevelEventOpenBoxUI>},
      {LevelEventAdSupplySkill, Marker, ShowSkillsOf<IBattleUI::ShowLevelEventOpenBoxUI>},
      {LevelEventGetReward, Marker, [](LevelEventMgr& events, const auto& event) { events.AskForReward(event); }},
      {LevelEventEvil, EvilSpirit, ShowEvilBargain},
      {LevelEventGuide, EvilSpirit, ShowGuideRewards},
      {LevelEventShop, Merchant, ShowSkillsOf<IBattleUI::ShowMysteriousLadyBossUI>},
      {LevelEventLevelUpSkill, None, QueueOffer},
      {LevelEventHellLevelRandomSkill, None, QueueOffer},
      {LevelEventAdLevelUpSkill, None, QueueOffer},
      {LevelEventXyQuickLearnSkill, None, ShowSkillsOf<IBattleUI::ShowXyQuickLearnSkill>},
      {LevelEventHellLevelInitSkill, None, ShowSkillsOf<IBattleUI::ShowHellLevelLearnSkill>},
      {LevelEventWorldBossInitSkill, None, ShowSkillsOf<IBattleUI::ShowWorldBossLearnSkill>},
      {LevelEventCustomBossInitSkill, None, ShowSkillsOf<IBattleUI::ShowWorldBossLearnSkill>},
      {LevelEventWXDungeonInitSkill, None, ShowSkillsOf<IBattleUI::ShowWorldBossLearnSkill>},
      {LevelEventXianYuanInitSkill, None, ShowSkillsOf<IBattleUI::ShowWorldBossLearnSkill>},
  };
  // The server's number is cast without a check; one that matches no row ends as null, and
  // StartEventGroup then ignores the event.
  const Handler* found = std::ranges::find(kHandlers, static_cast<net::LevelEventType>(eventType), &Handler::type);
  return found != std::end(kHandlers) ? found : nullptr;
}

LevelEventMgr::LevelEventMgr() {
  // Of all accepted choices only a chest's reward is shown from here.
  GameEvent::AddListener(IBattleUI::OnLevelEventSuccess,
                         [this](net::LevelEventType type, const net::CSSelectLevelEventRes& answer) {
                           if (type == net::LevelEventType::LevelEventGetReward) ShowReward(answer);
                         });
  // Once the windows are closed, the choice made in them is given up, so OnLineBack must not send
  // it again.
  GameEvent::AddListener(IBattleUI::CloseAllEventUI, [this] { m_unanswered.reset(); });
}

void LevelEventMgr::ProcessFinStageInfo(const net::CSFinStagePlayerData& player) {
  for (const net::CSLevelEventData& event : player.EventList) StartEventGroup(event);
}

void LevelEventMgr::StartEventGroup(const net::CSLevelEventData& event) {
  const Handler* handler = HandlerOf(event.EventType);
  if (handler == nullptr) return;
  handler->sign == EventSign::None ? handler->happen(*this, event) : AwaitHero(*handler, event);
}

void LevelEventMgr::AwaitHero(const Handler& handler, const net::CSLevelEventData& event) {
  SceneObject* trigger = LevelMgr::Instance().Map().NpcColliderGo();
  // Without the trigger the hero could never reach the event, so no figure or chest is put up
  // either.
  if (trigger == nullptr) return;
  Vector3 place = trigger->GetTransform().Position();
  // The figure or chest stands at height 0, however high the collider's centre lies.
  place.y = 0;

  // Stays 0 when CheckNotShowAward keeps the chest from being shown. The trigger is armed all the
  // same, so the event still happens.
  uint64_t marker = 0;
  if (handler.sign != EventSign::Marker) {
    m_figure.Show(FigureModelOf(handler.sign), place);
  } else if (!BattleSys::Instance().CheckNotShowAward()) {
    marker = CreateCommonEffect(CommonEffectID::EffectXiongYingBoxLanding, place, -Vector3::Forward());
    m_markerEffectIds.push_back(marker);
  }

  // The trigger goes with the map, and its listeners with it.
  trigger->GetOrAdd<PhysicsTriggerBehaviour>().AddTriggerEnter(
      [this, &handler, event, trigger, marker](Collider& visitor) {
        // The listener holds a copy of the event, since the caller's message need not last until
        // the hero arrives.
        if (!IsSteeredHero(visitor)) return;
        // Switched off before anything else happens, so that he can't set off the event again by
        // stepping out and back in.
        trigger->SetActive(false);
        handler.sign == EventSign::Marker ? ShowChest(marker, "emptied") : m_figure.Leave();
        handler.happen(*this, event);
        // It opens while he steers. A mere reward opens nothing that takes taps.
        if (handler.type == net::LevelEventType::LevelEventGetReward) return;
        TapGuard::LetBeSeen(TapGuard::Place::WholeScreen, TapGuard::kExtraForLastingChoice);
      });
  // An earlier visit may have switched it off.
  trigger->SetActive(true);
}

// The chest has to be kept until the answer: ShowReward needs its SkillList to turn the server's
// index into an entry, and OnLineBack repeats the request for as long as it is kept.
void LevelEventMgr::AskForReward(const net::CSLevelEventData& event) {
  m_openedChest = event;
  LevelNetMsgMgr::Instance().SelectLevelEventReq(event.EventGID, 0);
}

void LevelEventMgr::OnSelectLevelEvent() {
  // Forgotten first, so that a late OnChoiceLost or OnLineBack finds nothing to act on. ShowNext
  // refuses while an offer still counts as being answered, so OnLearnSkillSuccess has to come
  // before this for the next reel to open.
  m_unanswered.reset();
  m_offers.ShowNext();
}

void LevelEventMgr::OnChoiceLost(uint32_t eventGid) {
  // The report may come late. If choice 7 has been answered and choice 8 sent since, a loss
  // reported for 7 must not close the window of 8. The line is probed only if the choice is still
  // open.
  const bool isAnsweredSince = !m_unanswered || m_unanswered->eventGid != eventGid;
  // Over a dead line its window stays, until the server is asked again.
  if (!isAnsweredSince && GameClient::Instance().ProbeLine()) IBattleUI::CloseAllEventUI();
}

void LevelEventMgr::OnLineBack() {
  // AskForReward assigns its argument to m_openedChest, so it is handed a copy and not the
  // member's own content.
  if (m_openedChest) return AskForReward(net::CSLevelEventData(*m_openedChest));
  if (m_unanswered) LevelNetMsgMgr::Instance().SelectLevelEventReq(m_unanswered->eventGid, m_unanswered->index);
}

void LevelEventMgr::ShowReward(const net::CSSelectLevelEventRes& answer) {
  // Taking the chest out lets only the first answer count: if the request was repeated and both
  // are answered, the second finds no chest and shows nothing.
  const auto chest = std::exchange(m_openedChest, {});
  // The index must lie within the chest's list: with 3 entries, 0 to 2 are shown, while -1 and 3
  // are not.
  if (!chest || answer.TaoistRandIdx < 0 || answer.TaoistRandIdx >= std::ssize(chest->SkillList)) return;
  ICommUI::ShowGetRewardUIInBattle(chest->SkillList[answer.TaoistRandIdx]);

  const float seconds = Param(ResDef::FuncIdDef::GetRewardUIInBattleShowTime);
  GameTimerMgr& timers = GameTimerMgr::Instance();
  // A second reward gets its full time; the first one's timer would close it too early.
  timers.DestroyTimer(m_closeRewardTimer);
  m_closeRewardTimer =
      timers.CreateOnceTimer("GetRewardUIInBattle", seconds, [] { ICommUI::CloseGetRewardUIInBattle(); });
}

void LevelEventMgr::OnLeaveLevel() {
  m_offers.Clear();
  m_figure.Clear();
  // The list is emptied as it is taken, so a second call has no ids to destroy again.
  for (const uint64_t id : std::exchange(m_markerEffectIds, {})) {
    ShowChest(id, "full");  // for whoever reuses it
    EffectSys::Instance().DestroyEffect(id);
  }
  m_openedChest.reset();
  m_unanswered.reset();
  GameTimerMgr::Instance().DestroyTimer(m_closeRewardTimer);
}

}  // namespace TzGame
