// Spirit artefacts, spirit roots, magic treasures, talents and TianGong.
// The classes written out here are stand-ins (see app/StandIn.h).
#pragma once

#include <cstdint>

#include "GameLogic/app/StandIn.h"

namespace ResDef {
// Declarations are enough here because the lookups below only pass pointers. Code that reads a
// field needs the full definition.
struct FaBaoBaseConfig;
struct FaBaoSpiritConfig;
struct LingZhuTypeConfig;
struct QiHunConfig;
struct QiYuanConfig;
}  // namespace ResDef

namespace TzGame {

// Both lookups give null for every id, so a caller has to check the result before reading from it.
class FaBaoConfigMgr : public Singleton<FaBaoConfigMgr> {
 public:
  const ResDef::FaBaoBaseConfig* GetFaBaoBaseConfig(uint32_t /*faBaoType*/) { return nullptr; }
  const ResDef::FaBaoSpiritConfig* GetFaBaoHunLingConfig(int /*hunLingId*/) { return nullptr; }
};

class LingQiConfigMgr : public Singleton<LingQiConfigMgr> {
 public:
  // Null for each pair of type and quality, with the same duty for the caller.
  const ResDef::LingZhuTypeConfig* GetLingZhuTypeConfig(uint32_t /*type*/, uint32_t /*quality*/) { return nullptr; }
};

// Neither lookup depends on its id: the answer is null, which callers have to treat as no config.
class TianFuConfigMgr : public Singleton<TianFuConfigMgr> {
 public:
  const ResDef::QiYuanConfig* GetQiYuanConfig(uint32_t /*qiYuanId*/) { return nullptr; }
  const ResDef::QiHunConfig* GetQiHunConfig(uint32_t /*qiHunId*/) { return nullptr; }
};

// Empty types that can be named, held and passed around but carry no state.
class FaBaoData {};
class LingQiData {};
class TianGongData {};

// Passes itself to its base as the template argument and adds nothing to what it inherits.
class LingGenSysMgr : public BaseLogicSys<LingGenSysMgr> {};

// These managers add no state or handlers of their own, so their whole behaviour is that of
// DataCenterModule.
class TianFuNetMgr : public DataCenterModule<TianFuNetMgr> {};
class FaBaoNetMgr : public DataCenterModule<FaBaoNetMgr> {};
class LingGenNetMgr : public DataCenterModule<LingGenNetMgr> {};
class TianGongNetMgr : public DataCenterModule<TianGongNetMgr> {};
class LingQiNetMgr : public DataCenterModule<LingQiNetMgr> {};

// The four controllers differ only in type; what they do comes from their common base.
class TianFuUIController : public StandInUIController {};
class FaBaoUIController : public StandInUIController {};
class TianGongUIController : public StandInUIController {};
class LingQiUIController : public StandInUIController {};

}  // namespace TzGame
