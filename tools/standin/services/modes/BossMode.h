// The modes in which a role fights a boss: the world boss, the custom boss, the cellar and XianYuan. Their chapter's
// first stage has no monsters; there he gets his first skills. Its gate leads to the boss, whose numbers come with the
// stage's push. The service counts a win from its own replay, so at the end `run.IsAllCleared()` says who has won, and
// `run.damageOf` by how much. CustomBossService.cpp is the plainest of them.
//
// FirstSkills::ServeAnswers serves the mode's two requests.
#pragma once

#include "standin/services/level/ChapterMode.h"
#include "standin/services/level/FirstSkills.h"

namespace StandIn {

class BossMode : public ChapterMode {
 public:
  BossMode(net::LevelEventType firstSkills, int (*skillCount)())
      : m_firstSkills(firstSkills), m_skillCount(skillCount) {}

  // Refuses, or takes the price.
  void Admit(Player& player, const ResDef::ChapterConfig& chapter) const override = 0;
  void PrepareStage(Player& player, net::CSLevelNotifyEnterStage& push) const final;
  void OnStageWon(Player& player, net::CSLevelFinStageRes& answer) const override;
  // Adds the mode's figures, and its rewards to the booty. The usual rewards of a chapter don't come here.
  void Finish(Player& player, net::CSFinChapterRes& result) const override = 0;

 protected:
  // The mode's record, with its flag.
  virtual void AddBoss(Player& player, net::CSLevelNotifyEnterStage& push) const = 0;
  // The map of the open stage on which this monster waits, for a mode whose stage has a map for each boss.
  static int32_t MapWithBoss(const Player& player, uint32_t monsterId);

 private:
  net::LevelEventType m_firstSkills;
  int (*m_skillCount)();
};

// What the role has done in his chapter, by the server's own replays; complete in Finish.
int64_t DamageInChapter(const Player& player);

}  // namespace StandIn
