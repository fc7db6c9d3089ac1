// The choices and encounters of a stage: turns each level event into a window, or into something to walk to.
// LevelMgr::Events() has it.
#pragma once

#include <cstdint>
#include <optional>
#include <vector>

#include "GameLogic/level/events/EventFigure.h"
#include "GameLogic/level/events/LevelUpOffers.h"
#include "GameProto/net/CSLevelEventData.h"

namespace net {
struct CSFinStagePlayerData;
struct CSSelectLevelEventRes;
}  // namespace net

namespace TzGame {

class LevelEventMgr {
 public:
  LevelEventMgr();

  // A type that the client has nothing for is ignored.
  void StartEventGroup(const net::CSLevelEventData& event);
  // Starts the events with which the server has accepted the stage.
  void ProcessFinStageInfo(const net::CSFinStagePlayerData& player);
  // A level-up offer is waiting, for which the gate opens later.
  bool HaveLearnSkillEvent() const { return m_offers.HasLevelUpOffer(); }
  // A choice is on its way to the server.
  void OnChoiceSent(uint32_t eventGid, int index) { m_unanswered = {eventGid, index}; }
  // The server has accepted a choice.
  void OnSelectLevelEvent();
  // No answer has come in time.
  void OnChoiceLost(uint32_t eventGid);
  // Sends again what the lost line may have swallowed: the opening of a chest, or a choice.
  void OnLineBack();
  void OnLeaveLevel();

  LevelUpOffers& Offers() { return m_offers; }

 private:
  struct Handler;
  static const Handler* HandlerOf(int32_t eventType);

  struct Choice {
    uint32_t eventGid = 0;
    int index = 0;
  };

  void AwaitHero(const Handler& handler, const net::CSLevelEventData& event);
  void AskForReward(const net::CSLevelEventData& event);
  void ShowReward(const net::CSSelectLevelEventRes& answer);

  LevelUpOffers m_offers;
  EventFigure m_figure;
  std::vector<uint64_t> m_markerEffectIds;
  // Until the server has drawn one of its library entries.
  std::optional<net::CSLevelEventData> m_openedChest;
  std::optional<Choice> m_unanswered;
  GameTimer m_closeRewardTimer;
};

}  // namespace TzGame
