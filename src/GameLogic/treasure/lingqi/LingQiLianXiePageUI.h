// The link that the beads of a spirit artefact have reached, and the next.
#pragma once

#include "GameLogic/common/growth/AttrList.h"
#include "GameLogic/ui/Cells.h"
#include "UI/treasure/LingQi.ui.h"

namespace ResDef {
struct LingZhuLianXieConfig;
}

namespace TzGame {

class LianXieRow : public LianXieRow_tpl {
 public:
  void Fill(const AttrStep& step);
};

// A step, beside that of the same level with the next quality.
class LianXieCard : public LianXieCard_tpl {
 public:
  void Fill(const std::string& title, const ResDef::LingZhuLianXieConfig& step);
  // While none is reached.
  void FillCondition(const std::string& condition);

 private:
  void ShowLink(bool isReached);

  Cells<LianXieRow> m_rows;
};

class LingQiLianXiePageUI : public LingQiLianXiePageUI_tpl {
 private:
  void OnCreate() override;
  void ShowUnit(uint32_t lingQiId) override;
};

}  // namespace TzGame
