// The role that is logged in, as the server last described it. Every change is announced on IActorLogicEvent.
#pragma once

#include <array>
#include <cstdint>
#include <memory>
#include <string>

#include "GameLogic/app/ShowTip.h"
#include "GameLogic/role/PlayerHeadInfo.h"
#include "GameProto/ResDef/ChapterType.h"
#include "GameProto/ResDef/CurrencyType.h"
#include "GameProto/ResDef/LevelDifficultType.h"
#include "GameProto/ResDef/RoleBodyType.h"
#include "QorProtoBase/Delegate.h"

namespace net {
struct CSActorAttrData;
struct CSActorAttrKvData;
struct CSBagData;
struct CSEquipData;
struct CSFashionData;
struct CSLevelData;
struct CSRoleBaseData;
}  // namespace net

namespace TzGame {

class ActorAttrImpactMgr;
class BianShenData;
class FaBaoData;
class LingQiData;
class PlayerEquipData;
class PlayerFashionData;
class PlayerLongHunData;
class PlayerPetData;
class PlayerWuXueData;
class SpiritData;
class TianGongData;
class WuXingLingData;
struct ChapterInfo;

// A notification shows the player a rise of the fight value; the answer to a login does not.
enum class RoleDataSource { Login, Notification };

// Reached through CurrentRole(); it ends at logout, so hold it by Ref or not at all.
class PlayerData : public RefTarget {
  using CurrencyType = ResDef::CurrencyType;

 public:
  PlayerData();
  ~PlayerData();

  // Identity and growth.
  void UpdateRoleBaseData(const net::CSRoleBaseData& base, RoleDataSource source);
  void UpdataPlayerHeadInfo(const net::CSRoleBaseData& base);
  // Stores the choice and tells the server.
  void SetPlayerHideInfoState(bool isHide);

  uint64_t roleid() const { return m_roleId; }
  uint32_t roleNo() const { return m_roleNo; }
  const std::string& roleName() const { return m_roleName; }
  uint32_t WorldID() const { return m_worldId; }
  uint32_t CreateTime() const { return m_createTime; }
  ResDef::RoleBodyType BodyType() const { return m_bodyType; }
  uint32_t Level() const { return m_level; }
  uint32_t Exp() const { return m_exp; }
  uint32_t FightVal() const { return m_fightVal; }
  const OptionalText& Sign() const { return m_sign; }
  bool IsHideInfo() const { return m_isHideInfo; }
  const PlayerHeadInfo& HeadInfo() const { return m_headInfo; }
  uint32_t LastAddStmaTime() const { return m_lastAddStmaTime; }
  int DailyBuyStmaCount() const { return m_dailyBuyStmaCount; }
  int DailyRoleRenameCount() const { return m_dailyRoleRenameCount; }
  uint32_t FreeReliveCnt() const { return m_freeReliveCnt; }

  bool IsFinGuide = false;

  // Currencies (PlayerDataCurrency.cpp).
  // Takes the balance that the server sent, and raises that currency's events.
  void UpdateCurrency(CurrencyType type, uint32_t balance);
  // What can be spent; extra stamina and spirit crystals read 0 here and have accessors of their own.
  uint32_t GetMoney(CurrencyType type) const;
  uint32_t Stma() const { return Balance(CurrencyType::CURRENCY_STMA); }
  uint32_t Gold() const { return Balance(CurrencyType::CURRENCY_GOLD); }
  uint32_t Diamond() const { return Balance(CurrencyType::CURRENCY_DIAMOND); }
  uint32_t ExtraStma() const { return Balance(CurrencyType::CURRENCY_EXTRA_STMA); }
  uint32_t HunLingJieJing() const { return Balance(CurrencyType::CURRENCY_SPIRIT_CRYSTAL); }
  // With ShowTip::Yes a shortfall offers the way to get more; `onBuySuccess` runs when missing gold has been bought.
  bool CheckCurrencyEnough(CurrencyType type, uint32_t need, ShowTip showTip = ShowTip::No,
                           const Delegate<void()>& onBuySuccess = {}) const;
  // Whether a shortfall offers to buy more.
  static bool IsSoldWhenShort(CurrencyType type);
  // Runs `close` at once, and `confirm` once the player has agreed to a cost in diamonds. `confirm` must carry its
  // own values: bound to a window that `close` ends, it could never run, which is logged.
  static void ShowConfirmUICostDiamond(CurrencyType type, uint32_t cost, const Delegate<void()>& confirm,
                                       const Delegate<void()>& close = {});

