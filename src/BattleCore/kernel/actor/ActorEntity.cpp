/*
 * Builds a fighter from its creation data, ticks its components, tears it down, and sends events
 * when its state, target or collision changes. Create adds the data component first, then the
 * state machine, attributes, buffs and dummy points, and makes the visual once those stand.
 * Destroy walks the components backwards and hands their memory to the battle context. Collision
 * follows from death and from the buff manager, so both refreshes depend on state kept elsewhere
 * and must be called when it changes.
 */
#include "BattleCore/kernel/actor/ActorEntity.h"

#include "BattleCore/combat/buffs/BuffManger.h"
#include "BattleCore/kernel/actor/ActorData.h"
#include "BattleCore/kernel/actor/ActorEntityEventHelper.h"
#include "BattleCore/kernel/actor/ActorEntityLayer.h"
#include "BattleCore/kernel/actor/ActorSM.h"
#include "BattleCore/kernel/actor/EntityDummyPoint.h"
#include "BattleCore/kernel/battle/BattleContext.h"
#include "BattleCore/kernel/config/ModelConfigMgr.h"
#include "BattleCore/kernel/config/ParamConfigMgr.h"
#include "QorProtoBase/BLogger.h"

namespace BattleCore {

bool ActorEntity::Create(const ActorEntityCreateData& createData) {
  CreateData = createData;
  if (createData.m_hasBornPos) transform.SetInitPos(createData.m_bornPos, createData.m_bornForward);
  // Added before OnCreate, so the hooks of every kind can already use Data.
  Data = AddCmpt<ActorData>();
  if (!OnCreate(CreateData) || !InitAfterCreate()) return false;

  // Both refreshes come after BuffMgr exists, so buffs gained during creation count.
  RefreshMoveColliderMask();
  RefreshColliderVisible();
  CreateVisual();
  for (size_t i = 0; i < m_listCmpt.size(); ++i) m_listCmpt[i].cmpt->OnVisualReady();
  AfterCreated();
  return true;
}

bool ActorEntity::InitAfterCreate() {
  SM = AddCmpt<ActorSM>();
  if (!OnInitActorAttr()) {
    BLogger::Error("OnInitActorAttr failed: {0}", Name());
    return false;
  }
  // SetInitHP reads the final attributes, so they must be computed from the base data first.
  Data->RefreshAttr();
  // HP that is already set is kept, and an actor that is already dead is not filled up.
  if (Data->HP() == 0 && !IsDied()) SetInitHP();

  BuffMgr = AddCmpt<BuffManger>();
  DmPoint = AddCmpt<EntityDummyPoint>();
  return OnEnterMap();
}

void ActorEntity::SetInitHP() {
  Data->SetHP(Data->AttrData().MaxHP);
  Data->HpCount = Data->AttrData().MaxHpCount;
}

bool ActorEntity::InitModelAttr(uint32_t modelId) {
  const ModelConfig* model = ModelConfigMgr::Instance().GetModelConfig(modelId);
  // Checked before anything is written, so a failure leaves ConfigData as it was.
  if (!model) {
    BLogger::EditorFatal("get model config failed: {0}", modelId);
    return false;
  }
  ConfigData.m_baseMoveSpeed = model->BaseMoveSpeed;
  ConfigData.SetCapusRadius(model->CapsuleRadius);
  ConfigData.m_walkRadius = model->WalkRadius;
  ConfigData.m_capusHeight = model->CapsuleHeight;
  ConfigData.m_moveRotSpeed = model->MoveRotSpeed;
  ConfigData.m_aimRotSpeed = model->ShootRotSpeed;
  return true;
}

// A component that is added during the walk is ticked in it; the actor's destruction empties the list and ends it.
void ActorEntity::CallFixedUpdate() {
  if (m_isDestroyingAll) return;
  // Walked by index, because adding a component may move the vector's storage.
  for (size_t i = 0; i < m_listCmpt.size(); ++i) m_listCmpt[i].cmpt->CallFixedUpdate();
}

void ActorEntity::Destroy() {
  if (m_isDestroyed || m_isDestroyingAll) return;
  // Set before the hooks run: from here a nested Destroy returns at once and AddCmpt is refused.
  m_isDestroyingAll = true;
  OnDestroy();
  for (size_t i = m_listCmpt.size(); i-- > 0;) m_listCmpt[i].cmpt->Destroy();

  // The shortcuts, and whoever kept a component, go on pointing to them.
  for (CmptEntry& entry : m_listCmpt) Context().Archive(std::move(entry.cmpt));
  m_listCmpt.clear();
  // Set only after the components are destroyed, because ActorEntityCmpt::Destroy skips OnDestroy
  // when its actor is no longer alive.
  m_isDestroyed = true;
  m_isDestroyingAll = false;
  DestoryVisual();
}

bool ActorEntity::CanAddCmpt(const char* className) const {
  if (!m_isDestroyed && !m_isDestroyingAll) return true;
  BLogger::EditorFatal("Actor is destoryed, cant add component: {0}, IsDestrying[{1}]", className, m_isDestroyingAll);
  return false;
}

ActorEntityCmpt* ActorEntity::AddCmptImp(TypeKey key, std::unique_ptr<ActorEntityCmpt> cmpt) {
  ActorEntityCmpt* added = cmpt.get();
  // Runs Awake before the component is listed, so a component added inside Awake comes earlier in
  // the list, and GetCmpt does not find this one yet.
  added->BeforeAddToActor(*this);
  m_listCmpt.push_back({key, std::move(cmpt)});
  if (visual) added->OnVisualReady();
  return added;
}

ActorEntityCmpt* ActorEntity::FindCmpt(TypeKey key) const {
  for (const CmptEntry& entry : m_listCmpt) {
    if (entry.key == key) return entry.cmpt.get();
  }
  return nullptr;
}

void ActorEntity::SetCurrState(ActorStateID state) {
  if (state == m_currState) return;
  const ActorStateID oldState = std::exchange(m_currState, state);
  ActorEntityEventHelper::SendStateChanged(this, oldState, state);
  SendVisualEvent(EntityVisualEvent::ACTOR_STATE_CHANGE, VisualDelivery::Merged);
  // Of the states only Die affects the collider, so other changes need no refresh.
  if (oldState == ActorStateID::Die || state == ActorStateID::Die) RefreshColliderVisible();
}

void ActorEntity::SetScale(FP scale) {
  transform.SetScale(scale);
  ConfigData.SetActorScale(scale);
}

void ActorEntity::SetTarget(ActorEntity* target) {
  // Null and a destroyed actor count as the same, so clearing a destroyed target changes nothing
  // and Target() still returns the old pointer; test it with alive().
  if (same(target, m_target)) return;
  m_target = target;
  SendVisualEvent(EntityVisualEvent::ACTOR_TARGET_CHANGE, VisualDelivery::Merged);
}

void ActorEntity::SetCurCollectItem(CollectItemEntity* item) {
  if (item == m_curCollectItem) return;
  m_curCollectItem = item;
  SendVisualEvent(EntityVisualEvent::ACTOR_COLLECT_TARGET_CHANGE, VisualDelivery::Merged);
}

void ActorEntity::SetRealTotalDamage(int32_t damage) {
  const int32_t limit = ParamConfigMgr::Instance().GetIntParam(FuncIdDef::RecordMaxDamage);
  m_realTotalDamage = damage;
  // With a limit of 1000, a damage of 1300 stores 300 and raises the count by one; exactly 1000 is
  // stored as it is.
  if (damage > limit) {
    m_realTotalDamage -= limit;
    ++m_realTotalDamageCnt;
  }
}

void ActorEntity::SetHaveTriggleGate(bool passed) {
  if (Context().IsBattleFinish) m_hasTriggeredGate = passed;
}

void ActorEntity::RefreshColliderVisible() {
  // A dead actor has no collider whatever its buffs say. Until BuffMgr is added, the configured
  // default decides.
  const bool wanted = !IsDied() && (BuffMgr ? BuffMgr->IsColliderVisible() : !ConfigData.m_defaultNoCollider);
  if (wanted == ColliderEnable) return;
  ColliderEnable = wanted;
  ActorEntityEventHelper::SendActorColliderEnableChange(this);
}

void ActorEntity::RefreshMoveColliderMask() {
  const int32_t mask = ActorEntityLayer::GetActorWalkColliderLayerMask(CanIgnoreBox(), CanIgnoreWater());
  if (mask == MoveColliderMask) return;
  MoveColliderMask = mask;
  ActorEntityEventHelper::SendMoveColliderChanged(this);
}

// False until BuffMgr is added, so an early call finds boxes blocking instead of reading a null
// pointer; the buff queries below do likewise.
bool ActorEntity::CanIgnoreBox() const { return BuffMgr && BuffMgr->CanWalkOnBox(); }

bool ActorEntity::CanIgnoreWater() const { return BuffMgr && BuffMgr->CanWalkOnWater(); }

bool ActorEntity::IsBianShenState() const {
  return BuffMgr && BuffMgr->IsBuffStateSet(BuffStateID::BUFF_STATE_BIANSHENS);
}

bool ActorEntity::CheckSetBuffStateId(int32_t buffStateId) const {
  return BuffMgr && BuffMgr->IsBuffStateSet(buffStateId);
}

FP ActorEntity::GetLongHunSkillCDPercent() const { return Data ? Data->GetLongHunSkillCDPercent() : FP::Zero; }

}  // namespace BattleCore
