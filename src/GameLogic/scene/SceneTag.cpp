/*
 * Hangs tags below shared canvas roots and moves them to scene points. PlaceOver works out a point
 * above an actor and leaves the conversion to UI space to PlaceAt.
 */
#include "GameLogic/scene/SceneTag.h"

#include <map>

#include "GameBase/services/DResources.h"
#include "GameLogic/scene/actor/ActorDisplayCmpt.h"
#include "GameLogic/scene/actor/GameActor.h"
#include "GameLogic/ui/UISys.h"

namespace TzGame {
namespace {

// The map is never freed, so its references are not torn down at program exit. An entry that is
// still null, as after a failed allocation, is tried again on the next call.
SceneObject* SharedRoot(const std::string& path) {
  static auto& roots = *new std::map<std::string, Ref<SceneObject>>;
  Ref<SceneObject>& root = roots[path];
  if (!root) root = DResources::AllocObject(path, UISys::Mgr().CanvasObject());
  return root;
}

}  // namespace

void SceneTag::Create(const std::string& rootPath, const std::string& tagPath) {
  Destroy();
  if (SceneObject* root = SharedRoot(rootPath)) m_node = ObjectHandle(DResources::AllocObject(tagPath, root));
}

// Emptying the handle lets a second call, such as the destructor's, find nothing to do.
void SceneTag::Destroy() {
  if (m_node) DResources::DestroyObject(m_node.object());
  m_node = {};
}

void SceneTag::PlaceAt(Vector3 scenePoint) const {
  if (m_node) m_node->GetTransform().SetPosition(UISys::ConvertToUISpace(scenePoint));
}

void SceneTag::PlaceOver(const GameActor& actor) const {
  // Actors lean back from the camera, so their height shows as depth.
  const float scale = actor.ModelTrans() ? actor.ModelTrans()->LocalScale().y : 1;
  // A bar height of 2 at a scale of 1.5 moves the point 3 units forward; without a model transform
  // the scale counts as 1.
  PlaceAt(actor.Position() + Vector3::Forward() * (actor.Display().GetHpBarHeight() * scale));
}

}  // namespace TzGame
