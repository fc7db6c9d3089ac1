// The input of a lock-step battle. The local player's commands go to the relay, and run when they come back in a frame.
#pragma once

#include <optional>
#include <vector>

#include "BattleCore/levels/input/BattleRuntimeInput.h"

namespace BattleCore {

class BattleClient;
class RelayFrameDataSet;

class BattleRelayInput final : public BattleRuntimeInput {
 public:
  BattleRelayInput(BattleClient& client, RelayFrameDataSet& source) : m_client(client), m_source(source) {}

  // False after a while: its datagram may have been lost.
  bool IsMoveUnderWay() const override;
  // Tells the relay how the joystick stands, and again what it may have missed.
  void LateUpdate() override;

 private:
  struct AwaitedCmd {
    BattleFrameCmd cmd;
    uint32_t actorId;
  };
  struct SentMove {
    uint8_t type;
    uint32_t actorId;
    double time;
  };

  bool AddInputCmd(const BattleFrameCmd& cmdData, ActorEntity* entity) override;
  void CollectInput(uint32_t frameId) override;
  void OnEndFrame(uint32_t frameId) override;
  ActorEntity* FindPlayerEntity(uint8_t playerId) const;
  void StopAwaiting(const BattleFrameCmd& cmd, const ActorEntity& entity);

  BattleClient& m_client;
  RelayFrameDataSet& m_source;
  // A datagram may be lost, and nobody asks twice for these: they are sent again until they come back.
  std::vector<AwaitedCmd> m_awaitedCmds;
  double m_awaitedSendTime = 0;
  std::optional<SentMove> m_sentMove;
};

}  // namespace BattleCore
