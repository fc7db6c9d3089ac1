/*
 * Gives bullets of the battle core their looks. Flying, ray and shoot-point bullets share a base
 * that loads effect objects asynchronously, ties them to the bullet's transform through a binder
 * and can hold them hidden for a delay. The light chain instead makes its lines at once, whenever
 * the bullet calls back for a new node. Visuals read their bullet through a reference, so it has
 * to outlive them, and what they count against an effect limit they give back in their
 * destructors.
 */
#include "GameLogic/battle/visual/BulletVisuals.h"

#include <list>

#include "BattleCore/combat/bullets/FlyBullet.h"
#include "BattleCore/combat/bullets/LightChainBullet.h"
#include "BattleCore/combat/bullets/RayBullet.h"
#include "BattleCore/combat/bullets/ShootPointBullet.h"
#include "GameBase/battle/BattleCoreUtil.h"
#include "GameBase/scene/EntityTransformBinder.h"
#include "GameBase/services/DResources.h"
#include "GameBase/services/DScriptBehaviour.h"
#include "GameLogic/app/DLogger.h"
#include "GameLogic/app/QorUtil.h"
#include "GameLogic/battle/visual/ShootPointEffectNumCtrl.h"
#include "GameLogic/scene/actor/ActorManager.h"
#include "GameLogic/scene/actor/QorEntityVisualFactory.h"
#include "GameLogic/scene/effect/EffectSys.h"
#include "QorProtoBase/BAsyncOper.h"

namespace TzGame {
namespace {

// Effect objects that a binder keeps on the bullet. They go with it, and so do their pending loads.
template <class Binder>
class BulletVisual : public BattleCore::IEntityVisual, public RefTarget {
 public:
  explicit BulletVisual(const BattleCore::Bullet& bullet) : m_bullet(bullet) {
    m_binder.Create(bullet.transform, BattleCoreUtil::SmoothDeltaTime());
  }

  ~BulletVisual() override {
    // The timer is bound to this object and must not fire once it is gone.
    GameTimerMgr::Instance().DestroyTimer(m_setEffectVisibleTimer);
    for (SceneObject* object : m_listGo) QorUtil::SafeDestroy(object);
  }

  void OnEntityEvent(EntityVisualEvent eventId, const EntityVisualEventParam&) override {
    if (eventId == EntityVisualEvent::BASE_TRANSFROM_INIT_POS) m_binder.SyncInit();
    if (eventId == EntityVisualEvent::BASE_TRANSFROM_CHANGE) m_binder.Sync();
  }

 protected:
  // Before the first load.
  void SetDelayShowTime(BattleCore::FP seconds) {
    // Up to a thousandth of a second counts as no delay: 0 shows the effect as soon as it is
    // loaded, 0.5 hides it until the timer fires.
    constexpr float kShortestDelay = 0.001f;
    m_effectVisible = seconds.AsFloat() <= kShortestDelay;
    if (m_effectVisible) return;
    m_setEffectVisibleTimer = GameTimerMgr::Instance().CreateOnceTimer("Bullet SetVisible", seconds.AsFloat(),
                                                                       Bind<&BulletVisual::SetEffectVisible>(this));
  }

  void LoadEffect(const std::string& path) {
    // An empty path stands for a bullet without this effect.
    if (path.empty()) return;
    DResources::AllocObjectAsync(path, Bind<&BulletVisual::AddBulletGo>(this), nullptr,
                                 BattleCoreUtil::TsToVec(m_bullet.transform.Position()),
                                 BattleCoreUtil::TsToVec(m_bullet.transform.Forward()), &m_oper);
  }

  // Called when the object is already bound and stored but its visibility is not yet set, so a
  // subclass can still fit it out.
  virtual void OnEffectGoCreated(SceneObject& /*object*/) {}

