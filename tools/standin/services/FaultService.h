// Lets a person spoil the game connection from outside:
//   /faults?drop=1&repeat=1&delayMs=500&cmd=2002   sets the PacketFaults; without a query all is well again
//   /faults/cut                                    hangs up on every client
#pragma once

namespace StandIn {

class Server;

void RegisterFaultService(Server& server);

}  // namespace StandIn
