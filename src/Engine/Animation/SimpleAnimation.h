// One clip that is played and stopped from outside: that of its controller's first state.
#pragma once

#include "Engine/Animation/ClipPlayer.h"

namespace Engine {

// It returns to the rest pose when it is switched off.
class SimpleAnimation : public Component {
 public:
  static constexpr std::string_view kTypeName = "SimpleAnimation";

  // From its start.
  void Play();
  void Stop() { m_player.Stop(); }
  bool IsPlaying() const { return m_player.Clip() && (m_player.Loops() || !m_player.HasPlayedOnce()); }
  void Advance(float seconds) { m_player.Advance(seconds); }

  void ListFields(Fields& fields) override;
  void OnEnabled() override;
  void OnUpdate() override;
  void OnDisabled() override { m_player.Reset(); }

 private:
  std::string m_controller;
  bool m_playsAtOnce = true;
  ClipPlayer m_player{*this};
};

}  // namespace Engine