  // Attributes (PlayerDataAttributes.cpp).
  void SetAttrData(const net::CSActorAttrData& attrData);
  void UpdateAttrData(const net::CSActorAttrKvData& changes);
  void UpdateShowAttrData(const net::CSActorAttrKvData& changes);
  void InitAttrForEditor();
  const net::CSActorAttrData& AttrData() const;
  // The last value that the server sent for each shown attribute.
  ActorAttrImpactMgr& AttrImpactMgr() const;

  // Bag and equipment.
  void UpdataEquipData(const net::CSEquipData& equipData);
  void UpdateBagItemData(const net::CSBagData& bagData);
  uint32_t GetItemNum(uint32_t itemId) const;
  int GetItemCountByItemId(uint32_t itemId) const;
  PlayerEquipData& EquipData() const;

  // Chapters. What the tables lack reads as 0 or null.
  void UpdataLevelData(const net::CSLevelData& levelData);
  int GetMaxPassStage(ResDef::LevelDifficultType difficult, int chapterId) const;
  int GetCurUnlockChapterID(ResDef::LevelDifficultType difficult, ResDef::ChapterType type) const;
  const ChapterInfo* GetChapterInfo(int chapterId, ResDef::LevelDifficultType difficult) const;
  int GetLeadStudentBootyCount() const;

  // The parts that the growth features fill; they live exactly as long as the role.
  PlayerFashionData& FashionData() const;
  PlayerPetData& PetData() const;
  PlayerLongHunData& LongHunData() const;
  PlayerWuXueData& WuXueData() const;
  TzGame::FaBaoData& FaBaoData() const;
  TzGame::BianShenData& BianShenData() const;
  TzGame::WuXingLingData& WuXingLingData() const;
  TzGame::SpiritData& SpiritData() const;
  TzGame::LingQiData& LingQiData() const;
  TzGame::TianGongData& TianGongData() const;

 private:
  struct Parts;
  static constexpr size_t kCurrencyCount = static_cast<size_t>(CurrencyType::CURRENCY_LINGZHU_CRYSTAL) + 1;

  void UpdateLevel(uint32_t level);
  void UpdateFightVal(uint32_t fightVal, RoleDataSource source);
  uint32_t Balance(CurrencyType type) const;
  void OfferToBuyGold(uint32_t missingGold, const Delegate<void()>& onBuySuccess) const;
  net::CSActorAttrData& MutableAttrData();

  uint64_t m_roleId = 0;
  uint32_t m_roleNo = 0;
  std::string m_roleName;
  uint32_t m_worldId = 0;
  uint32_t m_createTime = 0;
  ResDef::RoleBodyType m_bodyType{};
  uint32_t m_level = 0;
  uint32_t m_exp = 0;
  uint32_t m_fightVal = 0;
  OptionalText m_sign;
  bool m_isHideInfo = false;
  PlayerHeadInfo m_headInfo;
  uint32_t m_lastAddStmaTime = 0;
  int m_dailyBuyStmaCount = 0;
  int m_dailyRoleRenameCount = 0;
  uint32_t m_freeReliveCnt = 0;
  std::array<uint32_t, kCurrencyCount> m_balances{};
  std::unique_ptr<Parts> m_parts;
};

}  // namespace TzGame
