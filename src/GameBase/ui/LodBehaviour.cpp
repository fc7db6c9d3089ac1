/*
 * Switches two lists of objects from one shared detail level, and remembers the level last
 * applied.
 */
#include "GameBase/ui/LodBehaviour.h"

#include "Engine/Scene/Fields.h"
#include "Engine/Scene/SceneObject.h"

namespace TzGame {
namespace {

void ShowAll(const std::vector<Ref<SceneObject>>& objects, bool show) {
  for (SceneObject* object : objects) {
    if (object) object->SetActive(show);
  }
}

}  // namespace

void LodBehaviour::OnLodLevelChg() {
  m_currLodLevel = GetLodlevel();
  // InvalLevel is -1 and LowLevel 0, so both hide these objects.
  ShowMediemObjects(m_currLodLevel > EngineLodLevel::LowLevel);
  ShowHighObjects(false);
}

void LodBehaviour::ShowMediemObjects(bool show) { ShowAll(m_mediemObjects, show); }

void LodBehaviour::ShowHighObjects(bool show) { ShowAll(m_highObjects, show); }

void LodBehaviour::ListFields(Fields& fields) {
  fields("m_mediemObjects", m_mediemObjects);
  fields("m_highObjects", m_highObjects);
}

void LodBehaviour::OnEnabled() {
  // Enabling again does the work only if the shared level has changed since it was last applied.
  if (m_currLodLevel != GetLodlevel()) OnLodLevelChg();
}

}  // namespace TzGame
