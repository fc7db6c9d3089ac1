/*
 * Shows a skeleton model, chosen by its id in the configuration, under the widget's UIModelRoot.
 * Creation prepares that root and a sorting group on the root's parent; an update has the holder
 * build the model and then places it by its row. The drawing order is worked out again after each
 * new model and each change of the offset.
 */
#include "GameLogic/scene/ui/UIActorSkelAnimWidget.h"

#include "GameLogic/app/GameLayer.h"
#include "GameLogic/app/QorUtil.h"
#include "GameLogic/config/ModelConfigMgr.h"
#include "GameLogic/ui/UIWindow.h"
#include "GameProto/ResDef/SkelAnimModelConfig.h"

namespace TzGame {
namespace {

constexpr float kSkeletonPixelsPerUnit = 100;

}  // namespace

void UIActorSkelAnimWidget::OnCreate() {
  const Ref<Transform> modelRoot = FindChildComponent<Transform>("UIModelRoot");
  modelRoot->SetLocalScale(modelRoot->LocalScale() * kSkeletonPixelsPerUnit);
  modelRoot->SetLocalRotation({});
  m_holder.Init(&modelRoot->Object());
  m_sortingGroup = modelRoot->Object().Parent()->GetOrAdd<SortingGroup>();
}

void UIActorSkelAnimWidget::OnDestroy() {
  SceneObject::Destroy(m_sortingGroup.Get());
  m_holder.OnDestroy();
}

void UIActorSkelAnimWidget::OnSortingOrderChg() {
  const UIWindow* window = OwnerWindow();
  // In a window with order 100 the initial offset of 1 gives 101.
  if (window && m_sortingGroup) m_sortingGroup->sortingOrder = window->SortingOrder() + m_sortOrder;
}

void UIActorSkelAnimWidget::SetSortingOrder(int sortingOrder) {
  m_sortOrder = sortingOrder;
  OnSortingOrderChg();
}

void UIActorSkelAnimWidget::UpdateDisplayInfo(uint32_t modelId) {
  // The id is stored before its row is looked up, so a repeated id returns here even if it has no
  // row. The stored id starts at 0, so a first call with 0 does nothing.
  if (std::exchange(m_curModelId, modelId) == modelId) return;
  const ResDef::SkelAnimModelConfig* config = ModelConfigMgr::Instance().GetSkelAnimModelCfg(modelId);
  if (!config) return;
  m_holder.CreateModel(*config);
  SceneObject* model = m_holder.SkelAnimModel();
  if (!model) return;
  QorUtil::SetLayer(model, GameLayer::UILayer());
  model->GetTransform().SetLocalPosition({config->UIOffsetX, config->UIOffsetY, 0});
  model->GetTransform().SetLocalScale({config->UIScale, config->UIScale, 0});
  OnSortingOrderChg();
}

}  // namespace TzGame
