// Carries the view of a battle entity after it: the battle moves in ticks, the picture in frames.
#pragma once

#include <vector>

#include "Engine/Scene/Transform.h"
#include "GameBase/EngineNames.h"
#include "QorProtoBase/Delegate.h"

namespace BattleCore {
class EntityTransform;
}

namespace TzGame {

class ILineRenderController;

// A view moves at the speed that brings it to its entity in the smoothing time, so it trails and never overshoots.
class IEntityTransformBinder {
 public:
  IEntityTransformBinder() = default;
  IEntityTransformBinder(const IEntityTransformBinder&) = delete;
  IEntityTransformBinder& operator=(const IEntityTransformBinder&) = delete;
  virtual ~IEntityTransformBinder() { StopMoving(); }

  // Adding also puts all views where the entity is.
  virtual void AddTrans(Transform& trans) = 0;
  virtual void RmvTrans(Transform& trans) = 0;
  // Lets go of entity and views; it can be created again.
  virtual void Destroy() = 0;
  // The entity has been placed: jump. It has moved: follow.
  virtual void SyncInit() = 0;
  virtual void Sync() = 0;

 protected:
  void StartMoving();
  void StopMoving();

 private:
  friend class EntityTransformBinderPool;
  // One frame of a move; false when it is over.
  virtual bool UpdateTransformPos() = 0;

  bool m_inPool = false;
};

// Position, rotation and scale of objects.
class EntityTransformBinder final : public IEntityTransformBinder {
 public:
  void Create(const BattleCore::EntityTransform& entityTrans, float smoothSeconds);
  // Called after each move of the views.
  void SetTransPosChgCallBack(const Delegate<void()>& callback) { m_chgCallBack = callback; }
  // Places all views: the position is the world's, the others are the views' own.
  void SetTransformPos(Vector3 position, Quaternion rotation, Vector3 scale);
  // In the space of each view's parent.
  void SetTransformPos(Vector3 localPosition);

  void AddTrans(Transform& trans) override;
  void RmvTrans(Transform& trans) override;
  void Destroy() override;
  void SyncInit() override;
  void Sync() override;

 private:
  bool UpdateTransformPos() override;

  std::vector<Ref<Transform>> m_listTrans;  // the first leads
  const BattleCore::EntityTransform* m_entityTrans = nullptr;
  Delegate<void()> m_chgCallBack;
  float m_smoothDurTime = 0;
  float m_smoothPosSpeed = 0;
  double m_smoothStartTime = 0;  // of the blend of rotation and scale
};

// The two ends of lines: from an entity's source position to its position, or between points that the owner sets.
class LineRenderTransformBinder final : public IEntityTransformBinder {
 public:
  void Create(const BattleCore::EntityTransform& entityTrans, float smoothSeconds);
  void Create(Vector3 sourcePos, Vector3 destPos, float smoothSeconds);
  // These two are for a binder without an entity.
  void SetTargetSourcePos(Vector3 position) { SetTarget(m_source, position); }
  void SetTargetDestPos(Vector3 position) { SetTarget(m_dest, position); }
  // Draws the lines there at once; the next step of a move draws them anew.
  void SetTransformPos(Vector3 sourcePos, Vector3 destPos) const;

  // An object without a line on or below it is ignored.
  void AddTrans(Transform& trans) override;
  void RmvTrans(Transform& trans) override;
  void Destroy() override;
  void SyncInit() override;
  void Sync() override;

 private:
  struct Line {
    Ref<Transform> trans;
    ILineRenderController* controller;
  };
  struct End {
    Vector3 shown;
    Vector3 target;
    float speed = 0;
  };

  bool UpdateTransformPos() override;
  void SetTarget(End& end, Vector3 target);
  void Aim(End& end, Vector3 target);
  void Show() const { SetTransformPos(m_source.shown, m_dest.shown); }

  std::vector<Line> m_listTrans;
  const BattleCore::EntityTransform* m_entityTrans = nullptr;
  End m_source;
  End m_dest;
  float m_smoothDurTime = 0;
  bool m_created = false;
};

// The binders that are on their way, so that views at rest cost nothing.
class EntityTransformBinderPool {
 public:
  // Once a frame, after the battle's step.
  static void Update();
  static size_t MovingCount() { return Moving().size(); }

 private:
  friend class IEntityTransformBinder;
  static std::vector<IEntityTransformBinder*>& Moving();
};

}  // namespace TzGame
