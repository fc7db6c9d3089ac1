/*
 * Makes the actor for a battle entity and gives it its look and components. OnCreate checks the
 * creation data and resolves the look; when it returns false, ActorManager destroys the actor
 * again. OnEnterMap builds on that result: it reads the config rows and player data without
 * testing them, adds the common fighter components with the body, and then whatever the kind has
 * beyond these. The display info must be filled before NoteWeaponAnimation or NeedXRayShader is
 * asked.
 */
#include "GameLogic/scene/actor/ActorKinds.h"

#include "BattleCore/kernel/actor/ActorEntity.h"
#include "GameLogic/app/DLogger.h"
#include "GameLogic/app/GameRuntime.h"
#include "GameLogic/battle/flow/BattleSys.h"
#include "GameLogic/battle/visual/HpBar.h"
#include "GameLogic/battle/visual/SkillCasterVisualCmpt.h"
#include "GameLogic/battle/visual/SkillImpactCmptVisual.h"
#include "GameLogic/config/MonsterCfgMgr.h"
#include "GameLogic/pet/bianshen/BianShenVisualCmpt.h"
#include "GameLogic/pet/pets/PetConfigMgr.h"
#include "GameLogic/role/ActorHelper.h"
#include "GameLogic/scene/actor/ActorAnimator.h"
#include "GameLogic/scene/actor/ActorDisplayCmpt.h"
#include "GameLogic/scene/actor/ActorSMVisual.h"
#include "GameLogic/scene/actor/ActorTargetVisual.h"
#include "GameLogic/scene/buff/BuffStateVisualCmpt.h"
#include "GameLogic/scene/buff/BuffVisualCmpt.h"
#include "GameLogic/scene/camera/CameraMgr.h"
#include "GameLogic/scene/collect/PlayerPickUpBar.h"
#include "GameLogic/scene/effect/CommonSceneEffect.h"
#include "GameLogic/scene/effect/EffectForbiddenSys.h"
#include "GameLogic/scene/effect/EffectSys.h"
#include "GameLogic/scene/effect/EmjioDisplay.h"
#include "GameLogic/scene/render/ShaderSelector.h"
#include "GameProto/ResDef/MonsterCfg.h"
#include "GameProto/ResDef/PetBaseConfig.h"
#include "GameProto/ResDef/SummonAwakeConfig.h"
#include "GameProto/ResDef/SummonBaseConfig.h"
#include "GameProto/ResDef/WeaponConfig.h"
#include "GameProto/ResDef/WeaponType.h"
#include "GameProto/Table.h"

namespace TzGame {
namespace {

using BattleCore::ActorEntity;
using enum ModelType;

// What every fighter has.
void AddFighterCmpts(GameActor& actor) {
  actor.AddCmpt<ActorSMVisual>();
  actor.AddCmpt<BuffVisualCmpt>();
  actor.AddCmpt<BuffStateVisualCmpt>();
  actor.AddCmpt<SkillCasterVisualCmpt>();
  // The selector is added before the body, because ActorModel::RefreshShaderParam does nothing for
  // an actor that has none. The body in turn comes before the other parts, which are attached to
  // it.
  actor.AddCmpt<ShaderSelector>()->Init(/*isShowModel=*/false, nullptr);
  actor.Display().AddModel(MainModelType);
}

void AddModels(const GameActor& actor, std::initializer_list<ModelType> types) {
  for (const ModelType type : types) actor.Display().AddModel(type);
}

// Outside the skill editor this is false, so monsters, pets and summons are steered there alone.
bool IsEditorsActor(const GameActor& actor) { return GameRuntime::IsSkillEditor() && actor.BindEntity->IsStartActor; }

bool CheckIsRole(const ActorEntity& entity) {
  // Callers must give up on false: CreateModel and the shadow player's OnCreate dereference
  // m_playerParam without another test.
  if (!entity.CreateData.m_playerParam) DLogger::EditorFatal("invalid player entity");
  return entity.CreateData.m_playerParam.has_value();
}

// Without the magic treasures.
ActorDisplaySource LookOf(const BattleCore::PlayerCreateParam& role) {
  // The body type is cast without a check, so the battle core must number its types as
  // RoleBodyType does. Both treasure ids stay 0; GamePlayer::CreateModel fills them in.
  return {.m_bodyType = static_cast<ResDef::RoleBodyType>(role.bodyType),
          .m_clothId = role.clothID,
          .m_weaponID = role.weaponID,
          .m_horseID = role.horse.HorseID,
          .m_wingID = role.wingData.WingID,
          .m_equipSuitStarLv = role.equipSuitStar};
}

// Only the crossbow has clips of its own.
void NoteWeaponAnimation(const GameActor& actor) {
  // Needs the look from OnCreate. A role without a weapon has no row here, and the flag becomes
  // false.
  const ResDef::WeaponConfig* weapon = actor.Display().DisplayInfo().WeaponCfg();
  actor.Animator().WeaponHasAnim = weapon && weapon->WeaponType == static_cast<uint8_t>(ResDef::WeaponType::WeaponNu);
}

// Looks like a player but carries a spirit as well. It gets no treasures, health bar or foot ring,
// and doesn't set IsCtrlActor.
class GameShadowPlayer final : public GameActor {
 public:
  ActorType GetActorType() const override { return ActorType::eShadowPlayer; }

