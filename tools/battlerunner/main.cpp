// The battle runner as a program. It ends with 0 when all went as asked, with 1 after a problem in the battle, and with
// 2 when it could not run.
#include <cstdio>
#include <fstream>

#include "QorProtoBase/BLogger.h"
#include "QorProtoBase/GameError.h"
#include "QorProtoBase/Text.h"
#include "battlerunner/ContentDriver.h"
#include "battlerunner/Runner.h"

namespace {

using namespace BattleRunner;

// Thrown as an error's text, so that main prints it and ends with 2.
constexpr const char* kUsage =
    "usage: battlerunner play SCRIPT [--seed NUMBER] [--record FILE] [--log]\n"
    "       battlerunner replay FILE [--log]";

struct CommandLine {
  bool isReplay = false;
  std::string input;
  // For play only; a replay takes its seed from the recording.
  int32_t seed = 1;
  std::string recordFile;
  bool showsLog = false;
};

struct TerminalLog final : BIDLogHandler {
  // Goes to stderr, to keep the result on stdout free of it.
  void Log(const BLogEvent& event) override { std::fprintf(stderr, "%s\n", event.Message.c_str()); }
};

CommandLine ParseCommandLine(const std::vector<std::string_view>& words) {
  if (words.size() < 2 || (words[0] != "play" && words[0] != "replay")) throw GameError(kUsage);
  CommandLine line;
  line.isReplay = words[0] == "replay";
  line.input = words[1];
  for (size_t index = 2; index < words.size(); ++index) {
    // Also guards the look at the next word. It is false for a replay, so --seed and --record end
    // in the usage text there, as does a seed that is no number.
    const bool takesValue = !line.isReplay && index + 1 < words.size();
    if (words[index] == "--log") {
      line.showsLog = true;
    } else if (words[index] == "--record" && takesValue) {
      line.recordFile = words[++index];
    } else if (words[index] == "--seed" && takesValue && ParseNumber<int32_t>(words[index + 1])) {
      line.seed = *ParseNumber<int32_t>(words[++index]);
    } else {
      throw GameError(kUsage);
    }
  }
  return line;
}

bool Run(const CommandLine& line) {
  if (line.showsLog) {
    BLogger::SetLogHandler(std::make_shared<TerminalLog>());
    BLogger::SetLevel(static_cast<uint32_t>(BLogLevel::ALL));
  }
  const std::optional<std::string> input = ReadFile(line.input);
  if (!input) throw GameError("can't read " + line.input);

  // Made before the battle, which needs a registered driver, and kept until the function returns.
  ContentDriver driver(CONTENT_FOLDER, TABLE_FOLDER);
  const Outcome outcome = line.isReplay ? Replay(Recording::FromBytes(*input)) : Play(Script::Parse(*input), line.seed);
  std::printf("%s\n", outcome.Describe().c_str());
  for (const std::string& problem : outcome.problems) std::printf("%s\n", problem.c_str());

  // The result has been printed by now, and a battle with problems is recorded as well.
  if (!line.recordFile.empty()) {
    // Binary, because the recording holds raw numbers and line breaks that must not be translated.
    std::ofstream file(line.recordFile, std::ios::binary);
    // The flush belongs to the condition: without it a failed write might show only when the file
    // closes, after the check.
    if (!(file << outcome.recording.ToBytes() << std::flush)) throw GameError("can't write " + line.recordFile);
  }
  return outcome.problems.empty();
}

}  // namespace

int main(int argc, char** argv) {
  try {
    // The first word is the program's own name and is left out.
    return Run(ParseCommandLine({argv + 1, argv + argc})) ? 0 : 1;
  } catch (const GameError& error) {
    std::fprintf(stderr, "%s\n", error.what());
    return 2;
  }
}
