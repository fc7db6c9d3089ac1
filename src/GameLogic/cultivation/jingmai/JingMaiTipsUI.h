// One meridian by itself: what it gives, its stage of cultivation, and the price of the next.
#pragma once

#include "GameLogic/common/growth/AttrList.h"
#include "GameLogic/common/growth/CostBlock.h"
#include "GameProto/net/CSJingMaiEntry.h"
#include "UI/cultivation/JingMaiUI.ui.h"

namespace TzGame {

class JingMaiTipsUI : public JingMaiTipsUI_tpl {
 public:
  void Init(uint32_t meridianId);
  ModalType GetModalType() const override { return ModalType::TransparentHaveClose; }

 private:
  void OnCreate() override;
  void Fill();
  void FillAttributes(const net::CSJingMaiEntry& meridian);
  void FillStage(uint32_t extraLevel);

  uint32_t m_curId = 0;
};

}  // namespace TzGame
