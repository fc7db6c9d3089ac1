// Turns the ids of a look into one table row for each model part, and tells the display which parts have changed.
#pragma once

#include <cstdint>
#include <string>

#include "GameLogic/scene/actor/ModelType.h"
#include "GameProto/ResDef/RoleBodyType.h"

namespace ResDef {
struct ActorEffectConfig;
struct FashionKindEffectConfig;
struct ModelConfig;
struct WeaponClothModelConfig;
struct WeaponConfig;
}  // namespace ResDef

namespace TzGame {

class ActorDisplayCmpt;

// A role's look. Cloth and weapon are equipment ids, mount and wing fashion ids; 0 is none.
struct ActorDisplaySource {
  ResDef::RoleBodyType m_bodyType = ResDef::RoleBodyType::ROLE_BODY_NONE;
  uint32_t m_clothId = 0;
  uint32_t m_weaponID = 0;
  uint32_t m_horseID = 0;
  uint32_t m_wingID = 0;
  uint32_t m_equipSuitStarLv = 0;
  uint32_t m_faBaoIDLeft = 0;
  uint32_t m_faBaoIDRight = 0;
};

class ActorDisplayInfo {
 public:
  explicit ActorDisplayInfo(ActorDisplayCmpt& ownCmpt) : m_ownCmpt(ownCmpt) {}

  void SetPlayerDisplay(const ActorDisplaySource& source);
  // A body without weapon or cloth; mount, wing and treasures stay.
  void SetMonsterDisplay(uint32_t modelID);
  // The same without mount, wing and treasures.
  void SetBianShenDisplay(uint32_t modelID);
  void SetSpiritID(uint32_t spiritID);

  const ActorDisplaySource& Source() const { return m_source; }
  uint32_t BodyResId() const { return m_bodyResId; }
  uint32_t SpiritID() const { return m_spiritID; }
  uint32_t GetFaBaoIDLeft() const { return m_faBaoResIDLeft; }
  uint32_t GetFaBaoIDRight() const { return m_faBaoResIDRight; }
  bool NeedXRayShader() const { return m_spiritID != 0; }
  // The body's height; 0 without one.
  float GetModelCfgHigh() const;
  // The row of the weapon's type; null without a weapon.
  const ResDef::WeaponConfig* WeaponCfg() const;
  // The body's controller, by weapon and mount; empty where the model keeps its own.
  std::string GetAnimatorPath() const;

  // Each is null while the look has no such part.
  const ResDef::ModelConfig* BodyModelConfig = nullptr;
  const ResDef::WeaponClothModelConfig* WeaponModelCfg = nullptr;
  const ResDef::WeaponClothModelConfig* ClothModelCfg = nullptr;
  const ResDef::ModelConfig* HorseModelConfig = nullptr;
  const ResDef::ModelConfig* WingModelCfg = nullptr;
  const ResDef::ActorEffectConfig* EffectCfg = nullptr;
  const ResDef::ModelConfig* FaBaoModelCfgLeft = nullptr;
  const ResDef::ModelConfig* FaBaoModelCfgRight = nullptr;
  const ResDef::FashionKindEffectConfig* ShadowEffectConfig = nullptr;
  // What the name of the rider's controller ends with.
  std::string HorseAnimName;

 private:
  void ResolveBodyAndCloth();
  void SetBody(uint32_t modelId);
  void SetCloth(uint32_t clothId);
  void SetWeapon(uint32_t equipId);
  void SetHorse(uint32_t fashionId);
  void SetWing(uint32_t fashionId);
  void SetSuitEffect(uint32_t starLv);
  void SetFaBao(uint32_t leftId, uint32_t rightId);
  // Stores a new id and marks its part; false for the one that it has.
  bool Change(uint32_t& stored, uint32_t id, ModelType type);

  ActorDisplayCmpt& m_ownCmpt;
  ActorDisplaySource m_source;
  uint32_t m_bodyResId = 0;
  uint32_t m_weaponResId = 0;
  uint32_t m_clothResId = 0;
  uint32_t m_horseResId = 0;
  uint32_t m_wingResID = 0;
  uint32_t m_effectID = 0;
  uint32_t m_faBaoResIDLeft = 0;
  uint32_t m_faBaoResIDRight = 0;
  uint32_t m_spiritID = 0;
};

}  // namespace TzGame
