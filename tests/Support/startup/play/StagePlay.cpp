/*
 * Plays the battles of a chapter through the real client, with a bot in the player's place. Most
 * functions hand Playthrough::Await a condition that does more than look: at each check it steers
 * the hero or answers a window, and then says whether the goal is reached. Fight and Advance
 * instead step the frames themselves for a given time. A chapter has to be started first; from
 * there WinStage opens the way, and PassGate leads on to the next stage or out.
 */
#include "Support/startup/play/StagePlay.h"

#include "BattleCore/kernel/actor/ActorEntity.h"
#include "Engine/Scene/SceneObject.h"
#include "GameBase/battle/BattleCoreUtil.h"
#include "GameLogic/battle/flow/BattleCoreSys.h"
#include "GameLogic/battle/flow/BattleSys.h"
#include "GameLogic/level/stage/LevelMgr.h"
#include "GameLogic/level/stage/LevelNetMsgMgr.h"
#include "GameLogic/root/gm/ClientGm.h"
#include "GameProto/ResDef/ChapterConfig.h"
#include "QorProtoBase/Format.h"
#include "Support/startup/play/PlayError.h"

namespace TzGame::StagePlay {
namespace {

constexpr double kBotFrameSeconds = 1.0 / 60;
constexpr double kLongestFightSeconds = 240;
constexpr double kReelSeconds = 1.1;
constexpr double kLongestWalkSeconds = 30;

// Nobody relives him, and the wait for the win would only run out.
void ThrowIfFallen() {
  const BattleCoreSys& core = BattleCoreSys::Instance();
  const BattleCore::ActorEntity* hero = core.GetCurrCtrlEntity();
  // A finished battle is no failure even if he lies dead, and before there is a hero there is
  // nothing to judge.
  if (hero == nullptr || !hero->IsDied() || core.IsCurrBattleFinish()) return;
  throw PlayError(Format("the hero fell on map {0}", LevelMgr::Instance().GetCurMapId()));
}

bool IsStatus(LevelStatus status) { return LevelMgr::Instance().Status() == status; }

// Call it right after the request. The loading has to be seen first, as the old stage may still
// stand at StatusLoaded and would pass for the new one.
void AwaitStage(Playthrough& game) {
  game.Await("the loading of a stage", [] { return IsStatus(LevelStatus::StatusLoading); });
  game.Await("the stage", [] { return IsStatus(LevelStatus::StatusLoaded); });
}

void AwaitOpenGate(Playthrough& game) {
  // Choices that pause the battle are answered at each check, or the gate might not open.
  // AnswerEvent may itself let frames pass within this wait.
  const auto isOpen = [&game] {
    AnswerEvent(game);
    return LevelMgr::Instance().IsGateOpen();
  };
  game.Await("the open gate", isOpen, kLongestWalkSeconds);
}

}  // namespace

void StartChapter(Playthrough& game, int chapterId, ResDef::LevelDifficultType difficult) {
  LevelNetMsgMgr::Instance().StartChapterReq(chapterId, difficult);
  AwaitStage(game);
}

void JumpToStage(Playthrough& game, int stage) {
  const auto* chapter = BattleSys::Instance().GetCurChapterCfg();
  if (chapter == nullptr) throw PlayError("no chapter is being played; begin with \"chapter 1\"");
  // With a StageCount of 10, stage 9 is the last that is let through.
  const int lastStage = chapter->StageCount - 1;
  if (stage > lastStage) throw PlayError(Format("stages count from 0, and this chapter's last is {0}", lastStage));
  // It waits until its ground is painted, and one without monsters then reports its win at once.
  game.Await("the battle", [] { return BattleCoreSys::Instance().GetFrameID() > 0; });
  game.Wait(0.2);
  ClientGm::Instance().ExcuteGM(Format("gostage {0}", stage));
  AwaitStage(game);
}

void WinStage(Playthrough& game) {
  StageBot bot;
  const auto isWon = [&bot] {
    bot.Fight();
    ThrowIfFallen();
    // Either sign will do: the stage reports its finish, or its gate already stands open.
    return IsStatus(LevelStatus::StatusFinStage) || LevelMgr::Instance().IsGateOpen();
  };
  game.Await(Format("the win on map {0}", LevelMgr::Instance().GetCurMapId()), isWon, kLongestFightSeconds);
  StageBot::Stand();
}

// Runs its time out whether the stage is won or the hero falls; half a second makes about 30
// frames. Zero seconds just makes him stand.
void Fight(Playthrough& game, double seconds) {
  StageBot bot;
  for (double passed = 0; passed < seconds; passed += kBotFrameSeconds) {
    bot.Fight();
    game.Step(kBotFrameSeconds);
  }
  StageBot::Stand();
}

void Advance(Playthrough& game, double seconds) {
  StageBot bot;
  for (double passed = 0; passed < seconds; passed += kBotFrameSeconds) {
    // Chosen anew at each frame, so he turns from fighting to walking as soon as the gate opens.
    // Windows are not answered here.
    LevelMgr::Instance().IsGateOpen() ? StageBot::WalkToGate() : bot.Fight();
    game.Step(kBotFrameSeconds);
  }
  StageBot::Stand();
}

// Deals with one kind of window per call, so callers repeat it until their goal is reached. With
// none of these windows open it does nothing.
void AnswerEvent(Playthrough& game) {
  // A team's battle never pauses.
  if (!BattleSys::Instance().IsPause() && !BattleSys::Instance().IsMulti()) return;
  if (game.IsShown("NewLevelUpRandomSkillUI") || game.IsShown("LevelEventOpenBoxUI")) {
    // The cards are looked for after this wait, and the confirmation after the tap on a card,
    // since that tap may bring it up.
    game.Wait(kReelSeconds);
    if (game.IsShown("NewLvUpSkillItem")) game.Tap("NewLvUpSkillItem");
    if (game.IsShown("ButtonTipTitleConfirmUI")) game.Tap("ButtonTipTitleConfirmUI/Confirm");
  } else if (game.IsShown("HellLevelLearnSkillUI")) {
    game.Tap("HellLevelLearnSkillUI/m_btnStart");
  } else if (game.IsShown("WorldBossLearnSkillUI")) {
    game.Tap("WorldBossLearnSkillUI/m_btnStart");
  } else if (game.IsShown("EvilRandomSkillUI")) {
    game.Tap("m_btnRefuse");
  } else if (game.IsShown("MysteriousLadyBossUI")) {
    game.Tap("m_btnHomePage");
  }
}

void MeetEncounter(Playthrough& game) {
  const Ref<SceneObject> trigger = LevelMgr::Instance().Map().NpcColliderGo();
  if (trigger->IsActive()) AwaitOpenGate(game);
  // The trigger goes inactive once the encounter is met, which ends the walk. If it was inactive
  // from the start, the wait for the gate is skipped and this ends at the first check.
  const auto isThere = [trigger] {
    StageBot::WalkTo(trigger->GetTransform().Position());
    return !trigger->IsActive();
  };
  game.Await("the encounter", isThere, kLongestWalkSeconds);
  StageBot::Stand();
}

void PassGate(Playthrough& game, Gate gate) {
  AwaitOpenGate(game);
  const auto isThrough = [&game, gate] {
    AnswerEvent(game);
    StageBot::WalkToGate(gate);
    // The gate leads to another stage or out of the chapter. On the way out nothing is loading, so
    // the last wait is over at once.
    return IsStatus(LevelStatus::StatusLoading) || IsStatus(LevelStatus::StatusWaitExitHome);
  };
  game.Await("what lies behind the gate", isThrough, kLongestWalkSeconds);
  game.Await("the stage", [] { return !IsStatus(LevelStatus::StatusLoading); });
}

void Die(Playthrough& game) {
  const auto isDead = [&game] {
    const BattleCore::ActorEntity* hero = BattleSys::Instance().GetMainPlayerEntity();
    const BattleCore::ActorEntity* foe = hero ? hero->Target() : nullptr;
    // He walks into his target without fighting, and seeks the next one if it dies. Without a
    // living target he gets no new order, and time runs on.
    if (alive(foe)) StageBot::WalkTo(BattleCoreUtil::TsToVec(foe->Position()));
    return game.IsShown("ReliveUI") || IsStatus(LevelStatus::StatusWaitExitHome);
  };
  game.Await("his death", isDead, kLongestFightSeconds);
  StageBot::Stand();
}

}  // namespace TzGame::StagePlay
