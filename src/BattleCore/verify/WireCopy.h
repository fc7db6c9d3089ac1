// The two directions in which a list of fields is walked, so that each conversion names its fields once.
//
// A list is a function that calls `link(record.Field, param.field)` for every pair; given FromWire it fills the
// battle's side, given ToWire the record.
#pragma once

#include <algorithm>
#include <concepts>
#include <string>
#include <vector>

#include "BattleCore/verify/BattleAttrUtil.h"
#include "QorFixLib/FP.h"
#include "QorProtoBase/List.h"

namespace BattleCore {

struct FromWire {
  template <std::integral Wire, std::integral Value>
  void operator()(Wire wire, Value& value) const {
    value = static_cast<Value>(wire);
  }
  void operator()(int64_t wire, FP& value) const { value = FP::FromRaw(wire); }
  void operator()(const std::string& wire, std::string& value) const { value = wire; }
  void operator()(const net::CSActorBattleAttrData& wire, ActorAttrData& value) const {
    BattleAttrUtil::CSAttrToBattleAttr(wire, value);
  }

  // Appends every element; `fields` links one pair of them.
  template <class Wire, class Value, class Fields>
  void Each(const List<Wire>& wire, std::vector<Value>& values, size_t /*capacity*/, Fields fields) const {
    for (const Wire& element : wire) fields(element, values.emplace_back());
  }
};

struct ToWire {
  template <std::integral Wire, std::integral Value>
  void operator()(Wire& wire, Value value) const {
    wire = static_cast<Wire>(value);
  }
  void operator()(int64_t& wire, FP value) const { wire = value.RawValue(); }
  void operator()(std::string& wire, const std::string& value) const { wire = value; }
  void operator()(net::CSActorBattleAttrData& wire, const ActorAttrData& value) const {
    BattleAttrUtil::BattleAttrToCSAttr(value, wire);
  }

  // What the record has no room for is dropped.
  template <class Wire, class Value, class Fields>
  void Each(List<Wire>& wire, const std::vector<Value>& values, size_t capacity, Fields fields) const {
    wire.clear();
    for (size_t i = 0; i < std::min(values.size(), capacity); ++i) fields(wire.add(), values[i]);
  }
};

}  // namespace BattleCore
