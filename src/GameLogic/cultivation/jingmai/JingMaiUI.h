// The chain of meridians around the seated figure, and below it the one that is being tempered.
#pragma once

#include "GameLogic/common/FullWindow.h"
#include "GameLogic/common/growth/AttrList.h"
#include "GameLogic/common/growth/CostBlock.h"
#include "GameProto/ResDef/JingMaiBaseConfig.h"
#include "UI/cultivation/JingMaiUI.ui.h"

namespace ResDef {
struct JingMaiLevelConfig;
}

namespace TzGame {

class JingMaiItem : public JingMaiItem_tpl {
 public:
  void Fill(const ResDef::JingMaiBaseConfig& base);
};

class JingMaiUI : public JingMaiUI_tpl {
  void OnCreate() override;
  void FillChain();
  void FillCurrent();
  // What the next step costs, and its buttons.
  void FillTempering(const ResDef::JingMaiLevelConfig& level, bool isAtEnd);

  std::vector<Ref<JingMaiItem>> m_nodes;
};

}  // namespace TzGame
