// The curves along which a monster is squashed by a hit, loaded once each.
#pragma once

#include <map>
#include <memory>
#include <string>

#include "GameBase/services/DHitScaleCurveUtil.h"
#include "QorProtoBase/Singleton.h"

namespace TzGame {

class HitScaleCurveMgr : public Singleton<HitScaleCurveMgr> {
 public:
  // Null for a path that does not load; that is not tried again either.
  IHitScaleCurveData* GerHitScaleCurveData(const std::string& path) {
    const auto [entry, isNew] = m_cacheCurveData.try_emplace(path);
    if (isNew) entry->second = DHitScaleCurveUtil::GetHitScaleCurveData(path);
    return entry->second.get();
  }

 private:
  std::map<std::string, std::shared_ptr<IHitScaleCurveData>> m_cacheCurveData;
};

}  // namespace TzGame
