// The loopback relay as a program. It prints its address once it listens, and runs until it is ended.
#include <chrono>
#include <cstdio>
#include <thread>

#include "QorProtoBase/GameError.h"
#include "QorProtoBase/Text.h"
#include "relay/RelayServer.h"

namespace {

constexpr const char* kUsage =
    "usage: relay [--port N] [--room ID] [--seq N] [--roles ID,ID...] [--slow 0|1]\n"
    "             [--loss PERCENT] [--repeat PERCENT] [--delay MS] [--jitter MS] [--seed N]";
// The loop has nothing to wake it when a datagram comes, so this pause bounds how often the socket
// is looked at, and keeps the program from using a whole processor.
constexpr std::chrono::milliseconds kPause{1};

template <class Number>
Number NumberOf(std::string_view text) {
  const std::optional<Number> number = ParseNumber<Number>(text);
  if (!number) throw GameError(kUsage);
  return *number;
}

// Each call settles one pair, so an option that is given twice keeps its last value.
void SetOption(Relay::ServerOptions& options, std::string_view name, std::string_view value) {
  if (name == "--port") {
    options.port = NumberOf<uint16_t>(value);
  } else if (name == "--room") {
    options.room.room.RoomID = NumberOf<uint32_t>(value);
  } else if (name == "--seq") {
    options.room.room.RoomSeq = NumberOf<uint32_t>(value);
  } else if (name == "--roles") {
    // The default roles would otherwise stay in front of the given ones and take the first player
    // numbers.
    options.room.roleIds.clear();
    for (const auto& role : Split(value, ',')) options.room.roleIds.push_back(NumberOf<uint64_t>(role));
  } else if (name == "--slow") {
    options.room.slowMode = NumberOf<uint16_t>(value) != 0;
  } else if (name == "--loss") {
    options.faults.lossPercent = NumberOf<uint16_t>(value);
  } else if (name == "--repeat") {
    options.faults.repeatPercent = NumberOf<uint16_t>(value);
  } else if (name == "--delay") {
    options.faults.delayMs = NumberOf<uint16_t>(value);
  } else if (name == "--jitter") {
    // Read as 16 unsigned bits, it is at most 65535 and never negative, so the line can add 1 to
    // it and use it as a divisor.
    options.faults.jitterMs = NumberOf<uint16_t>(value);
  } else if (name == "--seed") {
    options.seed = NumberOf<uint32_t>(value);
  } else {
    throw GameError(kUsage);
  }
}

[[noreturn]] void Serve(std::span<char*> words) {
  // Options come in pairs of name and value. An odd count would make the loop below read one word
  // past the end.
  if (words.size() % 2 != 0) throw GameError(kUsage);
  Relay::ServerOptions options;
  for (size_t index = 0; index < words.size(); index += 2) SetOption(options, words[index], words[index + 1]);

  Relay::RelayServer server(options);
  // The constructor has opened the port by now, so this is the real number even if 0 was asked
  // for.
  std::printf("127.0.0.1:%u\n", server.Port());
  // Output to a pipe is buffered, and the loop never ends, so a program that waits for this
  // address might not see it without the flush.
  std::fflush(stdout);
  // A steady clock doesn't jump when the system time is set, which would make datagrams and frames
  // due all at once or not at all.
  const auto start = std::chrono::steady_clock::now();
  while (true) {
    server.Step(std::chrono::duration<double>(std::chrono::steady_clock::now() - start).count());
    std::this_thread::sleep_for(kPause);
  }
}

}  // namespace

int main(int argc, char** argv) {
  try {
    // The first argument is the program's own name.
    Serve({argv + 1, argv + argc});
  } catch (const GameError& error) {
    std::fprintf(stderr, "%s\n", error.what());
    return 1;
  }
}
