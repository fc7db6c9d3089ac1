// A sum of attribute bonuses, and the fight value that it is worth.
#pragma once

#include <map>
#include <span>

#include "GameProto/ResDef/ActorAttrAddType.h"
#include "GameProto/ResDef/ActorAttrDataType.h"
#include "GameProto/ResDef/ResAttrImpactData.h"
#include "GameProto/ResDef/ResZhaoShiAttrImpactData.h"
#include "GameProto/net/CSActorAttrData.h"
#include "GameProto/net/CSActorAttrKvData.h"

namespace StandIn {

class Attributes {
 public:
  void Add(ResDef::ActorAttrDataType type, float value,
           ResDef::ActorAttrAddType addType = ResDef::ActorAttrAddType::ABSOLUTE_VAL);
  void Add(const ResDef::ResAttrImpactData& bonus, float times = 1);
  // attributes.Add(row.AttrList);
  void Add(std::span<const ResDef::ResAttrImpactData> bonuses, float times = 1);
  // One that names a move counts for that move alone.
  void Add(const ResDef::ResZhaoShiAttrImpactData& bonus);
  void Add(const Attributes& other);

  // The absolute bonuses, times one plus the summed percentages, times each multiplying one.
  float Value(ResDef::ActorAttrDataType type) const;
  // By the weights of AttrDataConfig.
  uint32_t FightValue() const;

  net::CSActorAttrData AsRecord() const;
  net::CSActorAttrKvData AsPairs() const;

 private:
  struct Sum {
    float absolute = 0;
    float percentage = 0;
    float factor = 1;
  };

  std::map<ResDef::ActorAttrDataType, Sum> m_sums;
  // By move and attribute.
  std::map<std::pair<int32_t, int32_t>, float> m_ofMoves;
};

}  // namespace StandIn
