// The HUD of a fight that lasts, in whichever mode a test asks for.
#pragma once

#include "BattleCore/kernel/actor/ActorData.h"
#include "BattleCore/kernel/actor/ActorEntity.h"
#include "GameLogic/battle/flow/BattleSys.h"
#include "GameLogic/battle/hud/BattleMainUI.h"
#include "GameLogic/events/IBattleLogic.h"
#include "GameLogic/events/IBattleUI.h"
#include "GameLogic/ui/UISys.h"
#include "GameProto/ResDef/ChapterConfig.h"
#include "GameProto/ResDef/LevelBaseConfig.h"
#include "Support/startup/PlayedGame.h"
#include "Support/startup/play/OwnStage.h"

namespace TzGame {

class Hud : public PlayedVeteran {
 protected:
  static BattleCore::ActorEntity& Hero() { return *BattleSys::Instance().GetMainPlayerEntity(); }
  float FillOf(std::string_view node) { return Node(node).Get<Image>()->FillAmount(); }

  // The fight goes on for as long as the test does.
  void EnterStalemate(int stage = 1, const std::function<void(BattleCore::PlayerCreateParam&)>& change = {}) {
    StagePlay::EnterOwnStage(*this, stage, [&change](BattleCore::PlayerCreateParam& hero) {
      BattleCore::ActorAttrData harmless;  // without the element and the luck that the role has earned
      harmless.MaxMP = hero.m_baseAttrData.MaxMP;
      harmless.MoveSpeed = hero.m_baseAttrData.MoveSpeed;
      harmless.AttackSpeed = hero.m_baseAttrData.AttackSpeed;
      harmless.Damage = BattleCore::FP(1);
      hero.HP = harmless.MaxHP = 10'000'000;
      hero.m_baseAttrData = harmless;
      if (change) change(hero);
    });
  }

  // The battle below stays an ordinary one.
  void ShowHudOf(ResDef::ChapterType type) {
    auto& chapter = const_cast<ResDef::ChapterConfig&>(*BattleSys::Instance().GetCurChapterCfg());
    chapter.ChapterType = static_cast<decltype(chapter.ChapterType)>(type);
    UISys::Mgr().CloseWindow<BattleMainUI>();
    IBattleUI::ShowBattleMainUI();
    IBattleLogic::OnStartLevel(0);
    Wait(0.1);
  }

  void LeaveSeconds(int seconds, ResDef::ChapterType type) {
    const_cast<ResDef::LevelBaseConfig*>(BattleSys::Instance().GetCurLevelBaseCfg())->TimeLimit =
        static_cast<int>(BattleSys::Instance().GetBattleTime()) + seconds;
    ShowHudOf(type);
  }
};

}  // namespace TzGame
