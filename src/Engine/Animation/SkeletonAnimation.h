// Plays one animation at a time on the bones of a skeleton. Its animations are the states of a controller.
#pragma once

#include "Engine/Animation/ClipPlayer.h"

namespace Engine {

class SkeletonAnimation : public Component {
 public:
  static constexpr std::string_view kTypeName = "SkeletonAnimation";

  // Empty while none plays.
  const std::string& AnimationName() const { return m_playing; }
  // Starts it with the component's `loop`, unless it is playing so already. No name stops the bones where they are.
  void SetAnimationName(std::string_view name);
  // From the setup pose, whatever was playing.
  void Replay(std::string_view name, bool loops);
  // Until the animation moves the bones again.
  void SetToSetupPose() { m_player.ShowRestPose(); }
  void Advance(float seconds) { m_player.Advance(seconds * timeScale); }

  void ListFields(Fields& fields) override;
  void OnCreated() override;
  void OnUpdate() override;

  bool loop = false;
  float timeScale = 1;

 private:
  void Start(std::string_view name, bool loops);

  std::string m_controller;
  std::string m_firstAnimation;
  std::string m_playing;
  ClipPlayer m_player{*this};
};

}  // namespace Engine
