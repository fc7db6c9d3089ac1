// What the build tells the stand-in about the content.
#pragma once

#include <cstdlib>
#include <string>

namespace StandIn {

// The build area whose content is used, from the environment; empty for the area at home.
inline std::string Area() {
  const char* area = std::getenv("AREA");
  return area == nullptr || std::string(area) == "CN" ? "" : area;
}

std::string ContentFolder();
std::string PackedTableFolder();
// The key of the packet cipher that the client's content names.
extern const char* const kContentEncryptKey;

class Server;
// Those of all services/**/<Name>Service.cpp: first the road into the game, then role/, then the rest by their paths.
void RegisterServices(Server& server);

}  // namespace StandIn
