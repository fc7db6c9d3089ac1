// The pictures that players have uploaded.
#pragma once

#include <string>

namespace StandIn {

class Server;

// By the address that the upload has answered.
bool HasPicture(Server& server, const std::string& address);

}  // namespace StandIn
