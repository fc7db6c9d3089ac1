// Parks freed instances of cached templates, inactive under one root, and hands them out again.
#pragma once

#include <list>
#include <unordered_map>

#include "GameBase/BBehaviourSingleton.h"
#include "GameBase/services/IResources.h"

namespace TzGame {

class XGoPoolMgr : public BBehaviourSingleton<XGoPoolMgr> {
 public:
  static constexpr std::string_view kTypeName = "XGoPoolMgr";
  // A parked instance rests so long before it is handed out again.
  static constexpr double PoolWaitReuseTime = 0.2;

  // While paused, nothing is tracked or parked anew; what is parked can still be handed out.
  bool PauseGoPool = false;
  bool LogWhenPoolFull = true;

  // Starts to track a newly made instance, noting the layer and the scale that it gets back at each reuse.
  void AddNewRecycleProperty(SceneObject& instance, const std::string& resPath);
  // Null when no instance of the path is parked and rested.
  SceneObject* AllocCacheGo(const std::string& resPath, const InstanceStart& start);
  // Parks the instance, now or after the delay; a full node destroys it. Freeing a parked one does nothing.
  // False when the instance is not the pool's to keep, and the caller has to destroy it.
  bool Recycle(SceneObject& instance, float delaySeconds);
  // Carries out every pending delayed return now.
  void ClearAllDelayDestroy();

  // Whether no tracked instance of the path is in use.
  bool IsNeedAutoFree(const std::string& resPath);
  bool IsExistInCache(const std::string& resPath) const;
  // Destroys the path's parked instances; none should be in use.
  void FreeGoByResPath(const std::string& resPath);
  // Destroys all parked instances and forgets those in use.
  void FreeAllCacheGo();

  SceneObject* GetRootTrans() const { return m_poolRoot; }
  int TotalPoolObjectCount() const;
  int DelayDestroyCount() const { return static_cast<int>(m_delayDestroyList.size()); }
  int FreedDestroyCount() const { return static_cast<int>(m_freeDelayNode.size()); }

  void OnCreated() override;
  void OnUpdate() override;
  void OnEndOfFrame() override;

 private:
  // A tracked instance. Its id stays known when other code has destroyed it.
  struct GoProperty {
    Ref<SceneObject> go;
    int id = 0;
    std::string resPath;
    int layer = 0;
    Vector3 initScale;
    bool isParked = false;
    double frameTime = 0;
  };
  struct GoPoolNode {
    std::vector<int> m_listGo;
    int m_maxCacheCnt = 0;
    // Tracked instances, parked or in use.
    int m_goRefCnt = 0;
  };
  struct DelayDestroyGo {
    GoProperty m_property;
    double m_destroyTime = 0;
  };

  GoPoolNode& GetOrNewResourceNode(const std::string& resPath);
  void AddGoProperty(const GoProperty& property);
  void RemoveGoProperty(int id);
  void ForgetDestroyedInstances(const std::string& resPath);
  // Forgets all instances of the path and gives the parked ones.
  std::vector<Ref<SceneObject>> Untrack(const std::string& resPath);

  void AddCacheGo(GoProperty property);
  void HandOut(GoProperty property, const InstanceStart& start);
  bool IsResting(const GoProperty& property) const;

  void DelayDestroy(const GoProperty& property, float delaySeconds);
  void CancelDelayed(int id);
  void ReturnFirstDelayed();

  std::unordered_map<std::string, GoPoolNode> m_cacheGo;
  std::unordered_map<int, GoProperty> m_goProperty;
  // Ascending by due time. Records that are done wait in the second list for their reuse.
  std::list<DelayDestroyGo> m_delayDestroyList;
  std::list<DelayDestroyGo> m_freeDelayNode;
  Ref<SceneObject> m_poolRoot;
  // Game time at the end of the last frame.
  double m_frameTime = 0;
};

}  // namespace TzGame
