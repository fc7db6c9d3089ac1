/*
 * Once a release has gone unheard, polls the real button and moves from held to over, then reports
 * one new press and forgets it.
 */
#include "Engine/Render/LostMousePress.h"

#include <SDL.h>

#include <utility>

namespace Engine {

bool LostMousePress::FindNextPress() {
  if (m_state == State::None) return false;
  const bool isHeld = (SDL_GetGlobalMouseState(nullptr, nullptr) & SDL_BUTTON_LMASK) != 0;
  if (!isHeld) m_state = State::IsOver;
  return isHeld && m_state == State::IsOver && End();
}

bool LostMousePress::End() { return std::exchange(m_state, State::None) == State::IsOver; }

}  // namespace Engine
