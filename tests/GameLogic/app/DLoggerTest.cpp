/*
 * Checks which messages the game's logger lets through, how they are labelled, and which of them
 * throw. The tests set a level, a handler or the editor mode and then compare the captured lines,
 * either from the engine's log or from the game log. Level and handler are separate settings, and
 * a handler alone writes nothing.
 */
#include "GameLogic/app/DLogger.h"

#include <gmock/gmock.h>

#include "QorProtoBase/BLogger.h"
#include "QorProtoBase/GameError.h"
#include "Support/Engine/LogCapture.h"
#include "Support/GameLogic/GameLog.h"

namespace TzGame {
namespace {

using testing::ElementsAre;
using testing::EndsWith;
using testing::MatchesRegex;
using testing::StrEq;
using testing::ThrowsMessage;

TEST(DLogger, IsSilentAndHarmlessUntilALevelIsSet) {
  const LogCapture engineLog;
  // Just the handler is set, not the level, so even a fatal message neither writes nor throws. A
  // missing handler is refused with an error.
  DLogger::SetLogHandler(std::make_unique<GameLogHandler>());
  DLogger::Fatal("too early");
  EXPECT_EQ(engineLog.Text(), "");
  EXPECT_THROW(DLogger::SetLogHandler(nullptr), GameError);
}

// The quiet level is not a plain threshold by severity: the error is dropped while the milder
// warning passes.
TEST(DLogger, TheQuietLevelDropsErrorsAndWritesWarningsToBothEngineLogs) {
  const LogCapture engineLog;
  DLogger::SetLevel(DLogger::kQuietLevel);
  DLogger::SetLogHandler(std::make_unique<GameLogHandler>());
  DLogger::Error("dropped");
  DLogger::Warning("low on {0}", "mana");

  // The hour runs from 01 to 12, a twelve-hour clock. The same line is expected twice, once for
  // each engine log.
  const auto line = MatchesRegex(R"(WARNING\|[0-9.]+\|[0-9-]{8} (0[1-9]|1[0-2]):[0-9:]{5}\|low on mana)");
  EXPECT_THAT(engineLog.Problems(), ElementsAre(line, line));
}

// Outside the editor, EditorFatal is written as a warning and does not throw. Inside it, the
// message is logged as fatal and then thrown, with the formatted text alone and no log prefix.
TEST(DLogger, FatalThrowsItsTextAndTheEditorIsOneStepStricter) {
  const GameLog log;
  DLogger::EditorFatal("a");
  DLogger::EditorWarning("b");
  DLogger::SetEditorMode(true);
  EXPECT_THAT([] { DLogger::EditorFatal("row {0}", 7); }, ThrowsMessage<GameError>(StrEq("row 7")));
  DLogger::EditorWarning("d");

  EXPECT_THAT(log.Lines(), ElementsAre(MatchesRegex("WARNING.*a"), MatchesRegex("ERROR.*b"),
                                       MatchesRegex("FATAL.*row 7"), MatchesRegex("WARNING.*d")));
}

// The switch takes effect through UpdateLogLevel, which also turns BLogger off or on and logs the
// new level, even when it is closing the log.
TEST(DLogger, TheLogSwitchSetsBothLoggers) {
  const GameLog log;
  DLogger::SetCloseLog(true);
  DLogger::UpdateLogLevel();
  EXPECT_FALSE(BLogger::IsEnabled(BLogLevel::ERROR));
  DLogger::SetCloseLog(false);
  DLogger::UpdateLogLevel();
  EXPECT_TRUE(BLogger::IsEnabled(BLogLevel::ERROR));

  EXPECT_THAT(log.Lines(), ElementsAre(EndsWith("|set log level to 20"), EndsWith("|set log level to 31")));
}

}  // namespace
}  // namespace TzGame
