/*
 * Plays chapters on the battle core and sends what came of them to the test server. A stage that
 * the server has pushed is turned into a headless battle, which a steering function drives tick by
 * tick until it finishes, the hero is dead for good or the time is up; the record of that battle
 * becomes the claim sent to the server. PlayOn repeats this from stage to stage, answering offers
 * and passing gates in between. The fixture holds one server and one role at a time, and Open
 * replaces both.
 */
#include "StandIn/level/ChapterFixture.h"

#include "BattleCore/kernel/actor/ActorEntity.h"
#include "BattleCore/kernel/actor/ActorEntityMgr.h"
#include "BattleCore/kernel/battle/BattleContext.h"
#include "BattleCore/kernel/battle/BattleCoreMgr.h"
#include "BattleCore/levels/input/BattleRuntimeInput.h"
#include "BattleCore/levels/modes/ModeLevelLogic.h"
#include "BattleCore/verify/BattleHelper.h"
#include "BattleCore/verify/BattleReport.h"
#include "BattleCore/verify/HeadlessBattle.h"
#include "GameProto/net/CustomBossMessages.h"
#include "GameProto/net/HellLevelMessages.h"
#include "GameProto/net/LevelEventType.h"
#include "GameProto/net/WorldBossMessages.h"
#include "GameProto/net/WuXingDungeonMessages.h"
#include "GameProto/net/XianYuanMessages.h"
#include "GameProto/net/XiangYangMessages.h"
#include "battlerunner/Dodger.h"
#include "standin/play/Hooks.h"
#include "standin/services/level/StageCheck.h"

