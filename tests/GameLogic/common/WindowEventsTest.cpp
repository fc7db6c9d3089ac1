// What the events of growth windows do for whoever raises them.
#include "GameLogic/common/growth/ModelView.h"
#include "GameLogic/companion/horse/EnumHorseMainUITabType.h"
#include "GameLogic/companion/horse/HorseMainUI.h"
#include "GameLogic/events/IFaBaoUI.h"
#include "GameLogic/events/IFashionUI.h"
#include "GameLogic/events/IHorseUI.h"
#include "GameLogic/events/ILingQiUI.h"
#include "GameLogic/events/IPetUI.h"
#include "GameLogic/events/ITianFuUI.h"
#include "GameLogic/events/IWelfareUI.h"
#include "GameLogic/pet/fashion/FashionUI.h"
#include "GameLogic/pet/pets/PetUI.h"
#include "GameLogic/scene/ui/UIActorWidget.h"
#include "GameLogic/ui/UISys.h"
#include "Support/startup/PlayedGame.h"

namespace TzGame {
namespace {

// Tells whether the actor in the window's model view is visible. The window must be open, because
// the result of GetWindow is used without a check, and it needs an m_itemStand that holds an
// m_itemModel.
template <class Window>
bool ShowsModel() {
  return UISys::Mgr().GetWindow<Window>()->m_itemStand.m_itemModel.template as<ModelView>().Actor().Visible();
}

TEST_F(PlayedVeteran, TheModelOfAWindowIsHiddenAndShownByItsEvent) {
  // Each row joins the way to open a window, the event that switches its model and the reader for
  // that window, so one loop serves three window types.
  const struct {
    Delegate<void()> open;
    Event<bool> showModel;
    bool (*showsModel)();
  } windows[] = {
      {[] { IPetUI::ShowPetUI(); }, IPetUI::ShowPetUIModel, ShowsModel<PetUI>},
      {[] { IFashionUI::ShowFashionUI(); }, IFashionUI::ShowFashionUIModel, ShowsModel<FashionUI>},
      {[] { IHorseUI::ShowHorseMainUI(EnumHorseMainUITabType::TYPE_BASE_INFO); }, IHorseUI::ShowHorseUIModel,
       ShowsModel<HorseMainUI>},
  };
  for (const auto& [open, showModel, showsModel] : windows) {
    open();
    Wait(1);
    // Every value is sent twice, so an event that merely toggled the model would fail at the
    // second and the fourth step.
    for (const bool isShown : {false, false, true, true}) {
      showModel(isShown);
      EXPECT_EQ(showsModel(), isShown) << showModel.Name();
    }
  }
}

TEST_F(PlayedVeteran, AUnitIsChosenByItsWindowsEvent) {
  constexpr uint32_t kGourd = 1;
  IFaBaoUI::ShowFaBaoUI();
  Wait(1);
  EXPECT_EQ(TextOf("FaBaoUI/m_itemName/m_textName"), "宝莲灯");
  // The name is read right after the event, without a wait, so the choice has to take effect at
  // once.
  IFaBaoUI::SetCurSelectFaBao(kGourd);
  EXPECT_EQ(TextOf("FaBaoUI/m_itemName/m_textName"), "紫金葫芦");

  ILingQiUI::ShowLingQiUI();
  Wait(1);
  // Only a change is checked here, so the test doesn't depend on which unit comes first.
  const std::string first = TextOf("LingQiUI/m_itemName/m_textName");
  Tap("LingQiUI/m_btnRight");
  EXPECT_NE(TextOf("LingQiUI/m_itemName/m_textName"), first);
}

TEST_F(PlayedVeteran, DialogsOpenAndCloseByTheirEvents) {
  constexpr uint32_t kGourd = 1;
  IFaBaoUI::ShowFaBaoSkillDetailUI(kGourd, 1);
  EXPECT_TRUE(IsShown("UnitSkillUI"));
  PressBack();
  IWelfareUI::ShowXianJunBaoKuRuleUI();
  Wait(0.5);
  EXPECT_NE(TopWindow(), "GameMainUI");
  PressBack();
  ITianFuUI::ShowTianFuTipsUI(0);
  // The close follows the opening directly, without a frame between them, and must still win.
  ITianFuUI::CloseTianFuTipsUI();
  Wait(0.1);
  EXPECT_FALSE(IsShown("TianFuTipsUI"));
}

}  // namespace
}  // namespace TzGame
