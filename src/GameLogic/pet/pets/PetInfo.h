// One pet of a role. A full list from the server replaces all of them, so windows remember its id.
#pragma once

#include "GameLogic/pet/pets/PetGrade.h"
#include "GameProto/net/CSPetEntry.h"

namespace ResDef {
struct PetBaseConfig;
struct PetComposeConfig;
struct PetFeaturesConfig;
struct PetQualityConfig;
}  // namespace ResDef

namespace TzGame {

class PetInfo {
 public:
  // The current role has it in one of his two fighting slots.
  static bool IsFighting(uint32_t petGid);

  void UpdateInfo(const net::CSPetEntry& entry) { m_entry = entry; }
  // The same pet as it would look at that grade, and not promoted.
  PetInfo AtGrade(const PetGrade& grade) const;
  // The same pet as it would look after its next promotion.
  PetInfo AtPromotionStar(uint32_t starLv, ResDef::ColorQuality quality) const;

  uint32_t PetGID() const { return m_entry.PetGID; }
  uint32_t PetID() const { return m_entry.PetID; }
  ResDef::ColorQuality PetQuality() const { return m_entry.Quality; }
  net::PrefixType PetPrefix() const { return static_cast<net::PrefixType>(m_entry.Prefix); }
  PetGrade Grade() const { return {PetQuality(), PetPrefix()}; }
  bool IsMaxQualityAndPrefix() const { return Grade() == PetGrade::Top(); }
  uint32_t PetLevel() const { return m_entry.Level; }
  uint32_t PetFight() const { return m_entry.Fight; }
  uint32_t PetScore() const { return m_entry.Score; }  // towards the next grade
  // What it is worth as food, besides what its grade provides.
  uint32_t PetTotalScore() const;
  bool IsVaried() const { return m_entry.IsVaried != 0; }
  uint32_t VariedFeatureId() const { return m_entry.VariedTypeID; }
  float GrowValue() const { return m_entry.GrowUpVal; }
  bool IsLocked() const { return m_entry.IsLock == 1; }
  uint32_t PromotionStarLv() const { return m_entry.PromotionStarLv; }  // 0 before the first
  uint32_t PromotionLevel() const { return m_entry.PromotionLevel; }

  bool IsRarePet() const;
  // The costume that a pet of the current role wears, or 0.
  uint32_t GetWearingFationID() const;
  // 0 for a pet of an unknown kind.
  uint32_t ModelID() const;

  // Each is null without such a row.
  const ResDef::PetBaseConfig* GetPetBaseConfig() const;
  const ResDef::PetQualityConfig* GetPetQualityConfig() const;
  const ResDef::PetComposeConfig* GetPetComposeConfig() const;

 private:
  net::CSPetEntry m_entry;
};

}  // namespace TzGame