namespace StandIn {
namespace {

// Seconds that a stage without monsters may take.
constexpr double kWithoutFoes = 1;

// In some modes a hero learns in the midst of the fight. He takes the first skill of each offer.
void AnswerOffer(BattleCore::ActorEntity& hero, BattleCore::BattleRuntimeInput& input) {
  // In a mode of another kind the cast gives null, and nothing is sent.
  const auto* mode = dynamic_cast<const BattleCore::ModeLevelLogic*>(hero.Context().logic);
  const auto* offer = mode ? mode->RandomSkillCtrl().OpenOfferTo(hero.CreateData.RoleId()) : nullptr;
  if (offer) input.SendSelectRandomSkillCmd(&hero, offer->GID, offer->SkillList.front());
}

}  // namespace

// The pilot lives inside the returned function and may change from tick to tick, so each fight
// needs a Steering of its own.
BattleRunner::Steering PlayerOf(Manner manner) {
  using namespace BattleRunner;
  switch (manner) {
    case Manner::StandsStill:
      return [](BattleCore::ActorEntity& hero) {
        // No heading means that he stands where he is.
        return hero.Context().IsGuardBlitzBattle ? std::nullopt : Pilot::WalkUp(hero);
      };
    case Manner::BacksAway:
      return [pilot = Pilot()](BattleCore::ActorEntity& hero) mutable { return pilot.Steer(hero); };
    case Manner::Learns:
    case Manner::Dodges: break;
  }
  const Eyes eyes = manner == Manner::Learns ? Dodger::kBeginner : Eyes();
  return [pilot = Dodger(eyes)](BattleCore::ActorEntity& hero) mutable { return pilot.Steer(hero); };
}

PlayedStage PlayStage(const net::CSLevelNotifyEnterStage& push, PlayOptions options) {
  using namespace BattleCore;
  const net::CSBattleLevelStartParam record = StartRecordOf(push);
  StartLevelParam start = BattleHelper::CreateBattleParam(record);
  start.m_needRecordInputSet = true;
  BattleRuntimeInput input;
  HeadlessBattle battle(record);
  if (!battle.Start(start, input)) throw GameError(Format("map {0} doesn't start", push.MapID));

  // The limit is turned from seconds into ticks: 60 seconds at 30 ticks a second give 1800.
  if (options.lastTick == 0)
    options.lastTick = Table<ResDef::LevelBaseConfig>().Get(push.LevelID)->TimeLimit * record.Fps;
  ActorEntity* hero = battle.Context().actorMgr->GetPlayerEntityList().front();
  const auto steer = PlayerOf(options.manner);
  for (uint32_t tick = 0; tick < options.lastTick && !battle.Context().IsBattleFinish; ++tick) {
    // The counter goes down only when he is dead. With relives = 1 the first death passes this
    // check and is answered below, and the second ends the fight.
    if (hero->IsDied() && options.relives-- <= 0) break;
    if (hero->IsDied()) input.SendReliveCmd(hero, /*cmdReliveType=*/0);
    const std::optional<uint16_t> heading = steer(*hero);
    input.SetInputMoveCmd(hero, heading.has_value(), heading.value_or(0));
    AnswerOffer(*hero, input);
    if (tick == 0 && options.artefactSkill != 0) input.SendUseLingQiSkillCmd(hero, options.artefactSkill);
    battle.Tick();
  }
  EXPECT_FALSE(battle.Context().IsFaulted()) << "map " << push.MapID;

  // A fight cut off by the tick limit or by death has not finished, and so isn't won.
  PlayedStage played = {.claim = {.BattleVersion = BattleCoreMgr::GetBattleVersion()},
                        .isWon = battle.Context().IsBattleFinish,
                        .seconds = battle.Context().time.AsFloat()};
  int32_t moveTicks = 0;
  EXPECT_TRUE(BattleReport::FillCSLevelStartParam(battle.Core(), start, played.claim.StartParam, played.claim.InputData,
                                                  played.claim.PlayerRunCheckData, moveTicks));
  return played;
}

void ChapterFixture::Open(uint64_t seed, const std::string& account, uint32_t time) {
  // The destructor looks only at the last server, so the one about to be replaced is checked here.
  if (m_server) {
    EXPECT_THAT(m_server->Mistakes(), testing::IsEmpty());
  }
  // The role is built on the server, so it has to go before emplace destroys that server. The
  // folder stays, and the new server finds in it what the old one has stored.
  m_role.reset();
  ServerOptions options = ServedRole::Options(m_folder.Path());
  options.seed = seed;
  options.startTime = time;
  m_server.emplace(options);
  // Hooked in before the login below, so that it is there when the account's role is made.
  OnNewRole(*m_server, [](Player& player) { player.Base().IsFinGuide = 1; });
  m_role.emplace(*m_server, account);
}

void ChapterFixture::Grow(int level) {
  // The level goes first, as the hook equips the role for the level it has.
  Gm(Format("setlevel {0}", level));
  Act([](Player& player) { OnComputerRole.Run(player.GetServer(), player); });
}

std::string ChapterFixture::Start(int chapterId, int difficulty) {
  return m_role->Refusal(net::CSStartChapterReq{{chapterId, difficulty}});
}

std::string ChapterFixture::Pick(const net::CSLevelEventData& event, int index) {
  return m_role->Refusal(net::CSSelectLevelEventReq{static_cast<int32_t>(event.EventGID), index});
}

net::CSLevelFinStageRes ChapterFixture::Report(const net::CSLevelFinStageClientData& claim) {
  return m_role->Ask<net::CSLevelFinStageRes>(net::CSLevelFinStageReq{claim});
}

// Nothing means that the event is none of these offers and the caller has to pick; an empty string
// means that the skills were taken.
std::optional<std::string> ChapterFixture::TakeFirstSkills(const net::CSLevelEventData& event) {
  using enum net::LevelEventType;
  const uint32_t id = event.EventGID;
  switch (static_cast<net::LevelEventType>(event.EventType)) {
    case LevelEventXyQuickLearnSkill: return m_role->Refusal(net::CSXyConfirmSelectSkillReq{id});
    case LevelEventWorldBossInitSkill: return m_role->Refusal(net::CSBossConfirmSelectSkillReq{id});
    case LevelEventCustomBossInitSkill: return m_role->Refusal(net::CSCustomBossConfirmSkillReq{id});
    case LevelEventHellLevelInitSkill: return m_role->Refusal(net::CSHellLevelConfirmSkillReq{id});
    case LevelEventWXDungeonInitSkill: return m_role->Refusal(net::CSWXDungeonConfirmSkillReq{id});
    case LevelEventXianYuanInitSkill: return m_role->Refusal(net::CSXianYuanConfirmSkillReq{id});
    default: return std::nullopt;
  }
}

net::CSFinChapterRes ChapterFixture::PlayOn(PlayOptions options) {
  using enum net::LevelEventType;
  PlayedStage played;
  int32_t gateType = 0;
  do {
    played = PlayStage(Stage(), options);
    m_playedSeconds += played.seconds;
    // A stage without monsters adds its time above but isn't counted as a fight.
    m_fightCount += played.seconds > kWithoutFoes;
    m_lastFight = played;
    // A lost stage is not reported as finished; its claim goes out with the failure below.
    if (!played.isWon) break;
    const net::CSLevelFinStageRes answer = Report(played.claim);
    EXPECT_EQ(answer.Result.Ret, 0) << "map " << Stage().MapID;
    gateType = answer.StageTypeList.empty() ? 0 : answer.StageTypeList[0];
    for (const net::CSLevelEventData& event : answer.PlayerList[0].EventList) {
      if (event.EventType == LevelEventEvil || event.EventType == LevelEventShop) continue;
      if (const std::optional<std::string> refusal = TakeFirstSkills(event)) {
        EXPECT_EQ(*refusal, "");
        continue;
      }
      // What is left offers three skills, of which Pick takes the first.
      EXPECT_EQ(event.SkillList.size(), 3u);
      EXPECT_EQ(Pick(event), "");
    }
  } while (!Kept().IsAllCleared() && !HasFailure() && PassGate(gateType).empty());
  // Sent after a cleared chapter as well, with the claim of the last stage played.
  EXPECT_EQ(m_role->Refusal(net::CSLevelFailStageReq{played.claim}), "");
  return End();
}

}  // namespace StandIn
