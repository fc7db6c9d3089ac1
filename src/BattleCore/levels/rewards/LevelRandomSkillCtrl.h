// Draws the offers of up to three random skills that a player chooses from, and checks his answers.
#pragma once

#include <cstdint>
#include <map>
#include <vector>

#include "BattleCore/kernel/entity/EntityVisualEventParam.h"

namespace BattleCore {

class BattleContext;
struct RandomSkillConfig;

class LevelRandomSkillCtrl {
 public:
  explicit LevelRandomSkillCtrl(BattleContext& context) : m_context(context) {}

  void Init(int32_t chapterID, int32_t difficult);

  // A skill that can't be repeated is never offered to that player again, whether he chooses it or not.
  LevelEventParam GetFirstLevelRandomSkillParam(uint64_t roleId);
  LevelEventParam GetLvUpRandomSkillParam(uint64_t roleId);

  // His oldest offer that is still open; null without one.
  const LevelEventParam* OpenOfferTo(uint64_t roleId) const;
  bool IsOpen(uint64_t roleId, uint32_t gid) const;
  // Whether an open offer of that number holds the skill; if so, the offer is closed.
  bool CheckSkillEvent(uint64_t roleId, uint32_t gid, int32_t skillId);

 private:
  using Library = std::vector<const RandomSkillConfig*>;

  LevelEventParam GetRandomSkillParam(uint64_t roleId, int32_t RandomSkillConfig::* weight);

  BattleContext& m_context;
  uint32_t m_idCnt = 1;
  Library m_baseLibrary;
  std::map<uint64_t, Library> m_playerSkillLibrary;
  std::vector<LevelEventParam> m_openOffers;
};

}  // namespace BattleCore
