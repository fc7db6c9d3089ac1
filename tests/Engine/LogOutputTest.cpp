/*
 * Checks what the log writes to its file, to the terminal and to a listener. Lines go in through
 * Log, and the tests read the file back to see which were kept, joined or left out. The limit on
 * repeated faults depends on the frame clock, which the test moves by hand.
 */
#include "Engine/Frame/LogOutput.h"

#include <gmock/gmock.h>

#include "Engine/Frame/Clock.h"
#include "QorProtoBase/Format.h"
#include "QorProtoBase/GameError.h"
#include "Support/Engine/LogCapture.h"
#include "Support/FullDisk.h"
#include "Support/TempFolder.h"

namespace Engine {
namespace {

using testing::EndsWith;
using testing::StartsWith;

TEST(LogOutput, AFileTakesEveryLineOnceAndLeavesOnlyExceptionsToTheTerminal) {
  const TempFolder folder;
  const LogCapture listener;
  // The folder "new" does not exist yet, so opening the file has to create it.
  LogOutput::SendToFile(folder.Path("new/client.log"));

  testing::internal::CaptureStderr();
  // A text that starts with "INFO|" gets no "error: " in front, although it comes in as an error.
  Log::Error("INFO|progress");
  Log::Warning("both");
  Log::Error("both");
  Log::Error("both");
  Log::Exception(GameError("broken"));
  EXPECT_THAT(testing::internal::GetCapturedStderr(), StartsWith("exception: broken\n"));

  EXPECT_THAT(folder.Read("new/client.log"),
              StartsWith("INFO|progress\nwarning: both\nerror: both\nexception: broken\n"));
  // The listener hears all five calls, while the file has the repeated error only once.
  EXPECT_EQ(listener.Problems().size(), 5u);
  // This path is now a folder and cannot be opened as a file.
  EXPECT_THROW(LogOutput::SendToFile(folder.Path("new")), GameError);
}

TEST(LogOutput, AFaultThatComesBackInEveryFrameIsCountedOnceItsFirstLinesAreThere) {
  const TempFolder folder;
  LogOutput::SendToFile(folder.Path("client.log"));
  const auto linesLike = [&folder](const std::string& text) {
    const std::string log = folder.Read("client.log");
    int count = 0;
    for (size_t at = log.find(text); at != log.npos; at = log.find(text, at + 1)) ++count;
    return count;
  };

  // 900 frames of 1/30 second make 30 seconds. The error's number differs each time, so the lines
  // must be recognised as alike without it.
  for (int frame = 0; frame < 900; ++frame) {
    Clock::StartFrameByHand(1.0 / 30);
    Log::Error(Format("late by {0}", frame));
    Log::Error("INFO|progress");
  }
  Log::Error("another fault");
  // 20 of the 900 lines are written and 880 are held back, which is the number reported further
  // down. Progress lines are exempt.
  EXPECT_EQ(linesLike("error: late by"), 20);
  EXPECT_EQ(linesLike("INFO|progress"), 900);
  EXPECT_EQ(linesLike("error: another fault"), 1);

  // After 11 seconds without the fault, its next line is written again, preceded by the count and
  // the last text left out.
  Clock::StartFrameByHand(11);
  Log::Error("late by 5000");
  EXPECT_EQ(linesLike("left out 880 more like this: late by 899\nerror: late by 5000\n"), 1);
}

TEST(LogOutput, GoesOnOnceAFullDiskHasRoomAgain) {
  const TempFolder folder;
  LogOutput::SendToFile(folder.Path("client.log"));
  {
    // The disk is full only within this block; the file stays the log's target throughout.
    const FullDisk full;
    Log::Error("on a full disk");
  }
  Log::Error("with room");
  EXPECT_THAT(folder.Read("client.log"), EndsWith("error: with room\n"));
}

}  // namespace
}  // namespace Engine
