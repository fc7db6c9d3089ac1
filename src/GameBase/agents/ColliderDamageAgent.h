// Asks whom a moving body has run into. Nothing in the client does damage by that: the battle core finds its hits
// itself.
#pragma once

#include <cstdint>
#include <optional>

namespace TzGame::ColliderDamageAgent {

// The actor's id; never any.
constexpr std::optional<uint32_t> CheckCollider() { return std::nullopt; }

}  // namespace TzGame::ColliderDamageAgent
