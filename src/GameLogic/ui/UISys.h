// The logic system of the interface: it holds the window manager and starts the window controllers.
#pragma once

#include "GameLogic/app/BaseLogicSys.h"
#include "GameLogic/ui/UIManager.h"

namespace Engine {
class Camera;
}

namespace TzGame {

class UISys : public BaseLogicSys<UISys> {
 public:
  static UIManager& Mgr() { return Instance().m_mgr; }
  // The point of the interface that lies over a place in the battle's scene.
  static Vector3 ConvertToUISpace(Vector3 worldPosition);

  bool OnInit() override;
  void OnUpdate() override;
  void OnLateUpdate() override { m_mgr.LateUpdate(); }

  // The camera that shows the scene, if any; the composition root says which.
  static inline Delegate<Engine::Camera*()> sceneCamera;

  // The screen's size in pixels. A phone that unfolds changes it.
  static inline int ScreenWidth = 0;
  static inline int ScreenHeight = 0;
  // The design's width-to-height ratio over the screen's: below 1 on a screen that is wider than the design.
  static inline float DesignSceneScale = 1;

 private:
  static void MeasureScreen();

  UIManager m_mgr;
};

// Gives a window class T::HasInstance(): `struct PetUI : UIWindowTpl<PetUI, PetUI_tpl>`.
template <class T, class Base = UIWindow>
struct UIWindowTpl : Base {
  static bool HasInstance() { return UISys::Mgr().GetWindow<T>() != nullptr; }
};

}  // namespace TzGame
