// The mount, as the server last told it: its growth, which it shares with the wings, and the skills that it has
// learned.
#pragma once

#include "GameLogic/app/BaseLogicSys.h"
#include "GameLogic/common/growth/WornGrowth.h"
#include "GameProto/net/CSHorseSkillData.h"

namespace ResDef {
struct HorseLevelConfig;
}

namespace TzGame {

class HorseSys : public BaseLogicSys<HorseSys>, public WornGrowth {
 public:
  HorseSys();

  bool OnInit() override;
  void OnRoleLogout() override;

  const ResDef::HorseLevelConfig* GetCurHorseLvCfg() const;
  // Without a costume the mount is called as its level says.
  std::string NameIn(uint32_t triedFashionId) const override;

  // What it has learned.
  const List<net::CSHorseSkillEntry>& Skills() const { return m_skills; }
  // By the id that the server has given to a learned skill; 0 for one that is not there.
  uint32_t GetSkillID(uint32_t skillGid) const;
  // Places that are open at this level.
  uint32_t GetCurCanLearnSkillNum() const;
  // It can be raised now.
  static bool CheckSkillCanUp(uint32_t skillId);
  bool CanActiveSkillByGroup(uint32_t activeGroupId) const;
  bool CheckBookCanLearn(uint32_t itemId) const;

 private:
  bool CheckSkillRed() const override;

  List<net::CSHorseSkillEntry> m_skills;
};

}  // namespace TzGame
