/*
 * Keeps mixer groups in a flat list, each linked to the group above it in its path.
 */
#include "Engine/Sound/Mixer.h"

namespace Engine {

Mixer::Mixer(std::span<const std::string> groupPaths) {
  for (const std::string& path : groupPaths) GetOrAdd(path);
}

std::vector<std::shared_ptr<MixerGroup>> Mixer::FindMatchingGroups(std::string_view path) const {
  // With the slash added, "Scene" matches "Scene/Skill" but not "Scenery".
  const std::string below = std::string(path) + "/";
  std::vector<std::shared_ptr<MixerGroup>> matching;
  for (const auto& group : m_groups) {
    if (group->path == path || group->path.starts_with(below)) matching.push_back(group);
  }
  return matching;
}

std::shared_ptr<MixerGroup> Mixer::GetOrAdd(std::string_view path) {
  for (const auto& group : m_groups) {
    if (group->path == path) return group;
  }
  auto group = std::make_shared<MixerGroup>();
  group->path = path;
  // The parent is found or made before this group is added, so it stands earlier in the list.
  if (const size_t slash = path.rfind('/'); slash != path.npos) group->parent = GetOrAdd(path.substr(0, slash));
  return m_groups.emplace_back(group);
}

}  // namespace Engine
