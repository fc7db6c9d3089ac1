/*
 * Sets up the reward windows and reward widgets in chosen states, listed by name in
 * kRewardSamples. Each function opens a window and fills it with sample awards. Widgets that have
 * no window of their own are put on an EmptyWindow. The functions take a Playthrough but do not
 * use it, since they work directly on UISys and the UI events.
 */
#include "GameLogic/common/rewards/CommonAwardUI.h"
#include "GameLogic/common/rewards/CommonBoxTipWidget.h"
#include "GameLogic/common/rewards/CommonChooseUI.h"
#include "GameLogic/common/rewards/GetRewardUI.h"
#include "GameLogic/common/rewards/GetRewardUIInBattle.h"
#include "GameLogic/events/ICommUI.h"
#include "GameLogic/ui/UISys.h"
#include "GameLogic/ui/bars/ProgressBarUI.h"
#include "Support/GameLogic/SampleRewards.h"
#include "Support/startup/WindowSamples.h"

namespace TzGame {
namespace {

// The ground on which widgets are shown.
using EmptyWindow = EmptyWindow_tpl;

void DrawOnce(Playthrough&) { UISys::Mgr().ShowWindow<CommonAwardUI>()->SetValue(SampleAwards(1)); }

void DrawTenTimes(Playthrough&) {
  CommonAwardUI* window = UISys::Mgr().ShowWindow<CommonAwardUI>();
  window->SetValue(SampleAwards(10));
  window->SetCostBtn("ic_gem", "1800", {}, "再抽十次");
}

void ChoosePets(Playthrough&) {
  ICommUI::ShowCommonChooseUI({.m_textName = "一键合成",
                               .m_textTip = "所选品质的灵宠将被用作材料",
                               .m_ChooseType = CommonChooseType::ChoosePet,
                               .OkBtnCb = {}});
  // The event does not return the window, so it is fetched by type. It must already be open here
  // and hold two rows at least, because neither is checked.
  const ObjectHandle rows = UISys::Mgr().GetWindow<CommonChooseUI>()->m_rectContent;
  // Clicks the first two rows, so that the sample shows chosen rows beside any that are not.
  for (const size_t row : {0, 1}) rows.object()->Children()[row]->GetBelow<Button>()->onClick();
}

void OpenBox(Playthrough&) {
  EmptyWindow* ground = UISys::Mgr().ShowWindow<EmptyWindow>();
  ground->CreateWidgetByType<CommonBoxTipWidget>(ground->rootObject())->SetValue(SampleAwards(2), {220, -100, 0});
}

// Lays out four columns of cells in two rows with a progress bar below. The upper row shines and
// the lower one shows the variants of a cell without the effect.
void LayOutCells(Playthrough&) {
  constexpr float kPitch = 160;
  EmptyWindow* ground = UISys::Mgr().ShowWindow<EmptyWindow>();
  UiRect& panel = UiRect::Create("panel", ground->rootObject());
  panel.Object().Add<Image>().SetSpriteByName("panel_grand");
  panel.SetSize({700, 560});
  const auto addCell = [ground](int column, float y) {
    RewardItemEx* cell = ground->CreateWidgetByType<RewardItemEx>(ground->rootObject());
    // Centres the four columns around 0, at x -240, -80, 80 and 240.
    cell->transform()->SetAnchoredPosition({(static_cast<float>(column) - 1.5f) * kPitch, y});
    return cell;
  };
  for (int column = 0; column < 4; ++column) {
    BootyBaseShowData reward = BootyHelper::GetBaseShowData(SampleAwards(4).AwardItem[column]);
    // Each column gets the next quality, starting from COLOR_ZI. The name of the quality icon
    // belongs to the quality before this change and is therefore cleared.
    reward.Quality = static_cast<ResDef::ColorQuality>(static_cast<int>(ResDef::ColorQuality::COLOR_ZI) + column);
    reward.QualityIconName.clear();
    RewardItemEx* shining = addCell(column, kPitch);
    shining->InitItem(reward);
    shining->ShowEffect(true);

    RewardItemEx* plain = addCell(column, 0);
    // Each lower cell shows one variant: round in column 0, selected in column 1, grey in column 2
    // and unchanged in column 3.
    plain->InitItem(reward, column == 0 ? FrameShape::Round : FrameShape::Square);
    plain->ShowHideSelect(column == 1);
    plain->SetIconGray(column == 2);
  }
  ProgressBarUI* bar = ground->CreateWidgetByType<ProgressBarUI>(ground->rootObject());
  bar->transform()->SetAnchoredPosition({0, -kPitch});
  bar->SetVale(6, 10);
}

}  // namespace

// The key is the window, followed by a dot and the variant or the widget that is shown on the
// empty ground.
const WindowSamples kRewardSamples = {
    {"CommonAwardUI", DrawTenTimes},
    {"CommonAwardUI.one", DrawOnce},
    {"CommonChooseUI", ChoosePets},
    {"EmptyWindow.CommonBoxTipWidget", OpenBox},
    {"EmptyWindow.RewardItem", LayOutCells},
    {"GetRewardUI", [](Playthrough&) { ICommUI::ShowGetRewardUI(SampleAwards(4), false); }},
    {"GetRewardUI.many", [](Playthrough&) { ICommUI::ShowGetRewardUI(SampleAwards(20), false); }},
    {"GetRewardUIInBattle", [](Playthrough&) { UISys::Mgr().ShowWindow<GetRewardUIInBattle>()->Init(3); }},
};

}  // namespace TzGame
