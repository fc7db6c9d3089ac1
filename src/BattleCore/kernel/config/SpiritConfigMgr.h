// The stars, skills and skill effects of the spirits that fight as a player's shadow.
#pragma once

#include "GameProto/BattleCore/SpiritSkillEffectConfig.h"
#include "GameProto/BattleCore/SpiritSkillLvUpConfig.h"
#include "GameProto/BattleCore/SpiritUpStarLvConfig.h"
#include "QorProtoBase/ResDictionary.h"
#include "QorProtoBase/Singleton.h"

namespace BattleCore {

// Three independent tables: stars and skills need an id together with a level, effects only an id.
class SpiritConfigMgr : public Singleton<SpiritConfigMgr> {
 public:
  // The spirit goes into the key first and the star second, as in m_stars. Spirit 5 at star 3 and
  // spirit 3 at star 5 are different rows.
  const SpiritUpStarLvConfig* GetSpiritUpStarLvConfig(uint32_t spiritID, uint32_t starLv) const {
    return m_stars.TryGetValue(ResBinUtil::Make64Key(spiritID, starLv));
  }
  // Every skill level is a row of its own, so an id without its level is not enough to find one.
  const SpiritSkillLvUpConfig* GetSpiritSkillLvUpConfig(uint32_t skillID, uint32_t skillLv) const {
    return m_skills.TryGetValue(ResBinUtil::Make64Key(skillID, skillLv));
  }
  const SpiritSkillEffectConfig* GetSpiritSkillEffectConfig(int32_t effectID) const {
    return m_effects.TryGetValue(effectID);
  }

 private:
  // The column order given here must match the argument order of Make64Key in the getter, or
  // lookups would miss.
  ResDictionary<uint64_t, SpiritUpStarLvConfig> m_stars{
      KeyOfTwo(&SpiritUpStarLvConfig::SpiritID, &SpiritUpStarLvConfig::StarLv)};
  ResDictionary<uint64_t, SpiritSkillLvUpConfig> m_skills{
      KeyOfTwo(&SpiritSkillLvUpConfig::SkillID, &SpiritSkillLvUpConfig::SkillLv)};
  ResDictionary<int32_t, SpiritSkillEffectConfig> m_effects{&SpiritSkillEffectConfig::EffectID};
};

}  // namespace BattleCore
