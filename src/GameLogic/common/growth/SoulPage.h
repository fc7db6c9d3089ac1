// The page of the souls of one owner, and its rows. One class serves the mount, the wings and the spirit root:
//
//   Pages().BindChildPage<SoulPageOf<ResDef::ResSoulType::SOUL_RES_HORSE>>(TYPE_SOUL, ...);
#pragma once

#include "GameLogic/ui/Cells.h"
#include "GameProto/ResDef/ResSoulType.h"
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
  void Fill();
  virtual ResDef::ResSoulType Owner() const = 0;

  Cells<SoulRow> m_rows;
};

template <ResDef::ResSoulType kOwner>
class SoulPageOf : public SoulPage {
  ResDef::ResSoulType Owner() const override { return kOwner; }
};

}  // namespace TzGame
