// The pages of TianGong: raising a unit, advancing its star, and the links between all.
#pragma once

#include "GameLogic/common/growth/AttrList.h"
#include "GameLogic/common/growth/UnitLevelPage.h"
#include "GameLogic/cultivation/wuxue/DianCangItem.h"
#include "GameLogic/ui/Cells.h"
#include "UI/treasure/TianGong.ui.h"

namespace ResDef {
struct TianGongJinJieConfig;
struct TianGongLianXieConfig;
struct TianGongTypeConfig;
}  // namespace ResDef

namespace TzGame {

// Describes the unit in a single call to Fill and leaves the drawing and the buttons to
// UnitLevelPage.
class TianGongBasePageUI : public UnitLevelPage {
 private:
  void ShowUnit(uint32_t tianGongId) override;
};

// An attribute now, and with the next star.
class TianGongJinJieAttrImpactItem : public TianGongJinJieAttrImpactItem_tpl {
 public:
  void ShowPro(const AttrStep& step);
};

// What a star lets the unit do in battle.
class TianGongJinJieSkillEffectItem : public TianGongJinJieSkillEffectItem_tpl {
 public:
  // The number is the row's place in the list, from 1, and not its star.
  void Refresh(const ResDef::TianGongJinJieConfig& star, int number);
};

// Draws everything anew for each unit shown, and keeps nothing of the unit between calls.
class TianGongJinJiePageUI : public TianGongJinJiePageUI_tpl {
 private:
  void ShowUnit(uint32_t tianGongId) override;
  void ShowStageSkill(const ResDef::TianGongJinJieConfig& star);
  // A null next means the last star. The present row may be that of star 0.
  void ShowAttrInfo(const ResDef::TianGongJinJieConfig& star, const ResDef::TianGongJinJieConfig* next);
  void ShowSkillEffectInfo(uint32_t tianGongId);
  // Called only while there is a next star, but takes the row of the present one.
  void ShowNeeds(const ResDef::TianGongJinJieConfig& star);

  Cells<TianGongJinJieAttrImpactItem> m_attributes;
  Cells<TianGongJinJieSkillEffectItem> m_effects;
  Cells<DianCangActiveSkillItem> m_arts;
};

// One unit on the page of links, grey while it isn't owned.
class TianGongLianXieIconItem : public TianGongLianXieIconItem_tpl {
 public:
  void Refresh(const ResDef::TianGongTypeConfig& type);

 private:
  void OnCreate() override;
};

class TianGongLianXieItem : public TianGongLianXieItem_tpl {
 public:
  void Refresh(const ResDef::TianGongLianXieConfig& link);
};

// Doesn't depend on a chosen unit, so it is drawn whole each time it is shown or refreshed.
class TianGongLianXiePageUI : public TianGongLianXiePageUI_tpl {
 public:
  void OnPageShowed(int, int) override { RefreshCurrentChildPage(); }
  void RefreshCurrentChildPage() override;

 private:
  void OnCreate() override;

  // Made once in OnCreate and then only refreshed, whereas the rows of links are filled from the
  // table each time.
  std::vector<Ref<TianGongLianXieIconItem>> m_icons;
  Cells<TianGongLianXieItem> m_links;
};

}  // namespace TzGame
