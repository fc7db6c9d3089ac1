/*
 * Passes advert requests to the host's helper object and turns its later results into calls of the
 * callback given to Init: code 0 is success, 1 is turned off, and other codes are errors.
 */
#include "startup/host/QorADLib.h"

#include "startup/host/HostCalls.h"

namespace TzGame {

void QorADLib::Init(std::shared_ptr<ADCallbackInterface> callback) {
  m_callback = std::move(callback);
  InitAndroid();
}

void QorADLib::ShowVideoAD(const std::string& param) { CallHost(Object(), "ShowVideoAD", {param}); }

void QorADLib::LoadAdReadyEvent(const std::string& param) {
  IgnoreHostErrors([&] { CallHost(Object(), "LoadAdReadyEvent", {param}); });
}

void QorADLib::OnResult(const Result& result) {
  constexpr int kTurnedOff = 1;
  // The copy keeps the callback alive even if it calls Init with another one.
  const std::shared_ptr<ADCallbackInterface> callback = m_callback;
  if (!callback) return;
  if (result.ret == 0) {
    callback->OnSuccess(result.wholeText);
  } else if (result.ret == kTurnedOff) {
    callback->OnTurnOff(result.wholeText);
  } else {
    callback->OnError(result.ret, result.msg);
  }
}

}  // namespace TzGame
