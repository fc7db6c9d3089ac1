// Fades a cover in, lets the caller load behind it, and fades it out again. It runs in real time.
#pragma once

#include "UI/common/Loading.ui.h"

namespace TzGame {

class LevelTransitionUI : public LevelTransitionUI_tpl {
 public:
  ModalType GetModalType() const override { return ModalType::NoneType; }
  // It covers the change of stage in which all others go.
  bool IsCanClear() const override { return false; }

  // `load` runs when the fade-in ends; an empty one keeps the last.
  void Init(const Delegate<void()>& load);
  // Fades out and closes. A fade-in that still runs goes on, and its action is not lost.
  void OnLevelLoaded();

 private:
  void OnCreate() override;
  TweenId Fade(float from, float to, float seconds, const Delegate<void()>& onEnd);
  void UpdateImageAlpha(float alpha) { m_imgBg.color(Color::White().WithAlpha(alpha)); }

  Delegate<void()> m_loadAction;
  float m_coveredAlpha = 1;
  float m_fadeInSeconds = 0;
  TweenId m_tweenIn = 0;
  TweenId m_tweenOut = 0;
};

}  // namespace TzGame
