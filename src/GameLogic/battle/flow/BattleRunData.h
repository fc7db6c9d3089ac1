// One player in a chapter: his build, and the level, gold and skills that he has gained in it.
#pragma once

#include <cstdint>
#include <vector>

#include "BattleCore/kernel/start/PlayerCreateParam.h"

namespace net {
struct CSActorBattleData;
struct CSBattleLevelPlayData;
struct CSNotifyLevelAttrKvDataEntry;
}  // namespace net

namespace TzGame {

// It is made anew for every stage that the server starts.
class BattleRunData {
 public:
  void InitData(int chapterID, const net::CSActorBattleData& actorBattleData);
  // In a replay nobody is the main player.
  void InitDataForVisit(const net::CSBattleLevelPlayData& csPlayerData);
  // For the guide, which no server knows of: the role with his attributes, weapon, clothes and two ZhaoShi.
  void InitWithPlayerDataForClient();
  void InitChapterRandomSkill(int chapterID);

  // Unless `isInit`, the HUD hears of the main player's new skill.
  void AddSkill(int skillId, bool isInit);
  const std::vector<uint32_t>& GetSkillList() const { return m_skillList; }
  // Any skill that is still on offer, as a decoy; 0 when there is none.
  int GetRandomSkillID() const;

  // Takes the new limits of HP and MP; the other attributes come with the next stage.
  void SetAttrKvData(const net::CSNotifyLevelAttrKvDataEntry& attrKvData);
  void AddDropGold(uint32_t gold) { Gold += gold; }
  void OnLevelResult(int level, uint32_t exp);

  const BattleCore::PlayerCreateParam& GetPlayerParam() const { return m_createParam; }
  const BattleCore::ActorAttrData& GetInitAttr() const { return m_createParam.m_baseAttrData; }
  uint64_t GetRoleID() const { return m_roleID; }

  uint64_t m_roleID = 0;
  int m_worldID = 0;
  uint32_t Gold = 0;
  int m_heroLv = 0;
  uint32_t m_exp = 0;
  int ReliveCnt = 0;
  BattleCore::PlayerCreateParam m_createParam;
  bool m_isMainPlayer = false;

 private:
  std::vector<uint32_t> m_skillList;  // in the order of learning
  std::vector<int> m_randomSkillList;
};

}  // namespace TzGame
