// A player of modest skill, for tests, for tuning stages and for the computer's roles. He walks until he sees a foe,
// stands and strikes, backs away from what comes close, and picks up what lies near. Where a line is to be held he runs
// after whoever is nearest to it. He dodges no shot and minds no trap.
#pragma once

#include <cstdint>
#include <functional>
#include <optional>

namespace BattleCore {
class ActorEntity;
}

namespace BattleRunner {

// Once a tick: where to hold the stick, in hundredths of a degree; nothing to let it go.
using Steering = std::function<std::optional<uint16_t>(BattleCore::ActorEntity&)>;

class Pilot {
 public:
  // A hunter goes for the weakest in a match, and further than others for what lies about.
  explicit Pilot(bool isHunter = false) : m_isHunter(isHunter) {}

  // As Steering. With no foe left he makes for the middle gate.
  std::optional<uint16_t> Steer(BattleCore::ActorEntity& hero);
  // The same for one who never steps back: he goes to where he can strike, and stands.
  static std::optional<uint16_t> WalkUp(BattleCore::ActorEntity& hero);

 private:
  bool m_isHunter;
  uint32_t m_ticks = 0;
  int m_ticksSinceRetreat = 1'000;
};

}  // namespace BattleRunner
