// What the build tells the stand-in about the content.
#pragma once

namespace StandIn {

extern const char* const kContentFolder;
extern const char* const kPackedTableFolder;
// The key of the packet cipher that the client's content names.
extern const char* const kContentEncryptKey;

class Server;
// Those of all services/**/<Name>Service.cpp: first the road into the game, then role/, then the rest by their paths.
void RegisterServices(Server& server);

}  // namespace StandIn
