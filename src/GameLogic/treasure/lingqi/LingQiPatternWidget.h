// The holes of a spirit artefact, in the pattern that is its own, and the lines that join them.
#pragma once

#include <optional>

#include "GameLogic/treasure/lingqi/LingQiData.h"
#include "GameLogic/ui/effects/EffectSlot.h"
#include "UI/treasure/LingQi.ui.h"

namespace ResDef {
struct LingZhuInlayTypeConfig;
}

namespace TzGame {

class LingQiNodeItem : public LingQiNodeItem_tpl {
 public:
  void Fill(const LingQiHole& hole, bool isOpen);
  // The line that leads from this hole to the next.
  void ShowLine(const LingQiHole& hole, bool isShown);
  // OnDelayUnlockLingQiNode tells that it has arrived there.
  void DrawLine();

 private:
  // Either may be null.
  void FillBead(const net::CSLingZhuEntry* bead, const ResDef::LingZhuInlayTypeConfig* inlay);
  void OnLineEvent(int eventId);
  void TellThatLineIsDrawn() const;

  Ref<SceneObject> m_line;
  LingQiHole m_hole;
  EffectSlot m_beadEffect;
};

class LingQiPatternWidget : public LingQiPatternWidget_tpl {
 public:
  // A hole that opens before the player's eyes stays shut until the line from the one before has reached it.
  void Fill(uint32_t lingQiId);

 private:
  void OnCreate() override;
  void OnHidden() override { m_shownOpenCount.reset(); }
  void OpenHole(uint32_t lingQiId, uint32_t order);

  std::vector<LingQiNodeItem*> m_nodes;
  uint32_t m_lingQiId = 0;
  std::optional<size_t> m_shownOpenCount;
  EffectSlot m_effect;
};

}  // namespace TzGame
