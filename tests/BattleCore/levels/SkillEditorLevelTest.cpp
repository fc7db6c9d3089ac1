/*
 * Starts the skill editor's level with different parameters and checks whether it starts and whom
 * it makes the caster. A resource ID asks for a monster, and without one the first role is used.
 */
#include <gtest/gtest.h>

#include "BattleCore/combat/skills/HeroSkillPreviewCtrl.h"
#include "BattleCore/levels/BattleSkillEditorLogic.h"
#include "Support/BattleCore/GameActors.h"

namespace BattleCore {
namespace {

TEST(SkillEditorLevel, MakesOneCasterOnThePlayersSideOrDoesNotStart) {
  TestDriver driver;
  driver.SetParam(ResDef::FuncIdDef::DefaultClothID, 77);
  const struct {
    std::optional<SkillEditorRunParam> editor;
    std::vector<PlayerCreateParam> roles;
    std::optional<ActorEntityType> caster;
  } cases[] = {
      {std::nullopt, {NewHero()}, std::nullopt},
      {SkillEditorRunParam{}, {}, std::nullopt},
      {SkillEditorRunParam{.casterResID = 404}, {NewHero()}, std::nullopt},
      {SkillEditorRunParam{.casterResID = 1}, {NewHero()}, ActorEntityType::eMonster},
      {SkillEditorRunParam{}, {NewHero()}, ActorEntityType::eGamePlayer},
  };
  for (const auto& [editor, roles, casterType] : cases) {
    TestBattleOptions options{.gameRules = true};
    options.start.LevelType = LevelLogicType::SkillEditorType;
    options.start.m_playerCreateParam = roles;
    options.start.SkillEditorParam = editor;
    TestBattle battle(options);
    // The cases without a caster end here, because a battle that did not start has none to look
    // at.
    ASSERT_EQ(battle.Core().IsStartBattle(), casterType.has_value());
    if (!casterType) continue;

    // The cast throws if the level type led to another kind of logic.
    const ActorEntity* caster = dynamic_cast<BattleSkillEditorLogic&>(*battle.Context().logic).Caster();
    EXPECT_EQ(caster->ActorType(), casterType);
    // Holds for the monster too, which otherwise fights on the other side.
    EXPECT_EQ(caster->Side, ActorEntitySide::SideAtk);
    EXPECT_TRUE(caster->GetCmpt<HeroSkillPreviewCtrl>());
    EXPECT_TRUE(battle.Context().input->FindCmdMgr(caster->ActorID));
    // A monster has no player data and passes. The hero must wear the default cloth set above.
    EXPECT_TRUE(!caster->CreateData.m_playerParam || caster->CreateData.m_playerParam->clothID == 77);
  }
}

}  // namespace
}  // namespace BattleCore