 private:
  void AddBulletGo(SceneObject* object) {
    // Nothing was loaded, so there is nothing to bind.
    if (!object) return;
    m_binder.AddTrans(object->GetTransform());
    m_listGo.emplace_back(object);
    OnEffectGoCreated(*object);
    // An object that arrives after the delay is shown here; one that came earlier stays hidden
    // until SetEffectVisible.
    object->SetActive(m_effectVisible);
  }

  void SetEffectVisible() {
    m_effectVisible = true;
    // Without a caster, what has been loaded so far stays hidden.
    if (!m_bullet.GetCaster()) return;
    for (SceneObject* object : m_listGo) {
      // The object may have been destroyed elsewhere, which leaves an empty reference in the list.
      if (object) object->SetActive(true);
    }
  }

  const BattleCore::Bullet& m_bullet;
  Binder m_binder;
  BAsyncOper m_oper;
  std::vector<Ref<SceneObject>> m_listGo;
  GameTimer m_setEffectVisibleTimer;
  bool m_effectVisible = true;
};

// Up to four effects move with one bullet and share its delay. The three additional ones are
// loaded only if the bullet has a caster.
class FlyBulletVisual final : public BulletVisual<EntityTransformBinder> {
 public:
  explicit FlyBulletVisual(const BattleCore::FlyBullet& bullet) : BulletVisual(bullet) {
    const BattleCore::SkillBulletData& data = bullet.BulletData();
    SetDelayShowTime(data.m_delayShowBullet);
    LoadEffect(data.m_bulletEffect.m_templatePath);
    if (!bullet.GetCaster()) return;
    for (const auto* attached : {&data.m_bulletEffect2, &data.m_bulletEffect3, &data.m_bulletEffect4}) {
      LoadEffect(attached->m_templatePath);
    }
  }
};

class RayBulletVisual final : public BulletVisual<LineRenderTransformBinder> {
 public:
  explicit RayBulletVisual(const BattleCore::RayBullet& bullet) : BulletVisual(bullet) {
    LoadEffect(bullet.BulletData().m_bulletEffect.m_templatePath);
  }
};

class ShootPointBulletVisual final : public BulletVisual<EntityTransformBinder> {
 public:
  explicit ShootPointBulletVisual(const BattleCore::ShootPointBullet& bullet) : BulletVisual(bullet) {
    const BattleCore::SkillEffectInfo& info = bullet.ElemData().m_effectInfo;
    // Looked up before the load starts, since OnEffectGoCreated needs it. Loading from this
    // constructor, not from the base's, lets that override be reached even if the object arrives
    // at once.
    if (info.m_isLocalTrailEffect) m_trailAnchor = ActorManager::Instance().GetActorByEntity(bullet.BindActor());
    SetDelayShowTime(info.m_delayShowTime);
    // Neither loaded nor counted when the actor it is bound to is dead or there is no effect.
    if (!alive(bullet.BindActor()) || info.m_templatePath.empty()) return;
    LoadEffect(info.m_templatePath);
    ShootPointEffectNumCtrl::Instance().AddCnt();
    // Tells the destructor whether there is a count to give back, as the constructor may have
    // returned before adding one.
    m_isCounted = true;
  }

  ~ShootPointBulletVisual() override {
    if (m_isCounted) ShootPointEffectNumCtrl::Instance().FreeCnt();
    // This runs before the base destroys its objects, so the trail lets go of the actor's
    // transform while it still exists. The reference is tested rather than the raw pointer, which
    // would dangle once the object is gone.
    if (m_trailObject) m_localTrailRender->SetAnchorTransform(nullptr);
  }

 private:
  // The trail of what circles an actor goes along with him.
  void OnEffectGoCreated(SceneObject& object) override {
    if (!m_trailAnchor) return;
    m_localTrailRender = DScriptBehaviour::GetLocalTrailRender(&object, /*includeChild=*/true);
    if (!m_localTrailRender) return;
    m_trailObject = object;
    m_localTrailRender->SetAnchorTransform(m_trailAnchor->ModelTrans());
  }

