// The share sheet of the host application.
#pragma once

#include <memory>
#include <string>
#include <utility>

#include "GameBase/services/BaseClsTemplate.h"

namespace TzGame {

class ShareCallbackInterface {
 public:
  virtual ~ShareCallbackInterface() = default;

  virtual void OnError(int errCode, const std::string& error) = 0;
  virtual void OnSuccess() = 0;
};

class IQorShareLib {
 public:
  virtual ~IQorShareLib() = default;

  virtual void Init(std::shared_ptr<ShareCallbackInterface> callback) = 0;
  virtual void ShowShare(const std::string& param) = 0;
  virtual bool HaveShareLib() = 0;
};

class DQorShareLib : public BaseClsTemplate<IQorShareLib> {
 public:
  // A callback given while the slot is empty is dropped, so an implementation registered later
  // does not know it.
  static void Init(std::shared_ptr<ShareCallbackInterface> callback) {
    if (m_imp) m_imp->Init(std::move(callback));
  }
  static void ShowShare(const std::string& param) {
    if (m_imp) m_imp->ShowShare(param);
  }
  // True for an empty slot, although ShowShare then does nothing and neither OnSuccess nor OnError
  // follows. Code that waits for a share to end cannot rely on this answer alone.
  static bool HaveShareLib() { return !m_imp || m_imp->HaveShareLib(); }
};

}  // namespace TzGame
