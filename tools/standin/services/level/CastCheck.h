// Whether the heroes of a battle record knew what it has them cast, and had the rage for it. The battle itself runs any
// skill that a command names.
#pragma once

#include <cstdint>
#include <map>
#include <vector>

namespace BattleCore {
class ActorEntity;
class BattleContext;
class InputCmdDataSet;
}  // namespace BattleCore

namespace StandIn {

class Player;

class CastCheck {
 public:
  // Before the replay uses the record up. A tap may come so many ticks after the rage that it was meant to spend: where
  // others play too, a second one is on its way while the first is carried out.
  CastCheck(BattleCore::InputCmdDataSet& record, uint32_t longestDelay);

  // Before the first tick (0) and after each one.
  void NoteHeroes(const BattleCore::BattleContext& battle, uint32_t tick);
  // Whether each move was brought along or picked up before it was cast.
  bool WasEveryMoveKnown() const;
  // Whether the rage was full for each skill of an artefact.
  bool HadEveryRage() const;
  // Whether each skill of an artefact belongs to one that its caster owns.
  bool OwnedEveryArtefact(const std::vector<Player>& fighters) const;

 private:
  struct Cast {
    uint32_t tick;
    uint32_t actorId;
    uint32_t skillId;
    bool hadRage = false;
  };

  void NoteMoves(const BattleCore::ActorEntity& hero, const BattleCore::BattleContext& battle, uint32_t tick);
  void NoteRage(const BattleCore::ActorEntity& hero, uint32_t tick);

  uint32_t m_longestDelay;
  std::vector<Cast> m_moves;
  std::vector<Cast> m_artefactSkills;
  std::map<std::pair<uint32_t, uint32_t>, uint32_t> m_knownSince;  // ticks, by actor and skill
  std::map<uint32_t, uint64_t> m_roleOfActor;
};

}  // namespace StandIn
