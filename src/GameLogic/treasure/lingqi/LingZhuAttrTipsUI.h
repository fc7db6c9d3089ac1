// The details of a bead, with all that can be done with it where it is.
#pragma once

#include "GameLogic/treasure/lingqi/LingQiData.h"
#include "UI/treasure/LingZhu.ui.h"

namespace TzGame {

struct LingZhuTipOptions {
  // The hole that it is in or is chosen for. Without one there are no buttons.
  LingQiHole hole = {};
  bool showStrengthen = false;
};

class LingZhuAttrTipsUI : public LingZhuAttrTipsUI_tpl {
 public:
  static void Open(uint32_t gid, const LingZhuTipOptions& options = {});

 private:
  void OnCreate() override;
  void Init(uint32_t gid, const LingZhuTipOptions& options);
  // Draws nothing anew once the bead is gone.
  void Fill();
  void FillPanel(const net::CSLingZhuEntry& bead);
  void FillButtons();
  void Strengthen() const;
  void SetLock() const;

  uint32_t m_gid = 0;
  LingZhuTipOptions m_options;
};

}  // namespace TzGame
