// A pick-up on the map, which an actor collects by standing on it long enough.
#pragma once

#include <optional>
#include <vector>

#include "BattleCore/kernel/entity/Entity.h"
#include "GameProto/BattleCore/CollectItemConfig.h"

namespace BattleCore {

class BattleLevelLogic;

enum class CollectItemState : uint8_t { Idle, BeCollecting, Collected };

enum class PvpItemFuncType : uint32_t { AddExp = 1, AddBuff = 2, AddSkill = 3, AddZhaoShi = 4 };

// Its memory lasts as long as the battle's.
class CollectItemEntity final : public Entity {
 public:
  CollectItemEntity(BattleLevelLogic& logic, const CollectItemConfig& itemCfg);

  void SetPos(const TSVector2& gridPos);
  // Once a tick. The collector keeps the item while he stays on it; then the first who may takes over, from zero.
  void Update();
  // It has been collected, or has lain its time. One that somebody is collecting does not expire.
  bool IsOver() const;

  std::string Name() const override { return "CollectItemEntity"; }
  EntityTypeDefine GetTypeId() const override { return EntityTypeDefine::EntityMapCollectItem; }
  uint32_t ItemId() const { return ItemCfg.ItemID; }
  PvpItemFuncType FuncType() const { return static_cast<PvpItemFuncType>(ItemCfg.FuncType); }
  CollectItemState ItemState() const { return m_itemState; }
  const TSVector2& GridPos() const { return m_gridPos; }
  ActorEntity* CurTouchActor() const { return m_curTouchActor; }
  // The battle time at which the present collector began.
  const std::optional<FP>& BeginCollectTime() const { return m_beginCollectTime; }

  const CollectItemConfig& ItemCfg;
  const uint64_t GID;  // counts the battle's items from 1
  const FP CreateTime;

 private:
  void CheckCollision();
  bool CanTakeOver(const ActorEntity& actor) const;
  bool CheckActorZhaoShiFull(const ActorEntity& actor) const;
  void SetCurCollectActor(ActorEntity* newActor);
  void CheckCollectTime();
  void OnCollectSucc(ActorEntity* actor);

  BattleLevelLogic& m_logic;
  CollectItemState m_itemState = CollectItemState::Idle;
  TSVector2 m_gridPos;
  ActorEntity* m_curTouchActor = nullptr;
  std::optional<FP> m_beginCollectTime;
  std::vector<ActorEntity*> m_touchActorList;
};

}  // namespace BattleCore
