// A player's role in a battle, made from the creation data's m_playerParam.
#pragma once

#include <vector>

#include "BattleCore/combat/actors/RoleLoadout.h"
#include "BattleCore/kernel/actor/ActorEntity.h"

namespace BattleCore {

class PetEntity;
class ShadowPlayerEntity;
class SummonPetEntity;

// A skill that is learned for good is recorded in the actor's data, from where the host takes it to the next stage.
enum class SkillLearning { ForGood, ForNow };

class PlayerEntity final : public ActorEntity {
 public:
  using ActorEntity::ActorEntity;

  EntityTypeDefine GetTypeId() const override { return EntityTypeDefine::EntityHero; }
  ActorEntityType ActorType() const override { return ActorEntityType::eGamePlayer; }
  uint32_t GetSkillByIdx(uint32_t) const override { return m_mainSkill.id; }
  uint32_t GetAITaskID() const override;
  int32_t GetWeaponType() const override { return m_weaponType; }

  const PlayerCreateParam& Role() const { return *CreateData.m_playerParam; }

  // All take ids of the random-skill library. A skill for pets goes to his pets instead.
  void LearnSkill(uint32_t skillID);
  void LearnBianShenSkill(uint32_t librarySkillId, SkillLearning learning);
  void LearnFiveElemSkill(uint32_t librarySkillId);
  // Hands the pets their share of the skills chosen in earlier stages; for when they have all been linked to him.
  void RefreshPetSkill();

  void ChangeMainSkill(MainSkill skill);
  // Back to the weapon's.
  void RecoveryMainSkill() { ChangeMainSkill(m_weaponSkill); }

  // For the companions' SetOwnerEntity. They stay listed when they are dead or destroyed.
  void AddPetEntity(PetEntity& pet) { m_petList.push_back(&pet); }
  void AddShadowPlayerEntity(ShadowPlayerEntity& shadow) { m_shadowPlayerList.push_back(&shadow); }
  void AddSummonPetEntity(SummonPetEntity& summon) { m_summonPetList.push_back(&summon); }
  const std::vector<ShadowPlayerEntity*>& ShadowPlayers() const { return m_shadowPlayerList; }
  const std::vector<SummonPetEntity*>& SummonPets() const { return m_summonPetList; }

 private:
  bool OnCreate(const ActorEntityCreateData& createData) override;
  bool OnInitActorAttr() override;
  bool OnEnterMap() override;
  void AfterCreated() override;

  void RestoreRunningState();
  void SetBianShenBondData();
  void SetBianShenData();
  void SetLongHunSkillData();
  void AddGameplayCmpts();
  void SetMoveAgentParam();

  void ProcessLearnSkill();
  void ProcessHorseSkill();
  void ProcessBianShenSkill();
  void CheckBianShenSkillCanLearn(uint32_t skillID, bool isFighting);
  void TeachPets(uint32_t librarySkillId);
  void ApplyPetSubSkills();

  MainSkill m_mainSkill;
  MainSkill m_weaponSkill;
  int32_t m_weaponType = 0;
  std::vector<PetEntity*> m_petList;
  std::vector<ShadowPlayerEntity*> m_shadowPlayerList;
  std::vector<SummonPetEntity*> m_summonPetList;
};

}  // namespace BattleCore
