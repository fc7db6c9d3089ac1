// An actor's sub-skills, and the private copy of its main skill's display data that they change.
#pragma once

#include <cstdint>
#include <memory>
#include <string>
#include <vector>

namespace BattleCore {

class SkillCaster;
struct SkillDispData;

class SubSkillMgr {
 public:
  explicit SubSkillMgr(SkillCaster& caster);
  ~SubSkillMgr();

  // A path that is not empty replaces the look of the skill's first bullet, or that of its effects.
  void SetMainSkillId(uint32_t mainSkillId, std::string mainBulletPath, std::string mainHitPath);
  // These two change the stack count by one, and take effect with the next ApplyAllSubSkill.
  void AddSubSkillId(uint32_t subSkillId);
  void LoseSubSkill(uint32_t subSkillId);
  void ApplyAllSubSkill();

  // Null for other skills, and while the main skill plays from its own data.
  const SkillDispData* TryGetMainDispData(int32_t dispId) const;

 private:
  struct SubSkillData {
    uint32_t subSkillId;
    int32_t stackNum;
  };

  SkillCaster& m_caster;
  uint32_t m_mainSkillId = 0;
  int32_t m_mainSkillDispId = 0;
  std::string m_mainBulletPath;
  std::string m_mainHitPath;
  std::unique_ptr<SkillDispData> m_mainSkillDisp;
  std::vector<SubSkillData> m_subSkillList;  // in the order in which they were first learned
};

}  // namespace BattleCore
