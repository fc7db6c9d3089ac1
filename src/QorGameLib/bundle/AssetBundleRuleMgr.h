// The registry of the rules by which assets are grouped into bundles.
#pragma once

#include <memory>
#include <vector>

#include "QorProtoBase/Singleton.h"

namespace TzGame {

class AssetBundleRule {
 public:
  virtual ~AssetBundleRule() = default;
};

class AssetBundleRuleMgr : public Singleton<AssetBundleRuleMgr> {
 public:
  void Reset() { m_listRule.clear(); }
  void AddBundleRule(std::unique_ptr<AssetBundleRule> rule) { m_listRule.push_back(std::move(rule)); }
  const std::vector<std::unique_ptr<AssetBundleRule>>& Rules() const { return m_listRule; }

 private:
  std::vector<std::unique_ptr<AssetBundleRule>> m_listRule;
};

}  // namespace TzGame
