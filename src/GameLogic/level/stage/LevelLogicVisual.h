// The client's side of a battle's level logic: hands its events to the stage, the drops and the HUD, and hands it what
// the server says between two stages.
#pragma once

#include <cstdint>

#include "BattleCore/kernel/entity/IEntityVisual.h"

namespace BattleCore {
class ActorAttrData;
class BattleLevelLogic;
class Entity;
struct BattleLogicData;
}  // namespace BattleCore

namespace TzGame {

class LevelLogicVisual final : public BattleCore::IEntityVisual {
 public:
  // In a replay nothing happens that would touch the player's real state.
  void Init(bool isVisitMode) { m_isVisitMode = isVisitMode; }
  // Throws GameError for an entity that is no level logic.
  LevelLogicVisual& SetOwner(BattleCore::Entity& levelLogic);
  void Unbind() { m_owner = nullptr; }

  void OnEntityEvent(BattleCore::EntityVisualEvent eventId, const BattleCore::EntityVisualEventParam& param) override;

  // Without a battle these do nothing, and answer null.
  void SyncPlayerData(uint64_t roleId, int hp, int reliveNum, int noDeathCount, int shield);
  void SyncPlayerAttr(uint64_t roleId, const BattleCore::ActorAttrData& attributes);
  void SyncPlayerSkill(uint64_t roleId, uint32_t skillId);
  void OpenGate();
  BattleCore::BattleLogicData* GetBattleLogicData() const;

 private:
  BattleCore::BattleLevelLogic* m_owner = nullptr;
  bool m_isVisitMode = false;
};

}  // namespace TzGame
