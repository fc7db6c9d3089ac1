#include "standin/services/FaultService.h"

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