  Ref<GameActor> m_trailAnchor;
  Ref<SceneObject> m_trailObject;
  ILocalTrailRender* m_localTrailRender = nullptr;  // lives as long as that object
  bool m_isCounted = false;
};

// One line for each jump of the chain. They count as hit effects.
class LightChainBulletVisual final : public BattleCore::IEntityVisual, public RefTarget {
 public:
  explicit LightChainBulletVisual(BattleCore::LightChainBullet& bullet) : m_bullet(bullet) {
    // The bullet drives this visual through these two callbacks; entity events are therefore
    // ignored.
    bullet.VisualInter.CreateLightNode = Bind<&LightChainBulletVisual::CreateLightNode>(this);
    bullet.VisualInter.UpdateNodePos = Bind<&LightChainBulletVisual::UpdateNodePos>(this);
  }

  ~LightChainBulletVisual() override {
    // Each node in the list holds exactly one count, because CreateLightNode adds both or neither.
    for (const LightChainNodeVisual& node : m_listNode) {
      QorUtil::SafeDestroy(node.m_go);
      EffectSys::Instance().FreeCnt(EffectNumLimitType::HitEffect);
    }
  }

  void OnEntityEvent(EntityVisualEvent, const EntityVisualEventParam&) override {}

 private:
  struct LightChainNodeVisual {
    uint32_t m_nodeId = 0;
    Ref<SceneObject> m_go;
    LineRenderTransformBinder m_lineRenderBinder;
  };

  void CreateLightNode(uint32_t nodeId, const BattleCore::TSVector& startPos) {
    // At the limit this jump simply has no line; later updates for its id find no node and do
    // nothing.
    if (!EffectSys::Instance().CheckCnt(EffectNumLimitType::HitEffect)) return;
    const std::string& path = m_bullet.ElemData().m_chainData.m_lightingEffect.m_templatePath;
    SceneObject* line = DResources::AllocObject(path, nullptr);
    if (!line) return DLogger::EditorFatal("SkillId[{0}] invalid light chain path: {1}", m_bullet.SkillId(), path);

    LightChainNodeVisual& node = m_listNode.emplace_back();
    node.m_nodeId = nodeId;
    node.m_go = line;
    const Vector3 start = BattleCoreUtil::TsToVec(startPos);
    // Both ends lie at the start, so the line has no length until UpdateNodePos gives it a target.
    node.m_lineRenderBinder.Create(start, start, BattleCoreUtil::SmoothDeltaTime());
    node.m_lineRenderBinder.AddTrans(line->GetTransform());
    // Counted only after the checks that may return early, so a failed load uses up nothing.
    EffectSys::Instance().AddCnt(EffectNumLimitType::HitEffect);
  }

  void UpdateNodePos(uint32_t nodeId, const BattleCore::TSVector& endPos) {
    for (LightChainNodeVisual& node : m_listNode) {
      if (node.m_nodeId == nodeId) node.m_lineRenderBinder.SetTargetDestPos(BattleCoreUtil::TsToVec(endPos));
    }
  }

  const BattleCore::LightChainBullet& m_bullet;
  // In a list the nodes, and the binders inside them, stay where they are as the chain grows.
  std::list<LightChainNodeVisual> m_listNode;
};

}  // namespace

void RegBulletVisuals() {
  using QorEntityVisualFactory::RegVisual;
  using enum BattleCore::EntityTypeDefine;
  // Each tag must go with the bullet class that the visual's constructor takes.
  RegVisual<BattleCore::FlyBullet, FlyBulletVisual>(EntityFlyBullet);
  RegVisual<BattleCore::RayBullet, RayBulletVisual>(EntityRayBullet);
  RegVisual<BattleCore::ShootPointBullet, ShootPointBulletVisual>(EntityShootPointBullet);
  RegVisual<BattleCore::LightChainBullet, LightChainBulletVisual>(EntityLightChainBullet);
}

}  // namespace TzGame
