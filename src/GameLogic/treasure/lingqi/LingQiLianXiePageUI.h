// The link that the beads of a spirit artefact have reached, and the next.
#pragma once

#include "GameLogic/treasure/lingqi/LingZhuCells.h"
#include "GameLogic/ui/Cells.h"
#include "GameProto/ResDef/ColorQuality.h"

namespace ResDef {
struct LingZhuLianXieConfig;
}

namespace TzGame {

class LianXieQuality : public LianXieQuality_tpl {
 public:
  void Fill(ResDef::ColorQuality quality);
};

// A step, beside that of the same level with the next quality.
class LianXieCard : public LianXieCard_tpl {
 public:
  void Fill(const std::string& title, const ResDef::LingZhuLianXieConfig& step);
  // In place of a step while none is reached.
  void FillCondition(const std::string& title, const std::string& condition);

 private:
  Cells<LingZhuAttrRow> m_rows;
};

class LingQiLianXiePageUI : public LingQiLianXiePageUI_tpl {
 private:
  void OnCreate() override;
  void ShowUnit(uint32_t lingQiId) override;
};

}  // namespace TzGame
