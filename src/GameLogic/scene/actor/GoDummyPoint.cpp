/*
 * Searches the tree below the root for a point when it is first asked for and keeps the answer
 * until the next Refresh. Lookups by text go through the enum, so both kinds share one cache.
 */
#include "GameLogic/scene/actor/GoDummyPoint.h"

#include "BattleCore/combat/display/AvatarDefine.h"

namespace TzGame {

using BattleCore::AvatarDefine;
using BattleCore::DummyPoint;

void GoDummyPoint::Refresh(Engine::SceneObject* root) {
  m_root = root;
  m_dummyCacheMap.clear();
}

Engine::Transform* GoDummyPoint::GetDummyPoint(DummyPoint dummy) {
  if (dummy == DummyPoint::DM_NONE || !m_root) return nullptr;
  // The entry starts as null, so a miss is remembered as well: a point that joins the tree later
  // stays null until Refresh.
  const auto [entry, isNew] = m_dummyCacheMap.try_emplace(dummy);
  if (isNew) {
    const std::string_view name = AvatarDefine::GetDummyPointName(dummy);
    const Engine::SceneObject* point = name.empty() ? nullptr : m_root->FindBelow(name);
    if (point) entry->second = point->GetTransform();
  }
  return entry->second;
}

Engine::Transform* GoDummyPoint::GetDummyPoint(std::string_view name) {
  return GetDummyPoint(AvatarDefine::GetDummyPointByName(name));
}

}  // namespace TzGame
