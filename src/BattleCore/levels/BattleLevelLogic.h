// The rules of a level, which the rest of the battle consults. This base answers every question neutrally.
#pragma once

#include <optional>
#include <vector>

#include "BattleCore/kernel/entity/Entity.h"
#include "BattleCore/kernel/pool/FMultiList.h"
#include "BattleCore/kernel/start/LevelLogicType.h"
#include "BattleCore/levels/BattleLogicData.h"

namespace BattleCore {

class ActorEntity;
class CollectItemEntity;
class LevelExpCalc;
class LevelItemEntity;
class LevelLogicInfo;
struct LevelBaseConfig;
struct StartLevelParam;

// The context's `logic` is set only after Init and Start have succeeded.
class BattleLevelLogic : public Entity {
 public:
  BattleLevelLogic(BattleContext& context, LevelLogicType type) : Entity(context), m_levelLogicType(type) {}

  // The battle calls these; it keeps the start parameters alive.
  bool Init();
  bool Start(int32_t mapID, const StartLevelParam& startParam);
  void Update();
  void Destroy();
  virtual void OnAfterBattleWin() {}

  std::string Name() const override { return {}; }
  EntityTypeDefine GetTypeId() const final { return EntityTypeDefine::BattleLevelLogic; }
  LevelLogicType LogicType() const { return m_levelLogicType; }
  // Null for a level without a row.
  const LevelBaseConfig* GetCurLevelBaseCfg() const { return m_curLevelBaseCfg; }
  BattleLogicData& GetBattleLogicData() { return m_battleLogicData; }
  virtual LevelLogicInfo* GetLogicInfo() { return nullptr; }
  virtual LevelExpCalc* GetExpCalc() { return nullptr; }

  // The map.
  virtual bool CheckPosIsValid(FP /*x*/, FP /*y*/) { return true; }
  virtual std::optional<TSVector2> GetFreePosForCollectItem() { return std::nullopt; }
  // Appends the way's points to `movePath`.
  virtual void FindPath(const TSVector& /*startPos*/, const TSVector& /*endPos*/, std::vector<TSVector>& /*movePath*/) {
  }
  virtual void OpenGate() {}
  virtual void DestroyItem(LevelItemEntity* entity);

  // Actors and their commands.
  virtual void GetTargetList(ActorEntity* selfActor, FMultiList<ActorEntity>& listResult);
  virtual void RelivePlayer(ActorEntity* entity, FP hpPercent, uint8_t cmdReliveType);
  virtual void OnCmdSkill(ActorEntity* /*actor*/, uint32_t /*skillID*/) {}
  virtual void SelectClientRandomSkill(ActorEntity* /*actor*/, uint32_t /*gid*/, int32_t /*skillId*/) {}

  // Collect items.
  virtual bool CheckActorCanCollect(ActorEntity* /*actor*/, CollectItemEntity* /*item*/) { return true; }
  virtual void OnOnCollectSucc(ActorEntity* /*actor*/, CollectItemEntity* /*item*/) {}
  virtual void ClientLearnSkill(uint64_t /*roleId*/, int32_t /*skillId*/) {}
  virtual void ClientEquipZhaoShi(ActorEntity* /*actor*/, int32_t /*zhaoShiId*/) {}

  // The host passes on what the server says of a player after a stage.
  virtual void SyncPlayerEntityData(uint64_t /*roleID*/, int32_t /*hp*/, int32_t /*reliveNum*/,
                                    int32_t /*noDeathCount*/, int32_t /*shield*/) {}
  virtual void SyncPlayerEntityAttr(uint64_t /*roleID*/, const ActorAttrData& /*attrData*/) {}
  virtual void SyncPlayerSkill(uint64_t /*roleID*/, uint32_t /*skillID*/) {}

 protected:
  virtual bool OnInit() { return true; }
  virtual bool OnStart() { return true; }
  virtual void OnUpdate() {}
  virtual void OnDestroy() {}

  // Brings a dead actor back with that share of his HP, invulnerable for a moment.
  void Revive(ActorEntity& entity, FP hpPercent);

  // Valid from OnStart on.
  int32_t m_mapID = 0;
  const StartLevelParam* m_startParam = nullptr;
  const LevelBaseConfig* m_curLevelBaseCfg = nullptr;

 private:
  const LevelLogicType m_levelLogicType;
  BattleLogicData m_battleLogicData;
};

}  // namespace BattleCore
