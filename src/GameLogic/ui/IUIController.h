// A window controller connects a feature's events to its windows.
#pragma once

namespace TzGame {

class IUIController {
 public:
  virtual ~IUIController() = default;

  // Subscribes to the feature's events, once and for the whole run.
  virtual void RegUIMessage() = 0;
};

}  // namespace TzGame
