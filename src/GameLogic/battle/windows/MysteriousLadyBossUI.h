// The merchant of a stage, who sells each of her goods once.
#pragma once

#include <vector>

#include "GameLogic/ui/Cells.h"
#include "GameProto/ResDef/ItemAttributeData.h"
#include "UI/battle/Encounters.ui.h"

namespace TzGame {

class MerchantGoodsCard;

class MysteriousLadyBossUI : public MysteriousLadyBossUI_tpl {
 public:
  // The list holds one id, of MysteriousLadyBossConfig; anything else closes the window.
  void Init(uint32_t gid, int skillCnt, std::span<const int32_t> skillList);

 private:
  void OnCreate() override;
  void OnDestroy() override;

  void Fill();
  void Buy(int index);

  int m_curLadyBossEventID = 0;
  // Without the offer's empty slots; the server counts them so too.
  std::vector<ResDef::ItemAttributeData> m_attrList;
  Cells<MerchantGoodsCard> m_cards;
};

}  // namespace TzGame
