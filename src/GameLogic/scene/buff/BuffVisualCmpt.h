// Shows an actor's buffs: effects while they last, when they trigger and when they end, a rim of light, a boss's icons.
#pragma once

#include <cstdint>
#include <vector>

#include "GameLogic/scene/actor/ActorCmpt.h"

namespace BattleCore {
class BufferItem;
}

namespace ResDef {
struct BuffEffectDef;
struct BuffVisualConfig;
}  // namespace ResDef

namespace TzGame {

class BuffVisualCmpt final : public ActorCmpt {
 private:
  struct BuffVisualItem {
    int32_t m_buffID = 0;
    const ResDef::BuffVisualConfig* m_visualConfig = nullptr;
    std::vector<uint64_t> m_effectList = {};  // those that loop
    bool m_visible = false;
  };

  void Awake() override;
  void OnDestroy() override;
  void OnBuffVisualBind(const EntityVisualEventParam& param);
  void OnBuffAdd(const BattleCore::BufferItem& buff);
  void OnBuffRmv(int32_t buffId);
  void OnBuffTriggerEffect(const BattleCore::BufferItem& buff);
  void SetAllBuffVisiable(bool visible);

  void SetVisible(BuffVisualItem& item, bool visible) const;
  void CreateBuffEndEffect(const ResDef::BuffVisualConfig& config) const;
  uint64_t CreateBuffEffect(const ResDef::BuffEffectDef& effect, float seconds) const;
  void RefreshBuffRimEffect() const;
  std::vector<int32_t> BuffIds() const;

  std::vector<BuffVisualItem> m_listBuffVisual;  // in the order of their arrival
};

}  // namespace TzGame
