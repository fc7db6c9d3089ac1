/*
 * Draws skill offers by weight and keeps them open until they are answered. Each player gets his
 * own copy of the chapter's library on his first offer, and it shrinks as unrepeatable skills are
 * drawn. Init must run before the first draw; it discards libraries and open offers and starts the
 * offer numbers at 1 again.
 */
#include "BattleCore/levels/rewards/LevelRandomSkillCtrl.h"

#include <algorithm>

#include "BattleCore/combat/display/SkillConfigMgr.h"
#include "BattleCore/levels/LevelBootyHelper.h"
#include "QorProtoBase/Find.h"

namespace BattleCore {
namespace {

constexpr int32_t kSkillsPerOffer = 3;

}  // namespace

void LevelRandomSkillCtrl::Init(int32_t chapterID, int32_t difficult) {
  const RowGroup<RandomSkillConfig> rows = SkillConfigMgr::Instance().GetRandomSkillCfgList(chapterID, difficult);
  m_idCnt = 1;
  m_baseLibrary.assign(rows.begin(), rows.end());
  m_playerSkillLibrary.clear();
  m_openOffers.clear();
}

LevelEventParam LevelRandomSkillCtrl::GetFirstLevelRandomSkillParam(uint64_t roleId) {
  return GetRandomSkillParam(roleId, &RandomSkillConfig::FirstLevelRandomSkillWeight);
}

LevelEventParam LevelRandomSkillCtrl::GetLvUpRandomSkillParam(uint64_t roleId) {
  return GetRandomSkillParam(roleId, &RandomSkillConfig::LevelUpRandomWeight);
}

LevelEventParam LevelRandomSkillCtrl::GetRandomSkillParam(uint64_t roleId, int32_t RandomSkillConfig::* weight) {
  LevelEventParam offer;
  offer.RoleId = roleId;
  offer.GID = m_idCnt++;

  // A reference, so that what is erased below stays erased for the player's later offers.
  Library& library = m_playerSkillLibrary.try_emplace(roleId, m_baseLibrary).first->second;
  // This copy serves one offer: a repeatable skill leaves it once drawn but stays in the library.
  Library candidates = library;
  for (int32_t pass = 0; pass < kSkillsPerOffer; ++pass) {
    const RandomSkillConfig* drawn =
        LevelBootyHelper::RandomRow(m_context, candidates, [&](const RandomSkillConfig* row) { return row->*weight; });
    // With nothing to draw, the offer stays short or even empty. It is stored all the same, and
    // OpenOfferTo passes over empty ones.
    if (!drawn) continue;
    offer.SkillList.push_back(drawn->RandomSkillLibraryId);
    if (drawn->CanRepeatSelect != 1) std::erase(library, drawn);
    // Several rows may carry the same skill, so they are removed by id to keep it from appearing
    // twice in one offer.
    std::erase_if(candidates, [&](const RandomSkillConfig* row) {
      return row->RandomSkillLibraryId == drawn->RandomSkillLibraryId;
    });
  }
  return m_openOffers.emplace_back(std::move(offer));
}

const LevelEventParam* LevelRandomSkillCtrl::OpenOfferTo(uint64_t roleId) const {
  return FindIf(m_openOffers,
                [&](const LevelEventParam& offer) { return offer.RoleId == roleId && !offer.SkillList.empty(); });
}

bool LevelRandomSkillCtrl::IsOpen(uint64_t roleId, uint32_t gid) const {
  return std::ranges::any_of(m_openOffers,
                             [&](const LevelEventParam& offer) { return offer.RoleId == roleId && offer.GID == gid; });
}

bool LevelRandomSkillCtrl::CheckSkillEvent(uint64_t roleId, uint32_t gid, int32_t skillId) {
  const auto isAnswered = [&](const LevelEventParam& offer) {
    return offer.RoleId == roleId && offer.GID == gid && Contains(offer.SkillList, skillId);
  };
  // A skill that was not in the offer leaves it open. A second answer to a closed offer finds
  // nothing and gives false.
  return std::erase_if(m_openOffers, isAnswered) > 0;
}

}  // namespace BattleCore
