/*
 * Connects button clicks and bare taps to the two click sounds, and builds the objects that sound
 * needs. The listener and the root under which the sound players hang are kept across scenes, so a
 * change of scene does not take a playing tune with it.
 */
#include "GameLogic/scene/audio/AudioSys.h"

#include "Engine/Sound/SoundSource.h"
#include "Engine/Ui/Pointer.h"
#include "GameBase/services/DUIUitl.h"
#include "GameBase/ui/UIButtonSound.h"

namespace TzGame {

bool AudioSys::OnInit() {
  DUIUitl::RegEngineUIClickSound([this](int clickAudioType) { OnClickButtonSound(clickAudioType); });
  // Cells, tabs and switches have no sound of their own, and a tap that is not heard seems to have missed.
  Pointer::OnClick() += [this](const SceneObject& clicked) {
    // An object with UIButtonSound has a sound of its own and would be heard twice.
    if (!clicked.Get<UIButtonSound>()) OnClickButtonSound(static_cast<int>(UIButtonSoundType::SOUND_TYPE_CLICK));
  };
  SceneObject& listener = SceneObject::Create("Audio Listener");
  listener.Add<SoundListener>();
  listener.KeepAcrossScenes();
  m_audioSourceRoot = SceneObject::Create("AudioSourceRoot");
  m_audioSourceRoot->KeepAcrossScenes();
  return true;
}

uint32_t AudioSys::AllocNextClipGID() {
  // After 4294967295 the counter wraps to 0, which callers read as nothing playing.
  if (m_nextAudioGID == 0) m_nextAudioGID = 1;
  return m_nextAudioGID++;
}

void AudioSys::OnClickButtonSound(int clickAudioType) {
  const auto type = static_cast<UIButtonSoundType>(clickAudioType);
  if (type == UIButtonSoundType::SOUND_TYPE_CLICK) GameMgr().PlayUISoundEffect(SysEffectSoundID::SysSoundClick);
  if (type == UIButtonSoundType::SOUND_TYPE_CLICK_BTN) GameMgr().PlayUISoundEffect(SysEffectSoundID::SysSoundBtnClick);
}

}  // namespace TzGame
