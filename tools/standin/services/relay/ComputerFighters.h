// Plays the computer's roles of a relay room. It runs the same battle beside the clients', and so sees what they see.
#pragma once

#include <vector>

#include "BattleCore/levels/input/BattleInput.h"
#include "BattleCore/verify/HeadlessBattle.h"
#include "GameProto/BattleCore/CSRelaySyncOneFrameData.h"
#include "GameProto/net/CSBattleLevelStartParam.h"
#include "battlerunner/Pilot.h"

namespace StandIn {

class ComputerFighters {
 public:
  // Throws GameError when the battle does not start.
  ComputerFighters(const net::CSBattleLevelStartParam& battle, const std::vector<uint64_t>& roleIds, int relives);

  // One of them is steered by somebody else than the pilot.
  void Lead(uint64_t roleId, BattleRunner::Steering steering);
  // Adds their commands to the frame, and runs it.
  void Play(BattleCore::CSRelaySyncOneFrameData& frame);
  const BattleCore::HeadlessBattle& Battle() const { return m_battle; }

 private:
  // Takes each tick's commands from the frame that is being played.
  class FrameInput : public BattleCore::BattleInput {
   public:
    explicit FrameInput(const std::vector<uint64_t>& roleIds) : m_roleIds(roleIds) {}
    const BattleCore::CSRelaySyncOneFrameData* frame = nullptr;

   private:
    void CollectInput(uint32_t frameId) override;

    const std::vector<uint64_t> m_roleIds;  // by the players' numbers
  };

  struct Fighter {
    uint8_t number = 0;
    net::CSLevelActorBaseData role;
    int relivesLeft = 0;
    int skillsLeft = 0;
    BattleRunner::Steering steer;
    std::optional<uint16_t> heading{};
    uint32_t deadTicks = 0;
  };

  std::vector<BattleCore::BattleFrameCmd> Decide(Fighter& fighter, uint32_t tick);

  FrameInput m_input;
  BattleCore::HeadlessBattle m_battle;
  std::vector<Fighter> m_fighters;
};

}  // namespace StandIn
