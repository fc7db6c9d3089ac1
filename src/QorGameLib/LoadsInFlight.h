// The resource paths whose asynchronous loads are running.
#pragma once

#include <algorithm>
#include <string>
#include <vector>

#include "GameBase/GameCoreConfig.h"

namespace TzGame {

class LoadsInFlight {
 public:
  void Add(const std::string& resPath) { m_paths.push_back(resPath); }
  void Remove(const std::string& resPath) { std::erase(m_paths, resPath); }

  int Count() const { return static_cast<int>(m_paths.size()); }
  bool Has(const std::string& resPath) const {
    return std::find(m_paths.begin(), m_paths.end(), resPath) != m_paths.end();
  }
  // One more load than the configured number may run.
  bool IsOverLimit() const { return Count() > GameCoreConfig::ResourceMaxAsyncLoadNum; }

 private:
  std::vector<std::string> m_paths;
};

}  // namespace TzGame
