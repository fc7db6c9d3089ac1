// The spirit artefacts (LingQi): their TianGong types, and the parameters of rage by LingQiFuncParam.
#pragma once

#include "BattleCore/kernel/config/ParamTable.h"
#include "GameProto/BattleCore/LingQiParamConfig.h"
#include "GameProto/BattleCore/LingQiTypeConfig.h"
#include "GameProto/ResDef/LingQiFuncParam.h"
#include "QorProtoBase/ResDictionary.h"
#include "QorProtoBase/Singleton.h"

namespace BattleCore {

using ResDef::LingQiFuncParam;

class LingQiConfigMgr : public Singleton<LingQiConfigMgr>, public ParamTable {
 public:
  LingQiConfigMgr() : ParamTable(&LingQiParamConfig::FuncID, &LingQiParamConfig::FuncVal) {}

  std::span<const LingQiTypeConfig> GetTianGongTypeAllConfig() const { return m_types.RawList(); }

 private:
  // The key only serves to refuse a table in which a type stands twice.
  ResDictionary<uint32_t, LingQiTypeConfig> m_types{&LingQiTypeConfig::LingQiType};
};

}  // namespace BattleCore
