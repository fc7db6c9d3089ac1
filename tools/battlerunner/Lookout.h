// What a player sees coming: the red marks that announce a blow, and the shots in the air.
#pragma once

#include <cstdint>
#include <map>

#include "QorFixLib/TSVector.h"

namespace BattleCore {
class ActorEntity;
}

namespace BattleRunner {

struct Eyes {
  BattleCore::FP reactionSeconds = BattleCore::FP::One / 4;
  bool seeShots = true;
};

class Lookout {
 public:
  explicit Lookout(Eyes eyes) : m_eyes(eyes) {}

  // Once a tick.
  void Watch(const BattleCore::ActorEntity& hero);
  // Whether he would be hit there, as far as an attentive player can tell.
  bool IsDangerous(const BattleCore::ActorEntity& hero, const BattleCore::TSVector& place) const;

 private:
  struct Cast {
    uint32_t skillId = 0;
    BattleCore::FP startTime;
    BattleCore::TSVector target;  // where the hero stood
  };

  bool IsMarkedBy(const BattleCore::ActorEntity& foe, const Cast& cast, const BattleCore::TSVector& place) const;

  const Eyes m_eyes;
  std::map<uint32_t, Cast> m_casts;  // by the foe's id
};

}  // namespace BattleRunner
