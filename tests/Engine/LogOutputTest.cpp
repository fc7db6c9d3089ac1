#include "Engine/Frame/LogOutput.h"

#include <gmock/gmock.h>

#include "QorProtoBase/GameError.h"
#include "Support/Engine/LogCapture.h"
#include "Support/TempFolder.h"

namespace Engine {
namespace {

using testing::StartsWith;

TEST(LogOutput, AFileTakesEveryLineOnceAndLeavesOnlyExceptionsToTheTerminal) {
  const TempFolder folder;
  const LogCapture listener;
  LogOutput::SendToFile(folder.Path("new/client.log"));

  testing::internal::CaptureStderr();
  Log::Error("INFO|progress");
  Log::Warning("both");
  Log::Error("both");
  Log::Error("both");
  Log::Exception(GameError("broken"));
  EXPECT_THAT(testing::internal::GetCapturedStderr(), StartsWith("exception: broken\n"));

  EXPECT_THAT(folder.Read("new/client.log"),
              StartsWith("INFO|progress\nwarning: both\nerror: both\nexception: broken\n"));
  EXPECT_EQ(listener.Problems().size(), 5u);
  EXPECT_THROW(LogOutput::SendToFile(folder.Path("new")), GameError);
}

}  // namespace
}  // namespace Engine
