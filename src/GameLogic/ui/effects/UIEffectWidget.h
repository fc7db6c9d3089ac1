// A widget that hosts effects: it keeps them drawn above its canvas, and inside a scroll view's viewport.
#pragma once

#include "Engine/Ui/ScrollView.h"
#include "GameBase/ui/UIEffectSortingLayer.h"
#include "GameLogic/ui/UIWindowWidget.h"
#include "GameLogic/ui/effects/CommonEffectID.h"

namespace TzGame {

// Every `sortOrder` counts from the canvas's.
class UIEffectWidget : public UIWindowWidget {
 public:
  // Null when the row or the template is missing.
  SceneObject* CreateUIEffectGo(SceneObject* parent, CommonEffectID effectId, int sortOrder);
  static void RecoveryUIEffectGo(SceneObject* effect);

  void ResetSortingLayer();
  void CheckSortingLayer(int sortOrder);
  // Does nothing before the first effect or CheckSortingLayer.
  void ChangeSortOrder(int sortOrder);

  void SetScrollRect(ScrollView* scrollView);
  // To where the viewport is now; it is not followed.
  void ClipEffect();

 protected:
  void OnSortingOrderChg() override { ResetSortingLayer(); }

 private:
  Ref<UIEffectSortingLayer> m_sortingLayer;
  Ref<ScrollView> m_scrollView;
};

}  // namespace TzGame
