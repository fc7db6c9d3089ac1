// Finds, in the battle's tables, every asset that a battle may show, so that the host can load it beforehand.
#pragma once

#include <cstdint>
#include <string>
#include <unordered_set>
#include <vector>

namespace BattleCore {

struct PlayerCreateParam;
struct SkillDispData;

// Each list holds an entry once, in the order of first mention.
struct BattleCacheMetaData {
  void AddModelId(uint32_t modelId);
  // These three pass over an empty path and an id below 1.
  void AddTemplatePath(const std::string& path);
  void AddBuff(int32_t buffId);
  void AddSound(int32_t soundId);

  std::vector<std::string> m_templateList;
  std::vector<int32_t> m_soundList;
  std::vector<int32_t> m_buffList;
  std::vector<uint32_t> m_modelIdList;
};

// One collection. It walks each monster and each skill once; what is missing is logged or skipped.
class BattleCacheHelper {
 public:
  explicit BattleCacheHelper(BattleCacheMetaData& metaData) : m_metaData(metaData) {}

  void CollectMonsterMeta(uint32_t mapId);
  void CollectMonster(uint32_t npcId);
  void CollectSkillMeta(uint32_t skillId);
  void CollectPlayerMeta(const PlayerCreateParam& param);
  void CollectPlayerWeaponMeta(uint32_t weaponID);

  // The map's distinct monsters, in order of first appearance; none for a missing map.
  static std::vector<uint32_t> GetMapMonsterList(uint32_t mapId);

 private:
  void CollectSkillDispCache(const SkillDispData& dispData);

  BattleCacheMetaData& m_metaData;
  std::unordered_set<uint32_t> m_mergeSkill;
  std::unordered_set<uint32_t> m_mergeMonsterId;
};

}  // namespace BattleCore
