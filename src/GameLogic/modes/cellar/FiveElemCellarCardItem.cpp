/*
 * Draws one cellar card from the server's event data and turns it with animation clips. Refresh
 * stores the type and whether the card is open, but leaves the visible side alone while a turn is
 * going on. The clips then report back through AnimEvent: at the half the face is switched, at the
 * end the side is drawn in full and the awards appear. Use decides what a tap does from the card's
 * type and the state in FiveElementCellarDataMgr.
 */
#include "GameLogic/modes/cellar/FiveElemCellarCardItem.h"

#include "Engine/Animation/Animator.h"
#include "GameBase/agents/AnimEventBehaviour.h"
#include "GameLogic/app/Tr.h"
#include "GameLogic/common/rewards/BootyHelper.h"
#include "GameLogic/events/ICommUI.h"
#include "GameLogic/level/stage/LevelCfgMgr.h"
#include "GameLogic/level/stage/LevelNetMsgMgr.h"
#include "GameLogic/modes/cellar/FiveElemCellarConfigMgr.h"
#include "GameLogic/modes/cellar/FiveElementCellarDataMgr.h"
#include "GameLogic/modes/cellar/FiveElementCellarNetMgr.h"
#include "GameLogic/ui/Tip.h"
#include "GameProto/texts/ModesTexts.h"

