/*
 * Fills and searches the lists of a player's start parameters. The lookups return a pointer to the
 * entry in the list, so adding to that list may invalidate it, whereas GetFightingBianShenData
 * hands out copies.
 */
#include "BattleCore/kernel/start/PlayerCreateParam.h"

#include "QorProtoBase/Find.h"

namespace BattleCore {

void BianShenEntry::AddSkillId(uint32_t skillId) { AppendOnce(m_allSkillIdList, skillId); }

void PlayerCreateParam::AddZhaoShiData(int32_t zhaoshiID, int32_t level, uint32_t skillID) {
  // Duplicates are kept: if one id is added at level 1 and then at level 3, GetZhaoShiData returns
  // level 1.
  m_allZhaoShiList.push_back({zhaoshiID, level, skillID});
}

void PlayerCreateParam::AddBianShenLearnSkillId(uint32_t skillId) { AppendOnce(m_learnBianShenSkillIdList, skillId); }

void PlayerCreateParam::AddFiveElemLearnSkillId(uint32_t skillId) { AppendOnce(m_activeFiveElemSkillIdList, skillId); }

const ZhaoShiEntry* PlayerCreateParam::GetZhaoShiData(int32_t zhaoshiID) const {
  return FindIn(m_allZhaoShiList, &ZhaoShiEntry::m_id, zhaoshiID);
}

const BianShenEntry* PlayerCreateParam::GetBianShenEntry(int32_t bianShenType) const {
  return FindIn(m_allBianShenList, &BianShenEntry::m_bianShenType, bianShenType);
}

const ShadowSkillEntry* PlayerCreateParam::GetShadowSkillEntry(uint32_t skillId) const {
  return FindIn(ShadowData.SkillList, &ShadowSkillEntry::SkillID, skillId);
}

std::vector<BianShenEntry> PlayerCreateParam::GetFightingBianShenData() const {
  std::vector<BianShenEntry> fighting = m_allBianShenList;
  // The remaining entries keep their order, and m_allBianShenList itself is unchanged.
  std::erase_if(fighting, [](const BianShenEntry& entry) { return !entry.m_isFighting; });
  return fighting;
}

}  // namespace BattleCore
