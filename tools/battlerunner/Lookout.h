// What a player sees coming: the red marks that announce a blow and, with practice, raised blades and the shots in the
// air.
#pragma once

#include <cstdint>
#include <map>

#include "QorFixLib/TSVector.h"

namespace BattleCore {
class ActorEntity;
class Bullet;
}  // namespace BattleCore

namespace BattleRunner {

struct Eyes {
  BattleCore::FP reactionSeconds = BattleCore::FP::One / 4;
  bool isTrained = true;       // sees more than marks, and where there is room
  bool knowsWhoStands = true;  // and so whence his shots come
};

class Lookout {
 public:
  explicit Lookout(Eyes eyes) : m_eyes(eyes) {}

  // Once a tick.
  void Watch(const BattleCore::ActorEntity& hero);
  // Whether he would be hit there, as far as an attentive player can tell.
  bool IsDangerous(const BattleCore::ActorEntity& hero, const BattleCore::TSVector& place) const;
  // He has raised his sword, and would lose the blow if he moved.
  bool IsStriking(const BattleCore::ActorEntity& hero) const;
  // How far the nearest foe is from there, as far as it matters to him.
  BattleCore::FP RoomAt(const BattleCore::ActorEntity& hero, const BattleCore::TSVector& place) const;

 private:
  struct Stand {
    BattleCore::TSVector place;
    BattleCore::FP since;
  };

  struct Cast {
    uint32_t skillId = 0;
    BattleCore::FP startTime;
    BattleCore::TSVector target;  // where the hero stood
  };

  // A shot in the air, or a red circle on the ground, which outlasts the cast that draws it.
  struct Shot {
    BattleCore::FP seenTime;
    BattleCore::TSVector place;
    BattleCore::TSVector step;  // of the last tick
  };

  bool SeesShotOf(const BattleCore::Bullet& bullet) const;
  bool IsHitBy(const BattleCore::Bullet& bullet, const Shot& shot, const BattleCore::TSVector& place) const;
  bool IsInSwing(const BattleCore::ActorEntity& foe, const Cast& cast, const BattleCore::TSVector& place) const;
  bool IsMarkedBy(const BattleCore::ActorEntity& foe, const Cast& cast, const BattleCore::TSVector& place) const;

  const Eyes m_eyes;
  std::map<uint32_t, Cast> m_casts;  // by the foe's id
  std::map<uint32_t, Stand> m_stands;
  std::map<const BattleCore::Bullet*, Shot> m_shots;
  uint32_t m_ownSkillId = 0;
  BattleCore::FP m_swingTime;  // from when he raises his sword
};

}  // namespace BattleRunner
