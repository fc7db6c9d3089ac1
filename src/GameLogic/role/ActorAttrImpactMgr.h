// Adds up the attribute bonuses of a feature, folds percentages into them and rates them as a fight score.
#pragma once

#include <cstdint>
#include <span>
#include <vector>

#include "GameProto/ResDef/ActorAttrAddType.h"
#include "GameProto/ResDef/ActorAttrDataType.h"

namespace ResDef {
struct ResAttrImpactData;
}

namespace TzGame {

struct ActorAttrImpactData {
  ResDef::ActorAttrDataType m_dataType{};
  ResDef::ActorAttrAddType m_addType{};
  float m_value = 0;  // a percentage is a fraction: 0.1 adds a tenth

  void Init() { m_value = 0; }
  bool operator==(const ActorAttrImpactData&) const = default;
};

class ActorAttrImpactMgr {
 public:
  // One entry for each attribute and way of adding, in order of first arrival.
  const std::vector<ActorAttrImpactData>& listEffect() const { return m_listEffect; }
  // The first entry of that attribute, or null; valid until the next change.
  ActorAttrImpactData* GetOneTypeData(ResDef::ActorAttrDataType type);

  void AddAttrImpact(ResDef::ActorAttrDataType dataType, ResDef::ActorAttrAddType addType, float value);
  // Rows without an attribute or with a value next to 0 are unused places, and skipped.
  void AddAttrImpact(const ResDef::ResAttrImpactData& row, float ratio = 1);
  void AddAttrImpact(std::span<const ResDef::ResAttrImpactData> rows, float ratio = 1);
  void MergeAttrImpact(const ActorAttrImpactData& impact);
  void Merge(const ActorAttrImpactMgr& other);
  void ClearImpact() { m_listEffect.clear(); }

  // Folds each percentage into the absolute entry of its attribute; those without one move to the end.
  void CalculateAttr();
  uint32_t GetFightScore() const;

 private:
  std::vector<ActorAttrImpactData> m_listEffect;
};

}  // namespace TzGame
