// The page of the souls of one owner, and its rows.
#pragma once

#include "GameLogic/ui/Cells.h"
#include "GameProto/ResDef/SoulBaseConfig.h"
#include "UI/common/WornGrowth.ui.h"

namespace TzGame {

class SoulAttr : public SoulAttr_tpl {
 public:
  void SetData(const ResDef::ResAttrImpactData& attribute, const std::string& prefix = {});
};

class SoulRow : public SoulRow_tpl {
 public:
  void UpdateUI(const ResDef::SoulBaseConfig& soul);

 private:
  Cells<SoulAttr> m_attrItems;
};

class SoulPage : public SoulPage_tpl {
  void OnCreate() override;
  void Fill() override;

  Cells<SoulRow> m_rows;
};

}  // namespace TzGame
