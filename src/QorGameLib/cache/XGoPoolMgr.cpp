/*
 * Tracks instances by id and keeps a node for each resource path, with the ids of the parked ones
 * and a count of the tracked ones. An instance enters when it is registered, is parked at once or
 * through a list of delayed returns, and stays tracked while it goes in and out of use. The frame
 * callbacks carry out due returns and advance the time stamp by which resting is measured. The
 * resource cache supplies each node's limit and asks here whether a template is still in use
 * before it drops it.
 */
#include "QorGameLib/cache/XGoPoolMgr.h"

#include <algorithm>

#include "Engine/Frame/Clock.h"
#include "Engine/Frame/DelayedCalls.h"
#include "Engine/Scene/Reusable.h"
#include "Engine/Scene/SceneObject.h"
#include "Engine/Ui/Button.h"
#include "Engine/Ui/EventTrigger.h"
#include "QorGameLib/cache/XResCacheMgr.h"
#include "QorProtoBase/BLogger.h"

// Activating, deactivating and destroying an instance runs its components' code, which may come back to the pool.
// So every operation settles the books first and touches the instance last.
namespace TzGame {
namespace {

constexpr float kShortestDelaySeconds = 0.001f;

// Fast, but it changes the order: removing index 0 of 7, 8, 9 leaves 9, 8. A loop that calls this
// must look at the same index again.
void RemoveBySwap(std::vector<int>& ids, size_t index) {
  ids[index] = ids.back();
  ids.pop_back();
}

// Its next owner must not be heard by the last one.
void StripListeners(const SceneObject& instance) {
  if (Button* button = instance.Get<Button>()) button->onClick.Clear();
  if (EventTrigger* trigger = instance.Get<EventTrigger>()) trigger->Clear();
}

// Delayed calls run even on an object that is switched off, and would reach into the pool or the next use.
void EndLastUse(const SceneObject& instance) {
  // The instance is already switched off by now, so inactive objects have to be searched as well.
  for (Component* component : instance.GetAllBelow<Component>(Search::IncludeInactive)) {
    DelayedCalls::CancelAll(*component);
    if (auto* reusable = dynamic_cast<Reusable*>(component)) reusable->OnReturnedToPool(instance);
  }
}

}  // namespace

void XGoPoolMgr::AddNewRecycleProperty(SceneObject& instance, const std::string& resPath) {
  if (PauseGoPool) return;
  AddGoProperty({.go = instance,
                 .id = instance.InstanceId(),
                 .resPath = resPath,
                 .layer = instance.Layer(),
                 .initScale = instance.GetTransform().LocalScale()});
}

SceneObject* XGoPoolMgr::AllocCacheGo(const std::string& resPath, const InstanceStart& start) {
  const auto node = m_cacheGo.find(resPath);
  if (node == m_cacheGo.end()) return nullptr;
  // Reuse counts as a use of the template.
  XResCacheMgr::Instance().GetCacheData(resPath);

  std::vector<int>& parked = node->second.m_listGo;
  for (size_t i = 0; i < parked.size();) {
    const GoProperty& property = m_goProperty.at(parked[i]);
    // A copy, because handing out erases the property while the pool is paused, and the instance
    // is still needed for the result.
    const Ref<SceneObject> instance = property.go;
    if (instance && IsResting(property)) {
      ++i;
      continue;
    }
    // The id leaves the list before the instance is activated, so code run by the activation can
    // ask for another one without getting this one.
    RemoveBySwap(parked, i);
    if (instance) {
      HandOut(property, start);
      return instance;
    }
    RemoveGoProperty(property.id);
  }
  return nullptr;
}

bool XGoPoolMgr::Recycle(SceneObject& instance, float delaySeconds) {
  const auto tracked = m_goProperty.find(instance.InstanceId());
  if (tracked == m_goProperty.end()) return false;
  const GoProperty& property = tracked->second;
  if (property.isParked) return true;
  if (PauseGoPool || !XResCacheMgr::Instance().IsResourceCached(property.resPath)) {
    // A pending return holds its own copy of the property, so it could still park the instance
    // after the caller was told to destroy it.
    CancelDelayed(property.id);
    RemoveGoProperty(property.id);
    return false;
  }
  if (delaySeconds > kShortestDelaySeconds) {
    // One instance may have several returns pending; the earliest one that parks it cancels the
    // others.
    DelayDestroy(property, delaySeconds);
  } else {
    AddCacheGo(property);
  }
  return true;
}

// The list is read anew at each step, since a return may run code that adds or cancels others.
void XGoPoolMgr::ClearAllDelayDestroy() {
  while (!m_delayDestroyList.empty()) ReturnFirstDelayed();
  m_freeDelayNode.clear();
}

bool XGoPoolMgr::IsNeedAutoFree(const std::string& resPath) {
  const auto node = m_cacheGo.find(resPath);
  if (node == m_cacheGo.end()) return true;
  ForgetDestroyedInstances(resPath);
  // With three tracked and two parked the answer is false, until the third is parked or found
  // destroyed.
  return node->second.m_goRefCnt == static_cast<int>(node->second.m_listGo.size());
}

bool XGoPoolMgr::IsExistInCache(const std::string& resPath) const {
  const auto node = m_cacheGo.find(resPath);
  return node != m_cacheGo.end() && node->second.m_goRefCnt > 0;
}

void XGoPoolMgr::FreeGoByResPath(const std::string& resPath) {
  BLogger::Assert(IsNeedAutoFree(resPath));
  if (m_cacheGo.erase(resPath) == 0) return;
  for (const Ref<SceneObject>& instance : Untrack(resPath)) SceneObject::Destroy(instance.Get());
}

void XGoPoolMgr::FreeAllCacheGo() {
  m_cacheGo.clear();
  // The map is moved into a temporary that lives as long as the loop, so code run by a destroy can
  // use the pool without disturbing the iteration.
  for (const auto& [id, property] : std::exchange(m_goProperty, {})) {
    if (property.isParked) SceneObject::Destroy(property.go.Get());
  }
}

int XGoPoolMgr::TotalPoolObjectCount() const {
  size_t count = 0;
  for (const auto& [resPath, node] : m_cacheGo) count += node.m_listGo.size();
  return static_cast<int>(count);
}

void XGoPoolMgr::OnCreated() {
  m_poolRoot = SceneObject::Create("_ZEPH_GO_POOL_ROOT");
  m_poolRoot->KeepAcrossScenes();
  m_frameTime = Clock::Now();
}

// Due times ascend, so the loop can stop at the first record that is not due yet.
void XGoPoolMgr::OnUpdate() {
  while (!m_delayDestroyList.empty() && Clock::Now() >= m_delayDestroyList.front().m_destroyTime) ReturnFirstDelayed();
}

// Instances parked between two frame ends share one stamp, and therefore cannot be handed out
// before the next frame end.
void XGoPoolMgr::OnEndOfFrame() { m_frameTime = Clock::Now(); }

XGoPoolMgr::GoPoolNode& XGoPoolMgr::GetOrNewResourceNode(const std::string& resPath) {
  const auto [node, isNew] = m_cacheGo.try_emplace(resPath);
  // The limit is read once, when the node is made. Rules registered later do not change it while
  // the node exists.
  if (isNew) node->second.m_maxCacheCnt = XResCacheMgr::Instance().GetMaxGoPoolCnt(resPath);
  return node->second;
}

void XGoPoolMgr::AddGoProperty(const GoProperty& property) {
  // The count rises for a new id. Storing a known one again, as parking does, replaces its
  // property and leaves the count alone.
  if (m_goProperty.insert_or_assign(property.id, property).second) ++GetOrNewResourceNode(property.resPath).m_goRefCnt;
}

void XGoPoolMgr::RemoveGoProperty(int id) {
  // An id that is not tracked changes nothing. The node has to exist for as long as a property
  // names its path, or the lookup throws.
  if (const auto tracked = m_goProperty.extract(id)) --m_cacheGo.at(tracked.mapped().resPath).m_goRefCnt;
}

// Instances that went with their parent or their scene would otherwise keep their template cached for ever.
void XGoPoolMgr::ForgetDestroyedInstances(const std::string& resPath) {
  const size_t forgotten = std::erase_if(m_goProperty, [&](const auto& tracked) {
    const GoProperty& property = tracked.second;
    // A destroyed instance that is still parked keeps its property, because its id is in the
    // node's list and AllocCacheGo looks that id up. It is dropped there.
    return !property.go && !property.isParked && property.resPath == resPath;
  });
  m_cacheGo.at(resPath).m_goRefCnt -= static_cast<int>(forgotten);
}

std::vector<Ref<SceneObject>> XGoPoolMgr::Untrack(const std::string& resPath) {
  std::vector<Ref<SceneObject>> parked;
  std::erase_if(m_goProperty, [&](const auto& tracked) {
    const GoProperty& property = tracked.second;
    if (property.resPath != resPath) return false;
    if (property.isParked) parked.push_back(property.go);
    return true;
  });
  return parked;
}

// Takes a copy, since the stored property may be erased or overwritten while this runs.
void XGoPoolMgr::AddCacheGo(GoProperty property) {
  CancelDelayed(property.id);
  const Ref<SceneObject> instance = property.go;
  GoPoolNode& node = GetOrNewResourceNode(property.resPath);
  // A limit of 0, which paths without a rule get, makes the node full from the start, so their
  // instances are destroyed.
  const bool isFull = static_cast<int>(node.m_listGo.size()) >= node.m_maxCacheCnt;
  if (isFull || !m_poolRoot) {
    if (isFull && LogWhenPoolFull) {
      BLogger::Info("cache is full, ResPath[{0}] Max cache count:{1}", property.resPath, node.m_maxCacheCnt);
    }
    RemoveGoProperty(property.id);
    return SceneObject::Destroy(instance.Get());
  }

  property.isParked = true;
  property.frameTime = m_frameTime;
  node.m_listGo.push_back(property.id);
  AddGoProperty(property);
  StripListeners(*instance);
  instance->SetActive(false);
  // Switching the instance off may run code that destroys it, and so may ending its use; hence the
  // new test before each further step.
  if (instance) EndLastUse(*instance);
  if (instance) instance->SetParent(m_poolRoot, Keep::Local);
}

void XGoPoolMgr::HandOut(GoProperty property, const InstanceStart& start) {
  m_goProperty.at(property.id).isParked = false;
  // The instance then leaves the pool for good: a later Recycle finds it untracked and returns
  // false.
  if (PauseGoPool) RemoveGoProperty(property.id);

  SceneObject& instance = *property.go;
  Transform& transform = instance.GetTransform();
  instance.SetParent(nullptr, Keep::World);
  // Restored while there is no parent, when local and world scale are the same. The new parent is
  // then set with world values kept, so its own scale does not alter the size.
  transform.SetLocalScale(property.initScale);
  instance.SetParent(start.parent, Keep::World);
  instance.SetLayer(property.layer);
  // These values are relative to the new parent, so they have to follow the change of parent.
  if (start.placement) {
    transform.SetLocalPosition(start.placement->position);
    transform.SetLocalRotation(start.placement->rotation);
  }
  // Comes last, so that code run by the activation finds parent, layer and placement settled.
  instance.SetActive(start.activation == Activation::Active);
}

bool XGoPoolMgr::IsResting(const GoProperty& property) const {
  // An instance parked with stamp 10.0 rests until a frame has ended later than 10.2.
  return m_frameTime <= property.frameTime + PoolWaitReuseTime;
}

void XGoPoolMgr::DelayDestroy(const GoProperty& property, float delaySeconds) {
  if (m_freeDelayNode.empty()) m_freeDelayNode.emplace_back();
  const auto record = std::prev(m_freeDelayNode.end());
  *record = {property, Clock::Now() + delaySeconds};
  // Finds the first record due at the same time or later. With records due at 3 and 5, a new one
  // for 4 goes between them.
  const auto later = std::find_if(m_delayDestroyList.begin(), m_delayDestroyList.end(),
                                  [&](const auto& pending) { return pending.m_destroyTime >= record->m_destroyTime; });
  m_delayDestroyList.splice(later, m_freeDelayNode, record);
}

// A return that stayed pending would take the instance away from its next owner.
void XGoPoolMgr::CancelDelayed(int id) {
  for (auto next = m_delayDestroyList.begin(); next != m_delayDestroyList.end();) {
    // Steps on before the splice, which moves the record into the other list, where its successor
    // is a different one.
    const auto record = next++;
    if (record->m_property.id == id) m_freeDelayNode.splice(m_freeDelayNode.end(), m_delayDestroyList, record);
  }
}

void XGoPoolMgr::ReturnFirstDelayed() {
  // Copied first, because the freed record can be overwritten by a new delayed return while this
  // one is being carried out.
  const GoProperty property = m_delayDestroyList.front().m_property;
  m_freeDelayNode.splice(m_freeDelayNode.end(), m_delayDestroyList, m_delayDestroyList.begin());
  if (property.go) return AddCacheGo(property);
  BLogger::Warning("delay destroy object is already freed: {0}", property.resPath);
  RemoveGoProperty(property.id);
}

}  // namespace TzGame
