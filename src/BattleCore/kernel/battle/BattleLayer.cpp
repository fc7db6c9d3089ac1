/*
 * Translates the battle's layer names into the host's layer indexes. Each layer has one cache for
 * the whole process, filled through the driver at the first call, so RegDriver must have run by
 * then.
 */
#include "BattleCore/kernel/battle/BattleLayer.h"

#include <optional>

#include "BattleCore/kernel/battle/BattleContext.h"
#include "BattleCore/kernel/battle/IBattleCoreDriver.h"

namespace BattleCore::BattleLayer {
namespace {

struct BattleLayerCache {
  int32_t LayerId() {
    // An optional marks what has not been asked yet, so layer index 0 is cached like the rest.
    if (!m_layerId) m_layerId = BattleContext::Driver().NameToLayer(m_name);
    return *m_layerId;
  }

  const char* m_name;
  std::optional<int32_t> m_layerId{};
};

// These positions must follow kNames; reordering that array alone would silently swap layers.
BattleLayerCache g_walker{kNames[0]};
BattleLayerCache g_boundary{kNames[1]};
BattleLayerCache g_sceneBox{kNames[2]};
BattleLayerCache g_sceneWater{kNames[3]};
BattleLayerCache g_attackerBox{kNames[4]};
BattleLayerCache g_defenderBox{kNames[5]};

}  // namespace

int32_t WalkerLayer() { return g_walker.LayerId(); }
int32_t BounderLayer() { return g_boundary.LayerId(); }
int32_t ColliderSceneBoxLayer() { return g_sceneBox.LayerId(); }
int32_t ColliderSceneWater() { return g_sceneWater.LayerId(); }
int32_t ColliderAtkBox() { return g_attackerBox.LayerId(); }
int32_t ColliderDefBox() { return g_defenderBox.LayerId(); }

}  // namespace BattleCore::BattleLayer
