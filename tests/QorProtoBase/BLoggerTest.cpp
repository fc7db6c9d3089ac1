/*
 * Checks the logger's level mask, the form of its lines and which calls throw. Handler and level
 * are shared by the whole program, and a captured log takes the lines in most tests.
 */
#include "QorProtoBase/BLogger.h"

#include <gmock/gmock.h>

#include "QorProtoBase/GameError.h"
#include "Support/QorProtoBase/BaseLogCapture.h"

namespace {

using testing::ElementsAre;
using testing::EndsWith;
using testing::HasSubstr;
using testing::MatchesRegex;
using testing::StartsWith;

TEST(BLogger, IsSilentAndHarmlessBeforeItsLevelIsSet) {
  EXPECT_NO_THROW(BLogger::Fatal("early"));
  // Before a level is set, even a failed assertion does not throw.
  EXPECT_NO_THROW(BLogger::Assert(false));
  EXPECT_THROW(BLogger::SetLogHandler(nullptr), GameError);
}

TEST(BLogger, WritesOnlyTheLevelsOfItsMask) {
  const BaseLogCapture log;
  // The mask 8 admits errors alone. Fatal is left out, so the call below neither writes nor
  // throws, while the change of level itself is logged.
  BLogger::SetLevel(8);
  BLogger::Info("info");
  BLogger::Warning("warning");
  BLogger::Fatal("fatal");
  BLogger::Error("error {0}", 7);
  EXPECT_THAT(log.Lines(), ElementsAre(EndsWith("|set log level to 8"),
                                       MatchesRegex(R"(ERROR\|[0-9]{2}(-[0-9]{2}){2} [0-9:]{8}\|error 7)")));
}

TEST(BLogger, FatalAndAssertThrowButTheirEditorFormsOnlyWarn) {
  const BaseLogCapture log;
  BLogger::Assert(true);
  EXPECT_THROW(BLogger::Fatal("fatal"), GameError);
  // The braces belong to an argument, not to the format, so they must appear unchanged.
  EXPECT_THROW(BLogger::Assert(false, "no {0}", "{{row}}"), GameError);
  BLogger::EditorFatal("editor");
  BLogger::EditorAssert(false);
  EXPECT_THAT(log.Lines(), ElementsAre(StartsWith("FATAL|"), HasSubstr("|assert failed: no {{row}}\n"),
                                       StartsWith("WARNING|"), StartsWith("WARNING|")));
}

}  // namespace
