#include "GameLogic/scene/actor/GoDummyPoint.h"

namespace TzGame {

using BattleCore::DummyPoint;

void GoDummyPoint::Refresh(Engine::SceneObject* root) {
  m_root = root;
  m_dummyCacheMap.clear();
}

Engine::Transform* GoDummyPoint::GetDummyPoint(DummyPoint dummy) {
  if (dummy == DummyPoint::DM_NONE || !m_root) return nullptr;
  const auto [entry, isNew] = m_dummyCacheMap.try_emplace(dummy);
  if (isNew) {
    if (const Engine::SceneObject* point = m_root->FindBelow(EnumName(dummy))) entry->second = point->GetTransform();
  }
  return entry->second;
}

Engine::Transform* GoDummyPoint::GetDummyPoint(std::string_view name) {
  return GetDummyPoint(ParseEnum<DummyPoint>(name).value_or(DummyPoint::DM_NONE));
}

}  // namespace TzGame
