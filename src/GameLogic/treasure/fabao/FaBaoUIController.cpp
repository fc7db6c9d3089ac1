/*
 * Ties the events for magic treasures to their windows, so that callers need to know just the
 * event. The skill events carry a treasure type and a position; the skill is built afresh from the
 * current role each time, so a dialog opens with the levels of that moment.
 */
#include "GameLogic/common/growth/UnitSkillUI.h"
#include "GameLogic/events/IFaBaoUI.h"
#include "GameLogic/role/CurrentRole.h"
#include "GameLogic/treasure/fabao/FaBaoFuHunChooseUI.h"
#include "GameLogic/treasure/fabao/FaBaoNetMgr.h"
#include "GameLogic/treasure/fabao/FaBaoSkill.h"
#include "GameLogic/treasure/fabao/FaBaoUI.h"
#include "GameLogic/ui/WindowEvents.h"

namespace TzGame {
namespace {

// A position without a skill gives an empty UnitSkill, not an error.
UnitSkill SkillOf(uint32_t faBaoType, uint32_t skillPos) {
  return FaBaoSkill::At(CurrentRole()->FaBaoData(), faBaoType, skillPos).skill;
}

void OfferSkill(uint32_t faBaoType, uint32_t skillPos) {
  // Type and position are copied into the callback, since it runs after this function when the
  // player confirms.
  UnitSkillUI::OfferActivation(SkillOf(faBaoType, skillPos), [=] {
    FaBaoNetMgr::Instance().ActivateFaBaoSkillReq(static_cast<int32_t>(faBaoType), static_cast<int32_t>(skillPos));
  });
}

}  // namespace

void RegisterFaBaoUIController() {
  ShowOn<FaBaoUI>(IFaBaoUI::ShowFaBaoUI);
  GameEvent::AddListener(IFaBaoUI::ShowFaBaoSkillDetailUI, [](uint32_t faBaoType, uint32_t skillPos) {
    UnitSkillUI::ShowDetail(SkillOf(faBaoType, skillPos));
  });
  GameEvent::AddListener(IFaBaoUI::ShowFaBaoSkillActiveUI, OfferSkill);
  CloseOn<FaBaoFuHunChooseUI>(IFaBaoUI::CloseFaBaoFuHunChooseUI);
}

}  // namespace TzGame
