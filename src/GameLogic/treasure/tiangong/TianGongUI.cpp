/*
 * Runs the TianGong window: its three tabs, the list of units and the stage with the chosen unit's
 * model. ListUnits gives the order and the look of the units, and ShowUnit draws the chosen one
 * along with the total fight value and the tabs' red points. The model is remembered by unit id,
 * so drawing the same unit again doesn't restart its effects.
 */
#include "GameLogic/treasure/tiangong/TianGongUI.h"

#include "GameLogic/common/UIHelpers.h"
#include "GameLogic/events/ITianGongUI.h"
#include "GameLogic/role/CurrentRole.h"
#include "GameLogic/scene/ui/UIActorSkelAnimWidget.h"
#include "GameLogic/treasure/tiangong/TianGongData.h"
#include "GameLogic/treasure/tiangong/TianGongPages.h"
#include "GameProto/ResDef/TianGongJinJieConfig.h"
#include "GameProto/ResDef/TianGongTypeConfig.h"
#include "GameProto/Table.h"
#include "GameProto/texts/TreasureTexts.h"

namespace TzGame {
namespace {

enum class TianGongTab { Base, JinJie, LianXie };

constexpr int kSkeletonOrder = 2;  // above the effect

}  // namespace

void TianGongUI::OnCreate() {
  PlayEffect(*this, m_tfBGEffectRoot, CommonEffectID::EffectTianGongUIBG);
  m_modelWidget = CreateWidgetByType<UIActorSkelAnimWidget>(m_tfModelRoot);
  m_modelWidget->SetSortingOrder(kSkeletonOrder);
  ShowHelp(TextDefine::ID_LABEL_TIANGONG_RULE_TEXT);
  ShowCurrencies();
  Pages().BindChildPage<TianGongBasePageUI>(TianGongTab::Base, TextDefine::ID_LABEL_FABAO_BASE, "it_tg_gear");
  Pages().BindChildPage<TianGongJinJiePageUI>(TianGongTab::JinJie, TextDefine::ID_LABEL_TIANGONG_JINJIE_TABTITLE,
                                              "it_tg_blueprint");
  Pages().BindChildPage<TianGongLianXiePageUI>(TianGongTab::LianXie, TextDefine::ID_LABEL_TIANGONG_LIANXIE_TABTITLE,
                                               "tg_link");
  // The page of links is about all units, so the stage of a single one is hidden there.
  Pages().AddSwitchAction([this](PageId, PageId tab) { ShowStage(tab != PageId(TianGongTab::LianXie)); });
  ShowTabs(TianGongTab::Base);
  ShareChoice(ITianGongUI::SetCurSelectTianGong);
  Follow(ITianGongUI::TianGongDataChange);
}

// In table order, but for the one that fights: with that the window opens.
std::vector<UnitLook> TianGongUI::ListUnits() {
  const TianGongData& data = CurrentRole()->TianGongData();
  std::vector<GrowthUnit> units = data.Units();
  // Stable, so that the others keep their order: of units 1, 2 and 3 with 2 fighting, the list
  // becomes 2, 1, 3.
  std::ranges::stable_partition(units, &GrowthUnit::isFighting);
  std::vector<UnitLook> looks;
  for (const GrowthUnit& unit : units) {
    // Units are made from the rows of this same table, so each has its row here.
    const auto* type = Table<ResDef::TianGongTypeConfig>().Find(unit.id);
    const bool isRed = unit.CanActivate() || unit.CanLevelUp() || data.CheckTianGongCanFight(unit.id) ||
                       data.CheckTianGongCanJinJie(unit.id);
    UnitLook look = LookOfUnit(unit, type->ActivateItemID, isRed);
    look.icon = type->IconUrl;
    looks.push_back(look);
  }
  return looks;
}

void TianGongUI::ShowUnit(uint32_t tianGongId) {
  const TianGongData& data = CurrentRole()->TianGongData();
  const auto* type = Table<ResDef::TianGongTypeConfig>().Get(tianGongId);
  const auto* star = data.StarRowOf(tianGongId);
  if (type != nullptr) {
    ShowModel(*type);
    ShowName(type->TianGongName, star ? star->JieShuName : "");
  }
  ShowFight(data.GetTotalFight());
  // Asked of all units and not just the chosen one, so a tab can be red because of another unit.
  Pages().SetTabRedNode(TianGongTab::Base, data.CheckTianGongCanActive() || data.CheckTianGongCanLvUp());
  Pages().SetTabRedNode(TianGongTab::JinJie, data.CheckTianGongCanJinJie());
  Pages().SetTabRedNode(TianGongTab::LianXie, data.CheckTianGongCanLianXieActive());
}

void TianGongUI::ShowModel(const ResDef::TianGongTypeConfig& type) {
  // Stores the new id and compares the old one in a single step. For the same unit it stops here,
  // and the model and a waiting second effect go on undisturbed.
  if (std::exchange(m_curTianGongModelID, type.TianGongID) == type.TianGongID) return;
  m_modelWidget->UpdateDisplayInfo(type.UIModelID);
  m_modelWidget->SetForward(1);
  // Holds the row by reference and reads it again when the timer fires, so the caller must pass a
  // row that still exists by then.
  const auto showEffect = [this, &type](size_t which) {
    m_effect.Show(*this, m_tfEffectRoot, static_cast<CommonEffectID>(type.UIEffectID[which]));
  };
  showEffect(0);
  // A timer left from the former unit would play that unit's second effect over this one. It is
  // destroyed before the check below, so it also goes when the new unit has no second effect.
  GameTimerMgr::Instance().DestroyTimer(m_playAnimTimer);
  // The second effect takes the place of the first after PlayAnimTime; at 0 the first one stays.
  if (type.PlayAnimTime > 0) m_playAnimTimer = Scope().After(type.PlayAnimTime, [showEffect] { showEffect(1); });
}

}  // namespace TzGame
