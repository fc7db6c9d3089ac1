// A fighter of the battle: an entity with a side, a state and a list of components.
#pragma once

#include <memory>
#include <string>
#include <vector>

#include "BattleCore/kernel/actor/ActorConfigData.h"
#include "BattleCore/kernel/actor/ActorEntityCmpt.h"
#include "BattleCore/kernel/actor/ActorEntityCreateData.h"
#include "BattleCore/kernel/actor/ActorVisualRuntime.h"
#include "BattleCore/kernel/entity/Entity.h"

namespace BattleCore {

class ActorBootyCmpt;
class ActorData;
class ActorMoveCmpt;
class ActorSM;
class BuffManger;
class CollectItemEntity;
class EntityDummyPoint;
class PlayerEntityRageCmpt;
class SkillCaster;

// The HP and HP bars of a world boss as the server last gave them.
struct HpReport {
  int32_t hp = 0;
  int32_t hpCount = 0;
};

// An actor's memory lasts as long as the battle's, so a pointer to one never dangles: test it with alive() and compare
// it with same(). Death is a state from which an actor can return; destruction is final.
class ActorEntity : public Entity {
 public:
  explicit ActorEntity(BattleContext& context) : Entity(context) {}

  // The manager calls these three.
  bool Create(const ActorEntityCreateData& createData);
  void CallFixedUpdate();
  void Destroy();

  virtual ActorEntityType ActorType() const = 0;
  std::string Name() const override { return GetActorName(); }
  virtual std::string GetActorName() const { return m_actorName; }
  virtual uint32_t GetSkillByIdx(uint32_t /*idx*/) const { return 0; }
  virtual uint32_t GetAITaskID() const { return 0; }
  virtual int32_t GetWeaponType() const { return 0; }  // only a player has one
  virtual bool IsBoss() const { return false; }
  virtual bool IsWorldBoss() const { return false; }
  virtual HpReport* LastHpReport() { return nullptr; }    // only a monster has one
  virtual ActorEntity* GetOwnerEntity() { return this; }  // who is credited with this actor's damage
  virtual bool CanIgnoreBox() const;
  virtual bool CanIgnoreWater() const;
  virtual void OnCheckHpPercentChange() {}

  // Gives the existing component if there is one, and null on an actor that is destroyed.
  template <class T>
  T* AddCmpt() {
    if (!CanAddCmpt(T::kName)) return nullptr;
    if (T* existing = GetCmpt<T>()) return existing;
    return static_cast<T*>(AddCmptImp(KeyOfType<T>(), std::make_unique<T>()));
  }

  // Finds a component only by the very class under which it was added.
  template <class T>
  T* GetCmpt() const {
    return static_cast<T*>(FindCmpt(KeyOfType<T>()));
  }

  bool IsDestroyed() const { return m_isDestroyed; }
  bool IsDied() const { return m_currState == ActorStateID::Die; }
  ActorStateID CurrState() const { return m_currState; }
  // For the state machine; everybody else sends a state event.
  void SetCurrState(ActorStateID state);

  const TSVector& Position() const { return transform.Position(); }
  void SetPosition(const TSVector& position) { transform.SetPosition(position); }
  const TSVector& Forward() const { return transform.Forward(); }
  void SetForward(const TSVector& forward) { transform.SetForward(forward); }
  void SetScale(FP scale);

  ActorEntity* Target() const { return m_target; }
  void SetTarget(ActorEntity* target);
  CollectItemEntity* CurCollectItem() const { return m_curCollectItem; }
  void SetCurCollectItem(CollectItemEntity* item);

  // The damage dealt is RealTotalDamageCnt times the parameter RecordMaxDamage, plus RealTotalDamage.
  int32_t RealTotalDamage() const { return m_realTotalDamage; }
  int32_t RealTotalDamageCnt() const { return m_realTotalDamageCnt; }
  void SetRealTotalDamage(int32_t damage);

  // Whether the actor has passed the exit gate; it can be set only once the battle is finished.
  bool HaveTriggleGate() const { return m_hasTriggeredGate; }
  void SetHaveTriggleGate(bool passed);

  void RefreshColliderVisible();
  void RefreshMoveColliderMask();
  bool IsBianShenState() const;
  bool CheckSetBuffStateId(int32_t buffStateId) const;

  FP GetSkillCDPercent(uint32_t skillID) const;
  bool IsSkillInCD(uint32_t skillId) const;
  FP GetLongHunSkillCDPercent() const;
  PlayerEntityRageCmpt* GetRageMgr() const;
  ActorBootyCmpt* GetBootyMgr() const;

  // Applies, or undoes, an entry of the random-skill library.
  void ProcessLibrarySkill(uint32_t libSkillId, bool forceCalcByClient);
  void ForgetLibrarySkill(uint32_t libSkillId);

  uint32_t ActorID = 0;
  ActorEntitySide Side = ActorEntitySide::SideNone;
  bool IsStartActor = false;
  bool ColliderEnable = true;    // the body can be hit and selected
  int32_t MoveColliderMask = 0;  // the layers that block its walking
  FP m_waitDestroyTime;          // the battle time at which the dead actor is destroyed

  // Shortcuts to components, which stay valid after Destroy. Not every kind has the last two.
  ActorData* Data = nullptr;
  ActorSM* SM = nullptr;
  BuffManger* BuffMgr = nullptr;
  EntityDummyPoint* DmPoint = nullptr;
  ActorMoveCmpt* MoveCmpt = nullptr;
  SkillCaster* Caster = nullptr;

  ActorConfigData ConfigData;
  ActorVisualRuntime VisualRuntime{*this};
  ActorEntityEventDispatcher Event;
  ActorEntityCreateData CreateData;

 protected:
  // The steps of creation, in their order. One that returns false makes the creation fail.
  virtual bool OnCreate(const ActorEntityCreateData& /*createData*/) { return true; }
  virtual bool OnInitActorAttr() { return true; }
  virtual void SetInitHP();
  virtual bool OnEnterMap() { return true; }
  virtual void AfterCreated() {}

  virtual void OnDestroy() {}

  bool InitModelAttr(uint32_t modelId);
  void AddSkillCaster();

  std::string m_actorName;

 private:
  struct CmptEntry {
    TypeKey key;
    std::unique_ptr<ActorEntityCmpt> cmpt;
  };

  bool InitAfterCreate();
  bool CanAddCmpt(const char* className) const;
  ActorEntityCmpt* AddCmptImp(TypeKey key, std::unique_ptr<ActorEntityCmpt> cmpt);
  ActorEntityCmpt* FindCmpt(TypeKey key) const;

  std::vector<CmptEntry> m_listCmpt;
  ActorStateID m_currState = ActorStateID::Idle;
  bool m_isDestroyed = false;
  bool m_isDestroyingAll = false;
  bool m_hasTriggeredGate = false;
  ActorEntity* m_target = nullptr;
  CollectItemEntity* m_curCollectItem = nullptr;
  int32_t m_realTotalDamage = 0;
  int32_t m_realTotalDamageCnt = 0;
};

// The actor exists and is not destroyed; it may well be dead.
inline bool alive(const ActorEntity* actor) { return actor && !actor->IsDestroyed(); }

// The same actor, or both gone.
inline bool same(const ActorEntity* a, const ActorEntity* b) { return a == b || (!alive(a) && !alive(b)); }

}  // namespace BattleCore
