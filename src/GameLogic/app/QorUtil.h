// Small helpers that almost every feature calls.
#pragma once

#include <cstdint>
#include <functional>
#include <vector>

#include "GameLogic/net/CSMsgDelegate.h"

struct RecordType;

namespace Engine {
class SceneObject;
}

namespace TzGame::QorUtil {

bool CheckHaveError(CSMsgResult result, const net::CSPkg* package, const RecordType& messageType);

// The first call of every handler: true when no message came, which the player has then been told.
// It does not look at the message's own result.
template <class Message>
bool CheckHaveError(CSMsgResult result, const net::CSPkg* package) {
  return CheckHaveError(result, package, Message::kType);
}

enum class Detach { No, Yes };
// A pooled object goes back to its pool; null is harmless.
void SafeDestroy(Engine::SceneObject* object, Detach detach = Detach::No);
// For the whole tree; a `childLayer` other than 0 goes to all descendants instead.
void SetLayer(Engine::SceneObject* object, int layer, int childLayer = 0);

enum class PutBack { No, Yes };
// Draws up to `count` places of the list by their weights, whose sum must stay below 2^31. Weight 0 is never drawn.
std::vector<size_t> RandomIndices(std::vector<uint32_t> weights, uint32_t count, PutBack putBack);

template <class Item, class WeightOf>
std::vector<Item> RandomItem(const std::vector<Item>& items, uint32_t count, WeightOf weightOf, PutBack putBack) {
  std::vector<uint32_t> weights;
  for (const Item& item : items) weights.push_back(std::invoke(weightOf, item));
  std::vector<Item> drawn;
  for (const size_t index : RandomIndices(std::move(weights), count, putBack)) drawn.push_back(items[index]);
  return drawn;
}

// False, with a dialog that quits, for a desktop client that was started from a network share.
bool CheckValidClient();

}  // namespace TzGame::QorUtil
