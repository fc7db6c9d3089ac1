// What the server tells of another player's role. It is filled once, raises no event and leaves the own role alone.
#pragma once

#include "GameLogic/cultivation/wuxue/PlayerWuXueData.h"
#include "GameLogic/pet/fashion/PlayerFashionData.h"
#include "GameLogic/pet/pets/PlayerPetData.h"
#include "GameLogic/role/PlayerEquipData.h"
#include "GameLogic/role/PlayerHeadInfo.h"
#include "GameLogic/role/PlayerLevelData.h"
#include "GameLogic/treasure/fabao/FaBaoData.h"
#include "GameProto/ResDef/RoleBodyType.h"
#include "GameProto/net/CSActorAttrData.h"

namespace net {
struct CSPublicRoleData;
struct CSRoleBaseData;
}  // namespace net

namespace TzGame {

// What the challenge page shows of a role.
struct PlayerShowInfo {
  ResDef::RoleBodyType bodyType{};
  std::string Name;
  uint32_t Fighting = 0;
  uint32_t WorldID = 0;
};

class OtherPlayerData {
 public:
  void ProcessRoleData(const net::CSPublicRoleData& roleData);

  const PlayerEquipData& EquipData() const { return m_equipData; }
  const PlayerFashionData& FashionData() const { return m_fashionData; }
  const PlayerPetData& PetData() const { return m_petData; }
  PlayerPetData& PetData() { return m_petData; }
  PlayerWuXueData& WuXueData() { return m_wuXueData; }
  const PlayerHeadInfo& HeadInfo() const { return m_playerHeadInfo; }

  // 0 for a chapter or a difficulty that the tables lack.
  int GetMaxPassStage(ResDef::LevelDifficultType difficult, int chapterId) const;
  int GetCurUnlockChapterID(ResDef::LevelDifficultType difficult, ResDef::ChapterType type) const;
  // By ActorAttrDataType; 0 for an attribute that is not shown to others.
  double GetAttrVal(int attrId) const;

  uint64_t roleid = 0;
  uint32_t roleNO = 0;
  uint32_t WorldID = 0;
  std::string roleName;
  std::string Sign;
  ResDef::RoleBodyType BodyType{};
  uint32_t CreateTime = 0;
  uint32_t Level = 0;
  uint32_t Exp = 0;
  uint32_t FightVal = 0;
  uint32_t Diamond = 0;
  uint32_t Gold = 0;
  uint32_t Stma = 0;
  uint32_t ExtraStma = 0;
  uint32_t LastAddStmaTime = 0;
  bool HaveXiaKeLing = false;
  uint32_t MenPaiID = 0;
  uint32_t JingjieLevel = 0;
  int32_t PvpDivisionID = 0;
  uint32_t WingFashionID = 0;
  uint32_t FaBaoIDLeft = 0;
  uint32_t FaBaoIDRight = 0;

 private:
  void UpdateRoleBaseData(const net::CSRoleBaseData& base);

  mutable PlayerLevelData m_levelData;  // its look-ups hand out what can be changed
  PlayerEquipData m_equipData;
  PlayerFashionData m_fashionData;
  PlayerPetData m_petData;
  PlayerWuXueData m_wuXueData;
  FaBaoData m_fabaoData;
  net::CSActorAttrData m_attrData;
  PlayerHeadInfo m_playerHeadInfo;
};

}  // namespace TzGame
