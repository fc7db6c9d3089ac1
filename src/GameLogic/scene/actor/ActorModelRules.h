// What tells the nine model parts apart: where each finds its row, where it hangs, and which setting hides its effects.
#pragma once

#include <cstdint>
#include <string_view>

#include "Engine/Math/Vector.h"
#include "GameLogic/scene/actor/ModelType.h"

namespace TzGame {

class ActorDisplayInfo;

// What the actor's present look says about one part. The texts belong to table rows.
struct ModelLook {
  std::string_view path = {};  // empty: no such part
  uint32_t modelId = 0;
  uint32_t effectId = 0;  // of FashionKindEffectConfig; for a magic treasure its own id
  std::string_view dummy = {};
  Engine::Vector3 offset = {};
  float scale = 1;
};

struct ModelRules {
  enum class Place {
    Root,
    // On its dummy point; without one it stays below the root.
    Dummy,
    // On its dummy point if it names one, else directly below the body.
    DummyOrBody,
  };
  enum class Hiding {
    Never,
    FashionOrGod,
    // The fashion setting for a player, the spirit setting for his shadow.
    ByOwner,
    MagicWeapon,
  };
  enum class Effects { None, OnPart, OnPartInBattleElseOnRoot, OfMagicTreasure };

  static const ModelRules& Of(ModelType type);

  ModelLook (*look)(const ActorDisplayInfo& info);
  Place place;
  Effects effects;
  Hiding hiding;
};

}  // namespace TzGame
