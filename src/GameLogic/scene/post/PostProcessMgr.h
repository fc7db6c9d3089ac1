// The state of post effects.
// Not built yet: it does nothing, and answers false, 0 or null.
#pragma once

#include "GameLogic/app/Singleton.h"
#include "GameLogic/scene/post/QorPostProcessStack.h"

namespace TzGame {

class PostProcessMgr : public Singleton<PostProcessMgr> {
 public:
  QorPostProcessStack& Stack() { return m_stack; }
  void UnRegCamera(Engine::Camera*) {}

 private:
  QorPostProcessStack m_stack;
};

}  // namespace TzGame
