/*
 * Runs the common part of a growth window: a strip of units, the chosen one's name and fight
 * value, and the pages below. Each change ends in Refresh, which takes the list from ListUnits,
 * has the derived window show the chosen unit through ShowUnit and passes its id on to the pages.
 * Follow ties Refresh to data events, and ShareChoice routes the choice through an event.
 */
#include "GameLogic/common/growth/GrowthWindow.h"

#include "GameLogic/app/Tr.h"
#include "GameLogic/common/rewards/BootyHelper.h"
#include "GameLogic/events/IActorLogicEvent.h"
#include "GameProto/texts/CommonTexts.h"

namespace TzGame {

UnitLook LookOfUnit(const GrowthUnit& unit, uint32_t itemId, bool isRed) {
  const BootyBaseShowData item = BootyHelper::GetBaseShowData(itemId, 0, ResDef::BootyItemType::BOOTY_ITEM_TYPE_GOODS);
  return {.id = unit.id,
          .icon = item.Icon,
          .quality = item.Quality,
          .corner = unit.isActive ? Tr(TextDefine::ID_LABEL_COMM_LV_EN, unit.level) : std::string(),
          .isLocked = !unit.isActive,
          .isFighting = unit.isFighting,
          .isRed = isRed};
}

void GrowthWindow::ScriptGenerator(SceneObject& root) {
  GrowthWindow_tpl::ScriptGenerator(root);
  HideModelsBeneath(*this);
  // The plain case, in which a choice concerns this window alone; ShareChoice replaces this
  // handler.
  m_itemUnits->onSelect = [this](uint32_t) { Refresh(); };
}

// Besides the system's own data it follows bag, purse and role level, since a unit's cost and
// needed level are measured against them.
void GrowthWindow::Follow(EventId dataChanged, EventId otherDataChanged) {
  live([this] { Refresh(); }, dataChanged, otherDataChanged, IActorLogicEvent::OnMainPlayerEquipChange,
       IActorLogicEvent::OnMainPlayerCurrencyChange, IActorLogicEvent::OnMainPlayerLevelChange);
}

void GrowthWindow::ShareChoice(const Event<uint32_t>& chosen) {
  // Only sends the event. This window hears it too, through the listener below, and refreshes
  // there, so a choice made here and one made elsewhere take the same path.
  m_itemUnits->onSelect = [chosen](uint32_t id) { chosen(id); };
  AddUIEvent(chosen, [this](uint32_t id) {
    m_itemUnits->Choose(id);
    Refresh();
  });
}

void GrowthWindow::ShowStage(bool isShown) {
  m_goShowcase.show(isShown);
  m_itemUnits.show(isShown);
}

void GrowthWindow::ShowName(const std::string& name, const std::string& rank) {
  m_itemName.m_textName.text(name);
  m_itemName.m_goStep.show(!rank.empty());
  m_itemName.m_textStep.text(rank);
}

void GrowthWindow::ShowFight(int64_t fightValue) { m_itemPower.m_textFight.number(fightValue); }

void GrowthWindow::Refresh() {
  m_itemUnits->Fill(ListUnits());
  // Asked after Fill, so that the choice is read with the new list in place; 0 means no unit.
  const uint32_t id = m_itemUnits->Selected();
  // Without a unit these parts are hidden, since their templates hold sample texts.
  for (const ObjectHandle& part : std::initializer_list<ObjectHandle>{m_itemName, m_itemPower, m_tfPages}) {
    part.show(id != 0);
  }
  if (id != 0) ShowUnit(id);
  // The id has to be set before the page refreshes, or the page would draw the unit chosen before.
  // With 0 the pages are hidden but still told.
  Pages().SetShareParam(0, id);
  Pages().RefreshCurrentChildPage();
}

}  // namespace TzGame
