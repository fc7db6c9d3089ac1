// Rewarded video adverts of the host application.
#pragma once

#include <memory>
#include <string>
#include <utility>

#include "GameBase/services/BaseClsTemplate.h"

namespace TzGame {

class ADCallbackInterface {
 public:
  virtual ~ADCallbackInterface() = default;

  virtual void OnError(int errCode, const std::string& error) = 0;
  // These two get the host's whole result text.
  virtual void OnSuccess(const std::string& param) = 0;
  virtual void OnTurnOff(const std::string& param) = 0;
};

class IQorAdLib {
 public:
  virtual ~IQorAdLib() = default;

  virtual void Init(std::shared_ptr<ADCallbackInterface> callback) = 0;
  virtual void ShowVideoAd(const std::string& param) = 0;
  virtual bool HaveAdLib() = 0;
  virtual void LoadAdReadyEvent(const std::string& param) = 0;
};

class DQorAdLib : public BaseClsTemplate<IQorAdLib> {
 public:
  // The callback is not kept when the slot is empty; Init has to be called again after an
  // implementation is registered.
  static void Init(std::shared_ptr<ADCallbackInterface> callback) {
    if (m_imp) m_imp->Init(std::move(callback));
  }
  // With an empty slot nothing is shown and no callback comes, not even OnError, so the caller
  // must not wait for an outcome.
  static void ShowVideoAd(const std::string& param) {
    if (m_imp) m_imp->ShowVideoAd(param);
  }
  // True for an empty slot, so true alone does not promise that ShowVideoAd does anything.
  static bool HaveAdLib() { return !m_imp || m_imp->HaveAdLib(); }
  static void LoadAdReadyEvent(const std::string& param) {
    // The slot is tested first because the implementation itself is asked here.
    if (m_imp && m_imp->HaveAdLib()) m_imp->LoadAdReadyEvent(param);
  }
};

}  // namespace TzGame
