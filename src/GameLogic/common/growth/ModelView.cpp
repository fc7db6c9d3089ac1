/*
 * Shows one model, or the role, through a UIActorWidget, and counts what hides it. ShowModel and
 * ShowRole settle the turn and the look, and both end in Place, which sets scale and height and
 * has the effects made anew. Hiding goes through Cover's count alone, whether an event or a window
 * asks for it. Each created view also enters a shared list, from which HideModelsBeneath covers
 * the views of other windows.
 */
#include "GameLogic/common/growth/ModelView.h"

#include "Engine/Ui/EventTrigger.h"
#include "GameLogic/app/QorUtil.h"
#include "GameLogic/events/IChatUI.h"
#include "GameLogic/events/ICommUI.h"
#include "GameLogic/events/IXiangYangUI.h"
#include "GameLogic/scene/ui/UIActorWidget.h"
#include "GameLogic/ui/UIWindow.h"
#include "GameProto/ResDef/ModelConfig.h"
#include "GameProto/Table.h"

namespace TzGame {
namespace {

constexpr float kFacingPlayerDegrees = -180;

std::vector<Ref<ModelView>> g_modelViews;
int g_coveringWindows = 0;

}  // namespace

void ModelView::OnCreate() {
  m_actor = CreateWidgetByType<UIActorWidget>(m_tfFeet);
  m_actor->SetShowModelAction(Bind<&ModelView::AddEffects>(this));
  m_root->GetOrAdd<EventTrigger>().Add(
      PointerAction::Drag, {this, [this](const PointerEvent& drag) { SetTurn(m_turnDegrees - drag.delta.x); }});
  // Views that are gone read as null here, and nothing else takes them off the list.
  std::erase(g_modelViews, nullptr);
  g_modelViews.emplace_back(this);
}

// The model may be shown again elsewhere.
void ModelView::OnDestroy() { RemoveEffects(); }

void ModelView::ShowModel(uint32_t modelId, const ModelPose& pose) {
  // Only another id resets the turn: id 7 after id 7 keeps what the player dragged, id 8 starts at
  // pose.turnDegrees.
  if (std::exchange(m_modelId, modelId) != modelId) SetTurn(pose.turnDegrees);
  const auto* row = Table<ResDef::ModelConfig>().Find(modelId);
  m_actor->UpdateMonsterModel(modelId, pose.showsOff);
  Place(row ? row->UIScale : 1, pose);
}

void ModelView::ShowRole(const ActorDisplaySource& changes, const ModelPose& pose) {
  // 0 stands for the role, so only the change from a model resets the turn; pose.turnDegrees is
  // not used.
  if (std::exchange(m_modelId, 0) != 0) SetTurn(0);
  m_actor->UpdateMainPlayerModel(changes);
  Place(1, pose);
}

void ModelView::SetTurn(float degrees) {
  m_turnDegrees = degrees;
  m_actor->GoModelRootTrans()->SetLocalRotation(Quaternion::Euler({0, kFacingPlayerDegrees + degrees, 0}));
}

void ModelView::Place(float scale, const ModelPose& pose) {
  // Stored before AddEffects, which reads it, also when the actor calls that on its own later.
  m_pose = pose;
  m_actor->ChangeScale(scale * pose.scale * UIActorWidget::kDefaultScale);
  m_tfFeet.rect()->SetAnchoredPosition({0, pose.offsetY});
  AddEffects();
}

void ModelView::RemoveEffects() {
  for (const Ref<SceneObject>& effect : std::exchange(m_addedEffects, {})) QorUtil::SafeDestroy(effect);
}

void ModelView::AddEffects() {
  RemoveEffects();
  if (SceneObject* model = m_actor->GetModelGo(ModelType::MainModelType)) m_addedEffects = m_pose.addEffects(*model);
  m_actor->ResetSortingLayer();
}

void ModelView::HideUnderDialogs() {
  for (const auto& opened :
       {IChatUI::OnClosePlayerDetail, IXiangYangUI::OnXiangYangRuleUIShow, IXiangYangUI::OnXiangYangAwardUIShow}) {
    AddUIEvent(opened, [this] { Cover(+1); });
  }
  for (const auto& closed :
       {IChatUI::OnShowPlayerDetail, IXiangYangUI::OnXiangYangRuleUIClose, IXiangYangUI::OnXiangYangAwardUIClose}) {
    AddUIEvent(closed, [this] { Cover(-1); });
  }
}

void ModelView::ShowBy(const Event<bool>& event) {
  AddUIEvent(event, [this](bool isShown) {
    // Only a change counts, so false twice and then true covers once and uncovers once.
    if (std::exchange(m_isShownByEvent, isShown) != isShown) Cover(isShown ? -1 : +1);
  });
}

void ModelView::Cover(int change) {
  // Any count but 0 hides the model, so the calls must come in pairs: after +1, +1, -1 it is 1 and
  // the model stays hidden.
  m_coverCount += change;
  m_actor->Show(m_coverCount == 0);
}

void HideModelsBeneath(UIWindow& window) {
  // The views covered now are remembered, as only these may get a -1 at the end; one created later
  // was never covered.
  std::vector<Ref<ModelView>> covered;
  for (const Ref<ModelView>& view : g_modelViews) {
    if (!view || view->OwnerWindow() == &window) continue;
    view->Cover(+1);
    covered.push_back(view);
  }
  if (g_coveringWindows++ == 0) ICommUI::ShowEquipPageModel(false);
  window.Scope().AtEnd([covered] {
    for (const Ref<ModelView>& view : covered) {
      if (view) view->Cover(-1);
    }
    if (--g_coveringWindows == 0) ICommUI::ShowEquipPageModel(true);
  });
}

}  // namespace TzGame
