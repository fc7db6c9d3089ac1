// The tunable numbers, for client and server alike. The enumeration of a number's name says in which table it stands;
// one without a row is reported as missing and reads as 0.
//
//   Param(FuncIdDef::OpenGateDelayTime)
//   IntParam(PvpFuncID::PvpHisBattleDataMaxCnt)   cut towards zero
#pragma once

#include <cstdint>

#include "QorProtoBase/Numbers.h"

namespace ResDef {
enum class BianShenFuncID : int32_t;
enum class CustomBossFuncID : int32_t;
enum class FuncIdDef : int32_t;
enum class HellFuncIdDef : int32_t;
enum class LingQiFuncParam : int32_t;
enum class MiJingFuncID : int32_t;
enum class PvpFuncID : int32_t;
enum class SpiritFuncID : int32_t;
enum class WuXingDungeonFuncID : int32_t;
enum class XianYuanParam : int32_t;
}  // namespace ResDef

float Param(ResDef::BianShenFuncID id);
float Param(ResDef::CustomBossFuncID id);
float Param(ResDef::FuncIdDef id);
float Param(ResDef::HellFuncIdDef id);
float Param(ResDef::LingQiFuncParam id);
float Param(ResDef::MiJingFuncID id);
float Param(ResDef::PvpFuncID id);
float Param(ResDef::SpiritFuncID id);
float Param(ResDef::WuXingDungeonFuncID id);
float Param(ResDef::XianYuanParam id);

int IntParam(auto id) { return Saturate<int>(Param(id)); }
