// Lets a person spoil the game connection from outside:
//   /faults?drop=1&repeat=1&delayMs=500&cmd=2002   sets the PacketFaults; without a query all is well again
//   /faults/cut                                    hangs up on every client
#include "standin/Server.h"

namespace StandIn {

void RegisterFaultService(Server& server) {
  server.Http().Route("/faults", [&server](const HttpRequest& request) {
    const auto number = [&](const char* key) { return ParseNumber<uint16_t>(request.Query(key)).value_or(0); };
    server.Game().Faults() = {.dropNext = number("drop"),
                              .repeatNext = number("repeat"),
                              .delaySeconds = number("delayMs") / 1000.0,
                              .onlyCmd = number("cmd")};
    return HttpResponse();
  });
  server.Http().Route("/faults/cut", [&server](const HttpRequest&) {
    server.Game().CloseAll();
    return HttpResponse();
  });
}

}  // namespace StandIn