 private:
  bool OnCreate(ActorEntity& entity) override {
    if (!CheckIsRole(entity)) return false;
    const BattleCore::PlayerCreateParam& role = *entity.CreateData.m_playerParam;
    Display().DisplayInfo().SetPlayerDisplay(LookOf(role));
    Display().DisplayInfo().SetSpiritID(role.ShadowData.CurShadowEntry.SpiritID);
    return true;
  }

  void OnEnterMap() override {
    NoteWeaponAnimation(*this);
    AddFighterCmpts(*this);
    // SetSpiritID ran in OnCreate, before the selector was added, so its own attempt to switch the
    // shader had nothing to act on. This line makes up for it.
    GetCmpt<ShaderSelector>()->SetXRayShader(Display().DisplayInfo().NeedXRayShader());
    AddModels(*this, {WeaponModelType, ClothModelType, HorseModelType, WingModelType});
    // The setting is read once, on entering the map. While it forbids spirits, the two parts
    // aren't added at all, so lifting the ban later doesn't bring them back by itself.
    if (!EffectForbiddenSys::Instance().IsTypeForbidden(SettingTypeEnum::SpiritForbidden)) {
      AddModels(*this, {EffectModelType, ShadowPlayerEffectType});
    }
    AddCmpt<SkillImpactCmptVisual>();
  }
};

class GameMonster final : public GameActor {
 public:
  ActorType GetActorType() const override { return ActorType::eMonster; }
  uint32_t GetActorConfigId() const override { return m_cfg ? m_cfg->MonsterID : 0; }

 private:
  bool OnCreate(ActorEntity& entity) override {
    m_cfg = MonsterCfgMgr::Instance().GetMonsterCfg(entity.CreateData.m_monsterID);
    if (m_cfg) Display().DisplayInfo().SetMonsterDisplay(m_cfg->ModelID);
    // A missing row ends the creation, which lets OnEnterMap dereference m_cfg.
    return m_cfg != nullptr;
  }

  void OnEnterMap() override {
    IsCtrlActor = IsEditorsActor(*this);
    AddFighterCmpts(*this);
    AddCmpt<SkillImpactCmptVisual>()->InitMonster(*m_cfg);
    // A monster that is no boss gets a bar in any case. A boss gets one if its row has
    // IsShowBossHp set and this isn't the skill editor.
    if (!IsBoss() || (m_cfg->IsShowBossHp && !GameRuntime::IsSkillEditor())) AddCmpt<HpBar>();
  }

  const ResDef::MonsterCfg* m_cfg = nullptr;
};

class GamePet final : public GameActor {
 public:
  ActorType GetActorType() const override { return ActorType::ePet; }
  uint32_t GetActorConfigId() const override { return m_cfg ? m_cfg->PetID : 0; }

 private:
  bool OnCreate(ActorEntity& entity) override {
    const std::optional<BattleCore::PetCreateParam>& pet = entity.CreateData.m_petParam;
    // Missing pet data and a missing row end the same way: m_cfg is null and the creation fails.
    m_cfg = pet ? Table<ResDef::PetBaseConfig>().Get(pet->m_petID) : nullptr;
    if (!m_cfg) return false;
    // The model isn't taken straight from the row, because variation and fashion can both have a
    // say in it.
    Display().DisplayInfo().SetMonsterDisplay(PetConfigMgr::ModelOf(*m_cfg, pet->m_isVaried, pet->m_fashionID));
    return true;
  }

  void OnEnterMap() override {
    IsCtrlActor = IsEditorsActor(*this);
    // A pet gets neither a health bar nor SkillImpactCmptVisual.
    AddFighterCmpts(*this);
  }

  const ResDef::PetBaseConfig* m_cfg = nullptr;
};

class GameSummonPet final : public GameActor {
 public:
  ActorType GetActorType() const override { return ActorType::eSummonPet; }

 private:
  bool OnCreate(ActorEntity& entity) override {
    const std::optional<BattleCore::PlayerSummonElemData>& summon = entity.CreateData.m_summonData;
    const auto* base = summon ? Table<ResDef::SummonBaseConfig>().Get(summon->SummonID) : nullptr;
    if (!base) return false;
    // The awakened form is optional. Without a row for exactly this summon, awake type and level,
    // the model of the base row is used; the base row itself must exist even when the awakened one
    // supplies the model.
    const auto* awake =
        Table<ResDef::SummonAwakeConfig>().Find(summon->SummonID, summon->AwakeType, summon->AwakeLevel);
    Display().DisplayInfo().SetMonsterDisplay(awake ? awake->ModelID : base->ModelID);
    return true;
  }

