/*
 * Loads a skeleton object below the window's root in place of the one before, and turns it by
 * mirroring its horizontal scale.
 */
#include "GameLogic/scene/actor/ActorSkelAnimWidget.h"

#include <utility>

#include "GameBase/services/DResources.h"
#include "GameBase/services/DSkelAnim.h"
#include "GameLogic/app/QorUtil.h"
#include "GameProto/ResDef/SkelAnimModelConfig.h"

namespace TzGame {

void ActorSkelAnimWidget::CreateModel(const ResDef::SkelAnimModelConfig& config) {
  ReleaseModel();
  // The old model is already released here, so a config without a file leaves the widget empty.
  if (!m_root || config.ModelFile.empty()) return;
  m_selfModel = DResources::AllocObject(config.ModelFile, m_root);
  if (!m_selfModel) return;
  m_selfModel->GetTransform().SetLocalScale(Vector3::One());
  m_selfModel->SetName("SkelAnimModel");
}

void ActorSkelAnimWidget::ReleaseModel() {
  if (!m_selfModel) return;
  // Needs the object, so it comes before the destruction.
  DSkelAnim::ClearMaterialOverride(m_selfModel);
  QorUtil::SafeDestroy(std::exchange(m_selfModel, nullptr));
}

void ActorSkelAnimWidget::SetForward(int x) const {
  // Only the sign counts: -3 gives a scale of -1, not -3.
  if (x != 0 && m_selfModel) DSkelAnim::SetSkeletonScale(m_selfModel, x < 0 ? -1 : 1, 1);
}

}  // namespace TzGame
