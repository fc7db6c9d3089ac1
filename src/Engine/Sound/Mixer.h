// Groups of sounds that share a volume, arranged as a tree by their paths.
#pragma once

#include <memory>
#include <span>
#include <string>
#include <string_view>
#include <vector>

namespace Engine {

struct MixerGroup {
  // Its own volume times that of the groups above it.
  float Gain() const { return volume * (parent ? parent->Gain() : 1); }

  std::string path;
  float volume = 1;
  std::shared_ptr<const MixerGroup> parent;
};

class Mixer {
 public:
  // "Scene/Skill" makes the group "Scene" too.
  explicit Mixer(std::span<const std::string> groupPaths);

  // The group of that path and all groups below it, in order of creation.
  std::vector<std::shared_ptr<MixerGroup>> FindMatchingGroups(std::string_view path) const;

 private:
  std::shared_ptr<MixerGroup> GetOrAdd(std::string_view path);

  std::vector<std::shared_ptr<MixerGroup>> m_groups;
};

}  // namespace Engine
