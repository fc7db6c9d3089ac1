/*
 * Keeps one listener list for all buttons: AddPlaySoundAction adds to it, and a click calls it
 * with the clicked button's m_clickSound.
 */
#include "GameBase/ui/UIButtonSound.h"

#include "Engine/Scene/Fields.h"

namespace TzGame {
namespace {

Multicast<void(int)> g_playSoundAction;

}  // namespace

void UIButtonSound::AddPlaySoundAction(const Delegate<void(int)>& onClick) { g_playSoundAction += onClick; }

void UIButtonSound::OnPointer(PointerAction, const PointerEvent&) { g_playSoundAction(m_clickSound); }

void UIButtonSound::ListFields(Fields& fields) { fields("m_clickSound", m_clickSound); }

}  // namespace TzGame
