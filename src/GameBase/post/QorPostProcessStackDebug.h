// A debug window that lists a stack's cameras and effects, and changes the settings of those while they run.
#pragma once

#include "Engine/Math/Rect.h"
#include "GameBase/BBehaviourSingleton.h"
#include "GameBase/post/QorPostProcessStack.h"

namespace TzGame {

class QorPostProcessStackDebug : public BBehaviourSingleton<QorPostProcessStackDebug> {
 public:
  static constexpr std::string_view kTypeName = "QorPostProcessStackDebug";

  // The stack must last as long as it is bound. Null closes the window.
  void BindStack(QorPostProcessStack* stack) { m_stack = stack; }
  // For both blooms.
  void SetBloomDebugMode(BloomDebugMode mode);

  void OnDebugWindows() override;

 private:
  void DrawContent();

  QorPostProcessStack* m_stack = nullptr;
  BloomDebugMode m_bloomDebugMode = BloomDebugMode::DebugModeNone;
  Rect m_place{10, 150, 400, 520};
};

namespace QorPostProcessStackDebugUtil {
inline void StartDebug(QorPostProcessStack* stack) { QorPostProcessStackDebug::Instance().BindStack(stack); }
}  // namespace QorPostProcessStackDebugUtil

}  // namespace TzGame
