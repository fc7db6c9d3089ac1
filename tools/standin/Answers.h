// The answers that follow from a request alone.
#pragma once

#include <optional>

#include "standin/GameSession.h"
#include "standin/Refusal.h"

namespace StandIn {

// Empty but for the numbers that the request has under the same names. Nothing for a request that has no answer.
std::optional<net::CSPkg> PlainAnswer(const net::CSPkg& request);

// In the plain answer's Result; where there is none, the reason goes out as a broadcast to this client.
void SendRefusal(GameSession& session, const net::CSPkg& request, const Reason& reason);

}  // namespace StandIn