namespace TzGame {
namespace {

using EventType = net::WXDungeonEventTypeGroup;

// These ids must match the events set in the turning clips. Without the second one a card would
// count as turning until FinishTurn is called.
constexpr int kCardIsEdgeOnEvent = 1;
constexpr int kCardLiesEvent = 2;

const FiveElementCellarDataMgr& Cellar() { return FiveElementCellarDataMgr::Instance(); }

bool CanFightBoss() { return Cellar().IsStartExplore() && !Cellar().IsBossDefeated(); }

// What the card held is his: its booty, or the final award.
bool IsTaken(EventType type) {
  // In the preview the cards lie open, yet nothing has been gained.
  if (!Cellar().IsStartExplore()) return false;
  if (type == EventType::WX_DUNGEON_EVENT_TYPE_FINALAWARD) return Cellar().GetIsRecFinalReward();
  return type == EventType::WX_DUNGEON_EVENT_TYPE_BOOTY;
}

// The bright frame marks what can be acted on: a boss that can be fought, or a final award not yet
// received. A defeated boss gets no frame, and the portal has its own.
CommonEffectID EffectOf(EventType type) {
  using enum EventType;
  const bool calls = (type == WX_DUNGEON_EVENT_TYPE_BOSS && CanFightBoss()) ||
                     (type == WX_DUNGEON_EVENT_TYPE_FINALAWARD && !Cellar().GetIsRecFinalReward());
  if (calls) return CommonEffectID::EffectWuXingBossFrame;
  return type == WX_DUNGEON_EVENT_TYPE_PORTAL ? CommonEffectID::EffectWuXingPortalFrame : CommonEffectID::None;
}

// The fight starts like a chapter, with the id and difficulty configured for this mode.
void StartCellarBoss() {
  const ResDef::ChapterConfig* chapter =
      LevelCfgMgr::Instance().GetModeChapter(ResDef::ChapterType::CHAPTER_TYPE_WUXING);
  if (chapter == nullptr) return;
  LevelNetMsgMgr::Instance().StartChapterReq(chapter->ChapterID,
                                             static_cast<ResDef::LevelDifficultType>(chapter->Difficult));
}

}  // namespace

void FiveElemCellarCardItem::OnCreate() {
  // The handler sits on the object whose Animator StartTurn triggers, so the events of its clips
  // arrive here.
  m_goTurn->GetOrAdd<AnimEventBehaviour>().AddEventHandle(Bind<&FiveElemCellarCardItem::AnimEvent>(this));
}

void FiveElemCellarCardItem::Refresh(const net::CSWuXingDungeonEventData& event) {
  m_itemType = static_cast<EventType>(event.EventType);
  m_isOpen = m_itemType != EventType::WX_DUNGEON_EVENT_TYPE_NONE;
  const std::string_view back = FiveElemCellarConfigMgr::GetCardBackImg(Cellar().CurLayer());
  // A floor without a back of its own leaves the present picture in place.
  if (!back.empty()) m_imgCardBack.sprite(back);
  // A card that closes keeps its face until it is edge-on.
  if (m_isOpen) FillFace(event);
  if (!m_isTurning) ShowSide();
}

void FiveElemCellarCardItem::FillFace(const net::CSWuXingDungeonEventData& event) {
  using enum EventType;
  const bool isBuff = m_itemType == WX_DUNGEON_EVENT_TYPE_BUFF;
  BootyBaseShowData shown = {.Icon = event.Icon};
  if (m_itemType == WX_DUNGEON_EVENT_TYPE_PORTAL) shown.ItemName = Tr(TextDefine::ID_LABEL_FIVE_ELEM_NEXT_FLOOR);
  if (m_itemType == WX_DUNGEON_EVENT_TYPE_BOOTY) {
    const List<net::CSBootyAwardItem>& awards = event.BootyAwardList.AwardItem;
    // Only the first award is pictured on the card; the full list goes to the reward window. An
    // empty list falls back to default data, not to the event's icon.
    shown = awards.empty() ? BootyBaseShowData() : BootyHelper::GetBaseShowData(awards[0]);
  }
  m_imgCard.show(!shown.Icon.empty());
  if (!shown.Icon.empty()) m_imgCard.sprite(shown.Icon);
  m_textName.text(shown.ItemName);
  m_goBossName.show(m_itemType == WX_DUNGEON_EVENT_TYPE_BOSS);
  m_goBuffName.show(isBuff);
  m_textDesc.show(isBuff);
  m_textDesc.text(event.Desc);
}

void FiveElemCellarCardItem::ShowSide() {
  m_goFace.show(m_isOpen);
  m_goTaken.show(IsTaken(m_itemType));
  m_effect.Show(*this, m_rectEffect, EffectOf(m_itemType));
}

void FiveElemCellarCardItem::StartOpenCard(const net::CSWuXingDungeonEventData& event) {
  // Must precede Refresh, which would otherwise see no turn and show the face at once. Without an
  // Animator exactly that happens, and the awards wait for ShowAwards or the card's destruction.
  StartTurn("Open");
  m_awardsToShow = event.BootyAwardList;
  Refresh(event);
}

void FiveElemCellarCardItem::StartCloseCard() {
  StartTurn("Close");
  // The face stays visible for now; the edge-on event reads this flag and hides it.
  m_isOpen = false;
}

void FiveElemCellarCardItem::StartTurn(std::string_view trigger) {
  Animator* animator = m_goTurn ? m_goTurn->Get<Animator>() : nullptr;
  if (animator == nullptr) return;
  animator->SetTrigger(Animator::StringToHash(trigger));
  m_isTurning = true;
  // The frame effect belongs to the lying card; ShowSide brings it back after the turn.
  m_effect.Clear();
}

// Leaves the pending awards alone, so a caller who cuts a turn short still has to call ShowAwards.
void FiveElemCellarCardItem::FinishTurn() {
  m_isTurning = false;
  ShowSide();
}

void FiveElemCellarCardItem::AnimEvent(int eventId) {
  if (eventId == kCardIsEdgeOnEvent) m_goFace.show(m_isOpen);
  if (eventId != kCardLiesEvent) return;
  FinishTurn();
  ShowAwards();
}

void FiveElemCellarCardItem::ShowAwards() {
  // Taken out before showing, so the end of the turn and OnDestroy cannot both show the same
  // awards.
  const std::optional<net::CSBootyAwardList> awards = std::exchange(m_awardsToShow, std::nullopt);
  if (awards && !awards->AwardItem.empty()) ICommUI::ShowGetRewardUI(*awards, /*bShowExp=*/false);
}

// A card without a use of its own answers like one that is face down.
void FiveElemCellarCardItem::Use(int index) const {
  using enum EventType;
  FiveElementCellarNetMgr& server = FiveElementCellarNetMgr::Instance();
  if (m_itemType == WX_DUNGEON_EVENT_TYPE_BOSS && CanFightBoss()) return StartCellarBoss();
  if (m_itemType == WX_DUNGEON_EVENT_TYPE_PORTAL) return server.FiveElemNextFloorReq();
  if (m_itemType == WX_DUNGEON_EVENT_TYPE_FINALAWARD && !Cellar().GetIsRecFinalReward()) {
    return server.FiveElemGetFinalRewardReq();
  }
  // This comes before the test for an open card: with a count of 0 a defeated boss or taken booty
  // also gives the tip, while with 3 left a tap on it does nothing.
  if (Cellar().HeZuiChuCount() < 1) return Tip(TextDefine::ID_LABEL_FIVE_ELEM_EXPLORE_ITEM_EMPTY);
  if (Cellar().IsStartExplore() && !m_isOpen) server.FiveElemExploreReq(index);
}

}  // namespace TzGame
