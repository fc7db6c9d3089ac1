// HTTP requests of the game logic. Each ends in one call of its callback, on the main thread.
#pragma once

#include <functional>
#include <string>
#include <utility>

#include "GameBase/CSMsgResult.h"
#include "GameBase/services/BaseClsTemplate.h"

namespace Engine {
struct WebForm;
}

namespace TzGame {

// The result is NoError, NetworkError or PingTimeOut. After a failure the text is empty, or for a request through a
// host the failure's description.
using HttpCallBack = std::function<void(CSMsgResult result, const std::string& response)>;

// `timeout` is in seconds, and 0 means 10. `recordLog` writes the request's log line as a warning instead of an error.
class IHttpRequest {
 public:
  virtual ~IHttpRequest() = default;

  // A POST of the form, or a GET when it is null; tried three times while it times out.
  virtual void Request(const std::string& url, const Engine::WebForm* form, HttpCallBack callback, float timeout,
                       bool recordLog) = 0;
  // A GET that is sent to the address `host` while the URL keeps its own host name; tried once.
  virtual void RequestHTTPWebRequest(const std::string& url, const std::string& host, HttpCallBack callback,
                                     float timeout, bool recordLog) = 0;
};

class DHttpRequest : public BaseClsTemplate<IHttpRequest> {
 public:
  using CallBack = HttpCallBack;

  static void Request(const std::string& url, CallBack callback, float timeout = 0, bool recordLog = false) {
    if (m_imp) m_imp->Request(url, nullptr, std::move(callback), timeout, recordLog);
  }
  static void Request(const std::string& url, const Engine::WebForm& form, CallBack callback, float timeout = 0,
                      bool recordLog = false) {
    if (m_imp) m_imp->Request(url, &form, std::move(callback), timeout, recordLog);
  }
  static void RequestHTTPWebRequest(const std::string& url, const std::string& host, CallBack callback,
                                    float timeout = 0, bool recordLog = false) {
    if (m_imp) m_imp->RequestHTTPWebRequest(url, host, std::move(callback), timeout, recordLog);
  }
};

}  // namespace TzGame
