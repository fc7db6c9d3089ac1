/*
 * Shows one meridian, chosen by the id given to Init, and asks the server to raise its extra
 * level. Every refresh goes through Fill, which reads the entry anew and passes it on to the
 * attributes, the stage and the cost. A meridian that is not held is shown as if at level 1
 * without cultivation.
 */
#include "GameLogic/cultivation/jingmai/JingMaiTipsUI.h"

#include "GameLogic/app/Tr.h"
#include "GameLogic/common/attributes/AttrHelper.h"
#include "GameLogic/cultivation/jingmai/JingMaiNetMgr.h"
#include "GameLogic/cultivation/jingmai/JingMaiSys.h"
#include "GameLogic/events/IActorLogicEvent.h"
#include "GameLogic/events/IJingMaiUI.h"
#include "GameProto/ResDef/JingMaiBaseConfig.h"
#include "GameProto/Table.h"
#include "GameProto/texts/CultivationTexts.h"

namespace TzGame {
namespace {

// One that is not held takes its name from the base table. A held one is named by its extra level
// once that is above 0, and by its level before. A missing row gives an empty name.
std::string NameOfMeridian(uint32_t id, const net::CSJingMaiEntry* held) {
  const auto nameIn = [](const auto* row) { return row ? std::string(row->Name) : std::string(); };
  if (held == nullptr) return nameIn(Table<ResDef::JingMaiBaseConfig>().Get(id));
  return held->JingMaiExtraLv > 0 ? nameIn(JingMaiCfgMgr::ExtraLevelOf(*held)) : nameIn(JingMaiCfgMgr::LevelOf(*held));
}

}  // namespace

void JingMaiTipsUI::OnCreate() {
  m_btnClose.click([this] { Close(); });
  // The id is read at the click, so it is the one that Init has set by then.
  m_btnLevelUp.click([this] { JingMaiNetMgr::Instance().SendJingMaiExtraLvUpReq(m_curId); });
  live([this] { Fill(); }, IJingMaiUI::RefreshJingMaiData, IActorLogicEvent::OnMainPlayerEquipChange,
       IActorLogicEvent::OnMainPlayerCurrencyChange);
}

void JingMaiTipsUI::Init(uint32_t meridianId) {
  m_curId = meridianId;
  Fill();
}

void JingMaiTipsUI::Fill() {
  // An id of 0 means that Init has not chosen a meridian yet, and a refresh that comes before then
  // has nothing to show.
  if (m_curId == 0) return;
  const net::CSJingMaiEntry* held = JingMaiSys::Instance().GetJingMaiById(m_curId);
  const net::CSJingMaiEntry meridian = held ? *held : net::CSJingMaiEntry{.JingMaiID = m_curId, .JingMaiLv = 1};
  m_textEquipName.text(NameOfMeridian(m_curId, held));
  FillAttributes(meridian);
  FillStage(meridian.JingMaiExtraLv);

  const auto* next = Table<ResDef::JingMaiExtraLevelConfig>().Find(m_curId, meridian.JingMaiExtraLv + 1);
  // GetExtraMaxLevel gives 0 where no row is marked full, which hides the cost as well.
  m_goCost.show(next && meridian.JingMaiExtraLv < JingMaiCfgMgr::GetExtraMaxLevel(m_curId));
  if (next != nullptr) m_itemCost->Fill(Cost::Of(*next));
  // The button goes by the item alone, and leaves the rest to the server.
  const bool hasItem = next && Cost::Item(next->CostItemID, next->CostItemCnt).HasItem();
  m_btnLevelUp.grey(!hasItem);
  m_btnLevelUp.m_goRed.show(hasItem);
}

void JingMaiTipsUI::FillAttributes(const net::CSJingMaiEntry& meridian) {
  std::vector<ResDef::ResAttrImpactData> grown;
  if (const ResDef::JingMaiLevelConfig* level = JingMaiCfgMgr::LevelOf(meridian)) {
    grown.assign(std::begin(level->AttrList), std::end(level->AttrList));
  }
  // These are the meridian's own values. What earlier meridians add, as in TotalsAt, is left out.
  for (ResDef::ResAttrImpactData& bonus : grown) bonus.Value = JingMaiCfgMgr::GrownValue(bonus.Value, meridian);
  m_itemAttrs->Fill(AttrSteps(grown));
}

// The first stage until the second is reached.
void JingMaiTipsUI::FillStage(uint32_t extraLevel) {
  const auto stages =
      Table<ResDef::JingMaiExtraLevelConfig>().Where(&ResDef::JingMaiExtraLevelConfig::JingMaiID, m_curId);
  m_goExtra.show(stages.size() > 1);
  if (stages.size() <= 1) return;
  // With stages at levels 1 and 2, level 0 shows the first as inactive, level 1 shows it as active
  // with the gain of the next, and level 2 shows the second.
  const bool isPastFirst = extraLevel > stages[0]->JingMaiExtraLv;
  const ResDef::JingMaiExtraLevelConfig& stage = *stages[isPastFirst ? 1 : 0];
  const bool isActive = extraLevel >= stage.JingMaiExtraLv;

  m_goExtra.sprite(isActive ? "card_special" : "card");
  m_imgStage.sprite(isPastFirst ? "lt_bk_xuewei04" : "lt_bk_xuewei03");
  m_imgStage.grey(!isActive);
  m_textTitle.text(Tr(TextDefine::ID_LABEL_JINGMAI_ACTIVE, stage.Name));
  m_textTitle.color(Color::FromRgb(isActive ? 0xAF2500 : 0x86684A));
  m_textDesc.text(Format(stage.Desc, GeneralText(stage.GrowthFactor * 100)));
  m_goUp.show(isActive && !isPastFirst);
  // The gain is the difference of the two shares: from 0.1 to 0.25 it is 0.15. The check on the
  // size above ensures that the second stage exists.
  m_textUpValue.text(AttrHelper::ValueText(stages[1]->GrowthFactor - stages[0]->GrowthFactor, true));
}

}  // namespace TzGame
