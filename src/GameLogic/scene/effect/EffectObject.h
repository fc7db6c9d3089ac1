// One effect of the scene: a holder that is placed, and below it the instance of a template once that has loaded.
#pragma once

#include "Engine/Scene/SceneObject.h"
#include "GameLogic/app/GameMemPool.h"
#include "GameLogic/scene/effect/EffectOptions.h"
#include "GameLogic/scene/effect/EffectPos.h"
#include "QorProtoBase/BAsyncOper.h"

namespace TzGame {

class ILineRenderController;

// It is reused: keep its id, never a pointer to it.
class EffectObject : public IMemPoolObject {
 public:
  uint64_t EffectId() const { return m_effectId; }
  SceneObject* Holder() const { return m_holder; }
  // Null until it has arrived, and for a template that is missing.
  SceneObject* EffectGo() const { return m_effectGo; }

  void SetEffectPos(const EffectPos& effectPos) { m_followPos = effectPos; }
  void SetDuration(float seconds) { m_options.duration = seconds; }
  // Switches the instance, if it has arrived, without changing what the effect believes of it.
  void SetVisible(bool visible) const;
  // Draws it with the floor, below all actors.
  void SetToGround();

  std::string_view TypeName() const override { return "EffectObject"; }
  void InitFromPool() override;
  void Destroy() override;

 private:
  friend class EffectSys;

  enum class EffectObjectType { WorldPosType, FollowType, ConnectionType, LineRender };
  enum class Life { Alive, Ending, Over };

  // One of these four, once. The instance may arrive inside the call.
  void CreateWorldEffect(const std::string& effectPath, Vector3 pos, Quaternion rotation);
  void CreateFollowEffect(const std::string& effectPath, const EffectPos& effectPos, Quaternion localRot);
  void CreateConnectionEffect(const std::string& effectPath, const EffectPos& head, const EffectPos& tail);
  void CreateLineEffect(const std::string& effectPath, const EffectPos& effectPos, Quaternion localRot,
                        EffectLineOptions line);
  void Load(const std::string& effectPath);
  void SetEffectGo(SceneObject* effectGo);

  void LateUpdate();
  void UpdateLife();
  void UpdatePos() { m_effectType == EffectObjectType::ConnectionType ? UpdateConnectPos() : UpdateFollowPos(); }
  void UpdateFollowPos();
  void UpdateConnectPos();
  void UpdateLineTarget() const;
  void SetEffectActive(bool active);
  void RefreshVisible() const;

  uint64_t m_effectId = 0;
  Ref<SceneObject> m_holder;
  Ref<SceneObject> m_effectGo;
  BAsyncOper m_oper;
  EffectObjectType m_effectType = EffectObjectType::WorldPosType;
  EffectOptions m_options;
  float m_createTime = 0;
  Life m_life = Life::Alive;

  EffectPos m_followPos;  // a connection's head
  EffectPos m_connectTailPos;
  Quaternion m_followLocalRot;
  EffectLineOptions m_line;
  ILineRenderController* m_lineRender = nullptr;  // a component of m_effectGo

  bool m_effectActive = true;  // its source gives a position
  bool m_visible = true;       // its delay is over
  bool m_needSetGround = false;
};

}  // namespace TzGame
