// Pets, transformations, wings and fashion.
// The classes written out here are stand-ins (see app/StandIn.h).
#pragma once

#include <cstdint>
#include <string>

#include "GameLogic/app/StandIn.h"
#include "GameLogic/net/CSMsgDelegate.h"

namespace net {
struct CSFashionData;
struct CSFashionYuanfenData;
struct CSPetEntry;
}  // namespace net

namespace ResDef {
struct PetBaseConfig;
}  // namespace ResDef

namespace TzGame {

class PetConfigMgr : public Singleton<PetConfigMgr> {
 public:
  const ResDef::PetBaseConfig* GetPetBaseConfig(uint32_t /*petId*/) { return nullptr; }
};

class PetNetMgr : public Singleton<PetNetMgr> {
 public:
  void PetDataRes(CSMsgResult, const net::CSPkg*) {}
};

class PlayerPetData {
 public:
  enum class Notify { No, Yes };

  void UpdatePetData(const net::CSPetEntry&, Notify) {}
  void SetFightPetGID(uint32_t /*firstGid*/, uint32_t /*secondGid*/, Notify) {}
  void ClearPetMaps() {}
};

class FashionNetMgr : public Singleton<FashionNetMgr> {
 public:
  void ActiveFashionReq(uint32_t /*fashionId*/) {}
};

class FashionInfo {
 public:
  bool IsActive() const { return false; }
  bool IsWearing() const { return false; }
  bool CanActive() const { return false; }
};

class PlayerFashionData {
 public:
  static constexpr int MaxShowFashionStarCount = 5;

  void UpdateFashionData(const net::CSFashionData&) {}
  void UpdateFashionYuanFen(const net::CSFashionYuanfenData&) {}
  void UpdateCurWearWeaponFashionType(uint32_t /*weaponItemId*/) {}
  const FashionInfo* GetFashionInfoByFashionId(uint32_t /*fashionId*/) const { return nullptr; }
  uint8_t GetFashionYuanFenLv(uint32_t /*yuanFenId*/) const { return 0; }
};

// A row of lit stars over a row of empty ones.
class FashionStarNode {
 public:
  void SetStar(int /*lit*/, int /*slots*/) {}
  void SetScale(float /*scale*/) {}
  void SetCurImage(const std::string& /*litSprite*/) {}
  void SetDefaultImage(const std::string& /*emptySprite*/) {}
  void SetSpacing(float /*spacing*/) {}
};

class BianShenData {};

namespace PetFeature {
inline void ShowFashionYuanFenUI() {}
}  // namespace PetFeature

class WingNetMgr : public DataCenterModule<WingNetMgr> {};
class BianShenNetMgr : public DataCenterModule<BianShenNetMgr> {};

class FashionUIController : public StandInUIController {};
class PetUIController : public StandInUIController {};
class WingUIController : public StandInUIController {};
class BianShenUIController : public StandInUIController {};

}  // namespace TzGame
