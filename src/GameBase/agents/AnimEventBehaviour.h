// Passes the events of the clips that play on its object to handlers that are added at run time.
#pragma once

#include "Engine/Animation/ClipPlayer.h"
#include "Engine/Scene/Reusable.h"
#include "GameBase/EngineNames.h"
#include "QorProtoBase/Delegate.h"

namespace TzGame {

class AnimEventBehaviour : public Component, public AnimationEventReceiver, public Reusable {
 public:
  static constexpr std::string_view kTypeName = "AnimEventBehaviour";

  void AddEventHandle(const Delegate<void(int eventId)>& handle) { m_handle.Add(handle); }
  void RemoveEventHandle(const Delegate<void(int eventId)>& handle) { m_handle.Remove(handle); }

  void OnAnimEventHandle(int eventId) override { m_handle(eventId); }
  void OnReturnedToPool(const SceneObject&) override { m_handle.Clear(); }

 private:
  Multicast<void(int)> m_handle;
};

}  // namespace TzGame
