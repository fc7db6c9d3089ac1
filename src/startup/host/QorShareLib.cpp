/*
 * Passes share requests to the host and hands each result to the callback that Init was given
 * last.
 */
#include "startup/host/QorShareLib.h"

#include "startup/host/HostCalls.h"

namespace TzGame {

void QorShareLib::Init(std::shared_ptr<ShareCallbackInterface> callback) {
  m_callback = std::move(callback);
  InitAndroid();
}

void QorShareLib::ShowShare(const std::string& param) { CallHost(Object(), "ShowShare", {param}); }

void QorShareLib::OnResult(const Result& result) {
  // The copy keeps the callback alive even if it calls Init itself and so replaces the member.
  const std::shared_ptr<ShareCallbackInterface> callback = m_callback;
  if (!callback) return;
  if (result.ret == 0) {
    callback->OnSuccess();
  } else {
    callback->OnError(result.ret, result.msg);
  }
}

}  // namespace TzGame
