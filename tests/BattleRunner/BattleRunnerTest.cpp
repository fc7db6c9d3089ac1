/*
 * Plays battles described by short scripts against the real content, and replays their recordings.
 * A script is parsed and played with a seed; the outcome holds the end snapshot, a recording and a
 * list of problems. A recording can be turned into bytes and back, and replaying it compares the
 * new run with the recorded ticks. Mistakes in a script or a damaged recording are thrown as
 * errors, while a refused command or a differing tick is listed as a problem.
 */
#include <gmock/gmock.h>

#include "QorProtoBase/GameError.h"
#include "Support/Paths.h"
#include "battlerunner/ContentDriver.h"
#include "battlerunner/Runner.h"

namespace BattleRunner {
namespace {

using testing::ElementsAre;
using testing::HasSubstr;
using testing::IsEmpty;
using testing::StartsWith;
using testing::ThrowsMessage;

class Runner : public testing::Test {
 protected:
  static Outcome PlaySample(int32_t seed) {
    return Play(Script::Parse(ReadFile(TestPaths::Source() + "/tools/battlerunner/first_stage.battle").value()), seed);
  }

  static int32_t HeroHp(const Outcome& outcome) { return outcome.snapshot.m_playerData.front().m_HP; }

  ContentDriver m_driver{TestPaths::Content(), TestPaths::PackedTables()};
};

TEST_F(Runner, ARecordedBattleReplaysFromItsFileToAnEqualEndSnapshot) {
  const Outcome played = PlaySample(/*seed=*/7);
  EXPECT_THAT(played.Describe(), StartsWith("won"));
  EXPECT_THAT(played.problems, IsEmpty());

  // The recording takes the way through its bytes, so anything the file form loses would make the
  // replay differ.
  const Outcome replayed = Replay(Recording::FromBytes(played.recording.ToBytes()));
  EXPECT_THAT(replayed.problems, IsEmpty());
  EXPECT_TRUE(replayed.snapshot == played.snapshot);
  EXPECT_EQ(replayed.recording.commands, played.recording.commands);
  EXPECT_EQ(replayed.Describe(), played.Describe());
  // A different seed has to give different ticks, or the agreement above would prove little.
  EXPECT_NE(HashOf(PlaySample(/*seed=*/8).recording.ticks), HashOf(played.recording.ticks));
}

TEST_F(Runner, AReplayNamesTheFirstTickAndFieldThatDiffer) {
  Recording recording = Play(Script::Parse("ticks 99\n60 move 0"), 1).recording;
  // The ticks recorded with one move are now paired with commands that add a second at tick 80.
  // The replay follows the commands, so 79 ticks agree and the next is named.
  recording.commands = Play(Script::Parse("ticks 99\n60 move 0\n80 move 180"), 1).recording.commands;
  EXPECT_THAT(Replay(recording).problems, ElementsAre(StartsWith("tick 80, actor 2, x: recorded ")));
  // The replay takes the hero's starting HP from the script, so it differs from tick 1 on. The
  // move at tick 80 still differs too, but only the earliest difference is reported.
  recording.script = "hp 900";
  EXPECT_THAT(Replay(recording).problems, ElementsAre("tick 1, actor 2, HP: recorded 1000, replayed 900"));
}

TEST_F(Runner, ANewHeroWhoOnlyStandsAndStrikesWinsTheSampleStageWithinAMinute) {
  for (int32_t seed = 1; seed <= 10; ++seed) {
    // The script gives no commands, and 1800 ticks are a minute at 30 per second.
    const Outcome outcome = Play(Script::Parse("ticks 1800"), seed);
    EXPECT_TRUE(outcome.isWon) << seed;
    // The hero starts with 1000 HP, so the bounds demand that he is hit in every run but keeps
    // more than a quarter.
    EXPECT_THAT(HeroHp(outcome), testing::AllOf(testing::Gt(250), testing::Lt(1000))) << seed;
  }
}

TEST_F(Runner, ADeadHeroLosesUnlessTheScriptRevivesHim) {
  EXPECT_THAT(Play(Script::Parse("hp 1\nattack 1"), 1).Describe(), StartsWith("lost"));
  // The relive at tick 400 must find the hero dead and the battle still open to be counted.
  EXPECT_EQ(Play(Script::Parse("hp 1\nattack 1\n400 relive"), 1).snapshot.m_playerData.front().m_totalReliveNum, 1);
}

TEST_F(Runner, MistakesAreNamed) {
  // A refused command doesn't stop the battle; it's listed with its tick.
  EXPECT_THAT(Play(Script::Parse("ticks 9\n5 skill 1002"), 1).problems, ElementsAre("tick 5, refused: skill 1002"));
  const std::pair<const char*, const char*> scripts[] = {
      {"# a comment\n5 jump", "line 2: 'jump' is no command"},
      {"9 stop\n5 stop", "line 2: the tick must be 9 or later"},
      {"hp much", "line 1: 'much' is no whole number"},
      {"map 404", "map 404 doesn't start"},
  };
  for (const auto& script : scripts) {
    // Parsing happens inside the lambda, so an error counts whether it comes from reading the
    // script or from starting the battle.
    EXPECT_THAT([&] { Play(Script::Parse(script.first), 1); }, ThrowsMessage<GameError>(HasSubstr(script.second)));
  }
  const std::string bytes = Play(Script::Parse("ticks 2"), 1).recording.ToBytes();
  // Even one missing byte at the end must be noticed when reading.
  EXPECT_THROW(Recording::FromBytes(bytes.substr(0, bytes.size() - 1)), GameError);
}

}  // namespace
}  // namespace BattleRunner