  void OnEnterMap() override {
    IsCtrlActor = IsEditorsActor(*this);
    AddFighterCmpts(*this);
    // The two times are read from the entity's creation data, so the bar is set up once and not
    // updated from here again.
    AddCmpt<HpBar>()->UpdateSummon(BindEntity->CreateData.m_summonCanShowTime, BindEntity->CreateData.m_summonShowTime);
    CreateCommonEffect(CommonEffectID::EffectSummonShow, Position(), Forward());
  }
};

}  // namespace

std::unique_ptr<GameActor> CreateGameActorObject(BattleCore::EntityTypeDefine typeId) {
  switch (typeId) {
    using enum BattleCore::EntityTypeDefine;
    case EntityHero: return std::make_unique<GamePlayer>();
    case EntityMonster: return std::make_unique<GameMonster>();
    case EntityPet: return std::make_unique<GamePet>();
    case EntityShadowPlayer: return std::make_unique<GameShadowPlayer>();
    case EntitySummonPet: return std::make_unique<GameSummonPet>();
    // The null is passed on: ActorManager::CreateActor logs a second line and returns null too.
    default: DLogger::Error("unknown actor type:{0}", static_cast<int>(typeId)); return nullptr;
  }
}

bool GamePlayer::OnCreate(ActorEntity& entity) {
  if (!CheckIsRole(entity)) return false;
  // CreateModel reads BindEntity and not the argument, so the entity must be bound before OnCreate
  // is called.
  CreateModel();
  return true;
}

void GamePlayer::CreateModel() {
  const BattleCore::PlayerCreateParam& role = *BindEntity->CreateData.m_playerParam;
  ActorDisplaySource look = LookOf(role);
  // The first treasure goes left and the second right; a list of 5, 9, 12 gives left 5 and right
  // 9, and the 12 isn't shown. A missing entry leaves its side at 0.
  if (!role.m_fabaoList.empty()) look.m_faBaoIDLeft = role.m_fabaoList[0];
  if (role.m_fabaoList.size() > 1) look.m_faBaoIDRight = role.m_fabaoList[1];
  Display().DisplayInfo().SetPlayerDisplay(look);
}

void GamePlayer::OnEnterMap() {
  // In the skill editor the start actor is steered, whoever he is; in play it is the local
  // player's own role. ActorTargetVisual and the camera below depend on this, so it is settled
  // first.
  IsCtrlActor = GameRuntime::IsSkillEditor() ? BindEntity->IsStartActor
                                             : ActorHelper::IsSelfRoleId(BindEntity->CreateData.RoleId());
  NoteWeaponAnimation(*this);
  AddFighterCmpts(*this);
  AddCmpt<BianShenVisualCmpt>();
  if (IsCtrlActor) AddCmpt<ActorTargetVisual>();
  AddCmpt<HpBar>()->m_alwaysVisible = true;
  AddCmpt<EmjioDisplay>();
  AddCmpt<PlayerPickUpBar>();
  AddModels(*this, {WeaponModelType, ClothModelType, HorseModelType, EffectModelType, WingModelType, FaBaoModelTypeLeft,
                    FaBaoModelTypeRight});
  AddCmpt<SkillImpactCmptVisual>();
  CreateFootEffect();
  // The camera may be missing. It is given this actor's pointer, and OnLeaveMap tells it when the
  // actor goes.
  if (CameraMgr* camera = BattleSys::Instance().GetCameraMgr(); camera && IsCtrlActor) camera->SetControllActor(this);
}

void GamePlayer::OnLeaveMap() {
  HideFootEffect();
  if (CameraMgr* camera = BattleSys::Instance().GetCameraMgr()) camera->OnPlayerDestroy(this);
}

void GamePlayer::CreateFootEffect() {
  // The old ring goes first, so a repeated call leaves one ring and doesn't lose the id of the
  // earlier one.
  HideFootEffect();
  EffectSys& effects = EffectSys::Instance();
  m_effectId = effects.CreateFollowingEffect("Effect/Common/eff_xuanzhong01", EffectPos(*this, "DM_ACTOR_S_ROOT"),
                                             Quaternion(), {});
  // The effect may have no object to reach; then there is nothing to set to the ground.
  if (EffectObject* ring = effects.GetEffectObject(m_effectId)) ring->SetToGround();
}

// The id is zeroed as it is handed over, so a second call doesn't end the same effect twice. On
// the first CreateFootEffect the call is made with 0.
void GamePlayer::HideFootEffect() { EffectSys::Instance().DelayDetroyEffect(std::exchange(m_effectId, 0)); }

void GamePlayer::HandEmjio(int emjioID) {
  // The display is added in OnEnterMap; before that the request is dropped.
  if (EmjioDisplay* display = GetCmpt<EmjioDisplay>()) display->HandEmjio(emjioID);
}

}  // namespace TzGame
