// The tuning values of a config manager, by the members of the table's enumeration; an absent one reads as 0.
#pragma once

#include "QorFixLib/FP.h"
#include "QorProtoBase/ResParams.h"

namespace BattleCore {

class ParamTable {
 public:
  FP GetFloatParam(auto paramID) const { return m_values.Get(paramID); }
  // Rounds down, unlike the client's: -0.5 gives -1.
  int32_t GetIntParam(auto paramID) const { return GetFloatParam(paramID).AsInt(); }

 protected:
  template <class Row, class Id>
  ParamTable(Id Row::* id, FP Row::* value) : m_values(id, value) {}

 private:
  ResParams<FP> m_values;
};

}  // namespace BattleCore
