/*
 * Draws the chain of meridians with their connecting lines, and the level, attributes and price of
 * the current one. One refresh function fills both parts from JingMaiSys and the tables whenever
 * meridians, equipment, currency or the role's level change. The buttons only send requests, and
 * their results show after such an event. Clicks on a meridian or on the rule button raise events
 * that open other windows.
 */
#include "GameLogic/cultivation/jingmai/JingMaiUI.h"

#include "GameLogic/app/Tr.h"
#include "GameLogic/common/UIHelpers.h"
#include "GameLogic/common/growth/ModelView.h"
#include "GameLogic/cultivation/jingmai/JingMaiNetMgr.h"
#include "GameLogic/cultivation/jingmai/JingMaiSys.h"
#include "GameLogic/events/IActorLogicEvent.h"
#include "GameLogic/events/IJingMaiUI.h"
#include "GameLogic/role/CurrentRole.h"
#include "GameProto/Table.h"
#include "GameProto/texts/CommonTexts.h"
#include "GameProto/texts/CultivationTexts.h"

namespace TzGame {
namespace {

struct MeridianLook {
  const char* sprite;
  uint32_t nameColour;
};

// The order of the tests matters: a null meridian has to return before its extra row is looked up.
MeridianLook LookOfMeridian(const net::CSJingMaiEntry* meridian) {
  constexpr MeridianLook kShut{"lt_bk_xuewei", 0xCFDFD3};
  constexpr MeridianLook kOpen{"lt_bk_xuewei02", 0xFFFFFF};
  constexpr MeridianLook kCultivated{"lt_bk_xuewei03", 0xF89308};
  constexpr MeridianLook kPerfected{"lt_bk_xuewei04", 0xFF5F45};
  const ResDef::JingMaiLevelConfig* level = meridian ? JingMaiCfgMgr::LevelOf(*meridian) : nullptr;
  if (level == nullptr) return kShut;
  const ResDef::JingMaiExtraLevelConfig* extra = JingMaiCfgMgr::ExtraLevelOf(*meridian);
  if (extra == nullptr) return kOpen;
  if (level->LvFull != 1 || meridian->JingMaiExtraLv == 0) return kShut;
  return extra->ExtraLvFull == 1 ? kPerfected : kCultivated;
}

float ShareOfMeridian(uint32_t part, uint32_t whole) {
  // A whole of 0 counts as full, which also avoids dividing by it. Otherwise 3 of 10 gives 0.3.
  return whole == 0 ? 1 : static_cast<float>(part) / static_cast<float>(whole);
}

}  // namespace

void JingMaiItem::Fill(const ResDef::JingMaiBaseConfig& base) {
  const net::CSJingMaiEntry current = JingMaiSys::Instance().GetCurJingMai();
  const bool isCurrent = current.JingMaiID == base.ID;
  // The current entry comes from the list, because a role without any meridian has a first-level
  // entry there that GetJingMaiById doesn't know. The first meridian then shows as open and
  // selected.
  const net::CSJingMaiEntry* meridian = isCurrent ? &current : JingMaiSys::Instance().GetJingMaiById(base.ID);
  const MeridianLook look = LookOfMeridian(meridian);
  m_imgState.sprite(look.sprite);
  m_textStateName.text(base.Name);
  m_textStateName.color(Color::FromRgb(look.nameColour));
  m_textLevel.text(meridian ? std::to_string(meridian->JingMaiLv) : "");
  m_goLock.show(meridian == nullptr);
  m_goSelect.show(isCurrent);
  m_goRed.show(meridian && JingMaiSys::CanCultivate(*meridian));
  click([id = base.ID] { IJingMaiUI::ShowJingMaiDetail(id); });
}

void JingMaiUI::OnCreate() {
  HideModelsBeneath(*this);
  // The scene decides how many items there are. FillChain hides those without a row in the base
  // table, and rows beyond the last item are not drawn.
  for (SceneObject* node : m_rectJingMaiNode->Children()) m_nodes.push_back(CreateWidget<JingMaiItem>(node));
  m_btnRule.show(true);
  m_btnRule.click([] { IJingMaiUI::ShowJingMaiRule(); });

  const uint32_t many = JingMaiCfgMgr::MultipleTemperCount();
  m_btnCuiTiOne.click([] { JingMaiNetMgr::Instance().SendJingMaiLvUpReq(1); });
  m_btnCuiTiTen.click([many] { JingMaiNetMgr::Instance().SendJingMaiLvUpReq(many); });

  const auto fill = [this] {
    FillChain();
    FillCurrent();
  };
  // The role's level matters because it can grey the buttons, and equipment and currency because
  // costs and red dots depend on what he owns.
  live(fill, IJingMaiUI::RefreshJingMaiData, IActorLogicEvent::OnMainPlayerEquipChange,
       IActorLogicEvent::OnMainPlayerCurrencyChange, IActorLogicEvent::OnMainPlayerLevelDataChange);
}

void JingMaiUI::FillChain() {
  const std::span<const ResDef::JingMaiBaseConfig> bases = Table<ResDef::JingMaiBaseConfig>().All();
  for (size_t i = 0; i < m_nodes.size(); ++i) {
    m_nodes[i]->Show(i < bases.size());
    if (i < bases.size()) m_nodes[i]->Fill(bases[i]);
  }

  const std::vector<net::CSJingMaiEntry> meridians = JingMaiSys::Instance().GetJingMaiList();
  const std::vector<SceneObject*>& lines = m_rectLineNode->Children();
  for (size_t i = 0; i < lines.size(); ++i) {
    float progress = 0;
    if (i < meridians.size()) {
      const ResDef::JingMaiLevelConfig* last = JingMaiCfgMgr::GetJingMaiMaxLevelCfg(meridians[i].JingMaiID);
      // Lines and entries are matched by position, with the entries in order of id. If the third
      // is at level 5 of 10, the third line is half full, and lines past the last entry stay
      // empty.
      progress = ShareOfMeridian(meridians[i].JingMaiLv, last ? last->JingMaiLv : 0);
    }
    ObjectHandle(lines[i]).find<ImageHandle>("m_imgFill").fill(progress);
  }
}

void JingMaiUI::FillCurrent() {
  const JingMaiSys& state = JingMaiSys::Instance();
  const net::CSJingMaiEntry current = state.GetCurJingMai();
  const ResDef::JingMaiLevelConfig* level = JingMaiCfgMgr::LevelOf(current);
  const ResDef::JingMaiChengHaoConfig* title = state.GetCurChengHao();
  m_textName.text(level ? level->Name : "");
  m_textLevel.text(title ? Format("({0})", title->ChengHaoName) : "");
  m_itemScore.m_textFight.number(state.CurJingMaiScore());
  // Without a row for the level, the parts below keep what they showed before.
  if (level == nullptr) return;

  // A full level alone is not the end: one that still asks for experience leads on to the next
  // meridian.
  const bool isAtEnd = level->LvFull == 1 && level->FullExp == 0;
  m_itemExperience.m_imgFill.fill(ShareOfMeridian(current.JingMaiExp, level->FullExp));
  m_itemExperience.m_textProgress.text(Format("{0}/{1}", current.JingMaiExp, level->FullExp));
  m_itemExperience.m_textProgress.show(!isAtEnd);
  m_goMaxLevel.show(isAtEnd);

  const auto now = state.TotalsAt(current);
  // A full level is compared with level 1 of the next meridian, any other with the next level of
  // the same one. If meridian 2 is full at level 10, the comparison is with meridian 3 at level 1.
  const auto next = level->LvFull == 1
                        ? state.TotalsAt({.JingMaiID = current.JingMaiID + 1, .JingMaiLv = 1})
                        : state.TotalsAt({.JingMaiID = current.JingMaiID, .JingMaiLv = current.JingMaiLv + 1});
  // Where no next row exists, the current totals stand on both sides, so no gain appears.
  m_itemAttrs->Fill(AttrSteps(now, next.empty() ? now : next));
  FillTempering(*level, isAtEnd);
}

void JingMaiUI::FillTempering(const ResDef::JingMaiLevelConfig& level, bool isAtEnd) {
  const Cost money = Cost::Of(level);
  // The block shows the price of a single tempering, while the buttons below multiply the money by
  // their count.
  isAtEnd ? m_itemCost->FillNote(Tr(TextDefine::ID_LABEL_STRONGTHEN_MAX_LEVEL))
          : m_itemCost->FillAll({Cost::Money(ResDef::CurrencyType::CURRENCY_MAILUO, level.CostMaiLuo), money});
  const uint32_t many = JingMaiCfgMgr::MultipleTemperCount();
  // The end is tested first, so the level limit doesn't apply there. Without a role nothing counts
  // as waiting.
  const bool waitsForRole = !isAtEnd && CurrentRole() && CurrentRole()->Level() < level.MinPlayerLevel;
  m_btnCuiTiTen.m_textName.text(Tr(TextDefine::ID_LABEL_JINGMAI_MULTIP_CUITI_TIP, many));
  const bool hasPrice = money.amount != 0;
  for (const auto& [button, times] : {std::pair{&m_btnCuiTiOne, 1u}, {&m_btnCuiTiTen, many}}) {
    // Greying goes by the end and the role's level alone. A price that he can't pay doesn't grey a
    // button.
    button->grey(isAtEnd || waitsForRole);
    button->m_textCost.show(hasPrice);
    button->m_imgCost.show(hasPrice);
    // With a price of 100 and a count of 10, the buttons show 100 and 1000.
    if (hasPrice) ShowCost(button->m_textCost, button->m_imgCost, money.currency, money.Times(times).amount);
  }
}

}  // namespace TzGame
