// The stand-in server as a program. It prints its address once it listens, and runs until it is ended.
#include <chrono>
#include <cstdio>
#include <optional>
#include <random>

#include "Engine/Io/Files.h"
#include "QorProtoBase/GameError.h"
#include "battlerunner/ContentDriver.h"
#include "standin/BuildSettings.h"
#include "standin/Log.h"
#include "standin/PackedTables.h"
#include "standin/Server.h"
#include "standin/play/DataFile.h"
#include "standin/services/VersionService.h"
#include "standin/services/level/StageCheck.h"
#include "standin/services/relay/RelayRooms.h"

namespace {

constexpr const char* kUsage = "usage: standin [--port NUMBER] [--data FOLDER] [--publish PACKAGE], or standin --check";
// The sample content's configuration files name this port.
constexpr uint16_t kDefaultPort = 18080;
constexpr uint16_t kAnyFreePort = 0;
constexpr int kWaitMs = 20;
// The relays' sockets do not end the wait.
constexpr int kWaitMsBesideRelays = 4;

struct CommandLine {
  std::optional<uint16_t> port;
  std::string dataFolder;
  std::string package;  // whose resources are offered as an update
};

CommandLine ParseCommandLine(std::span<char*> words) {
  if (words.size() % 2 != 0) throw GameError(kUsage);
  CommandLine line;
  for (size_t index = 0; index < words.size(); index += 2) {
    const std::string_view option = words[index];
    const char* value = words[index + 1];
    if (option == "--port" && ParseNumber<uint16_t>(value)) {
      line.port = ParseNumber<uint16_t>(value);
    } else if (option == "--data") {
      line.dataFolder = value;
    } else if (option == "--publish") {
      line.package = value;
    } else {
      throw GameError(kUsage);
    }
  }
  return line;
}

// Only a port that was asked for is insisted on. The game's port is the next one, where clients find a restarted
// server.
StandIn::Server Listen(const CommandLine& line) {
  const auto open = [&line, seed = std::random_device()()](uint16_t httpPort, uint16_t gamePort) {
    return StandIn::Server({.httpPort = httpPort, .gamePort = gamePort, .dataFolder = line.dataFolder, .seed = seed});
  };
  const uint16_t port = line.port.value_or(kDefaultPort);
  if (port != kAnyFreePort) {
    try {
      return open(port, static_cast<uint16_t>(port + 1));
    } catch (const GameError&) {  // perhaps the second one alone is taken
    }
  }
  try {
    return open(port, kAnyFreePort);
  } catch (const GameError&) {
    if (line.port) throw;
    return open(kAnyFreePort, kAnyFreePort);
  }
}

[[noreturn]] void Serve(const CommandLine& line) {
  std::optional<Engine::Files::FolderLock> dataLock;
  if (!line.dataFolder.empty()) dataLock.emplace(line.dataFolder);
  BattleRunner::ContentDriver battleDriver(StandIn::ContentFolder(), StandIn::PackedTableFolder());
  StandIn::Server server = Listen(line);
  if (!line.dataFolder.empty()) server.State<StandIn::BattleFiles>().folder = line.dataFolder + "/../EditorData";
  if (!line.package.empty()) server.State<StandIn::Release>() = StandIn::Release::FromPackage(line.package);
  std::printf("%s\n", server.Http().Address().c_str());
  std::fflush(stdout);

  auto last = std::chrono::steady_clock::now();
  while (true) {
    const auto now = std::chrono::steady_clock::now();
    server.Step(std::chrono::duration<double>(now - last).count(),
                StandIn::RelayRooms::IsAnyOpen(server) ? kWaitMsBesideRelays : kWaitMs);
    last = now;
  }
}

int CheckData() {
  StandIn::UsePackedTables();
  const std::vector<std::string> mistakes = StandIn::DataFileBase::CheckAll();
  for (const std::string& mistake : mistakes) StandIn::Log("error: {0}", mistake);
  return mistakes.empty() ? 0 : 1;
}

}  // namespace

int main(int argc, char** argv) {
  try {
    if (argc == 2 && std::string_view(argv[1]) == "--check") return CheckData();
    Serve(ParseCommandLine({argv + 1, argv + argc}));
  } catch (const GameError& error) {
    StandIn::Log("{0}", error.what());
    return 1;
  }
}
