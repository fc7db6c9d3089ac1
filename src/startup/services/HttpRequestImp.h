// The HTTP service over the two kinds of request.
#pragma once

#include <utility>

#include "GameNative/http/HTTPRequestMgr.h"
#include "GameNative/http/HttpConnection.h"

namespace TzGame {

// Forwards each request to one of two static entry points and keeps no state of its own. The
// caller picks the kind by the method it calls; callback, timeout and log flag go through
// unchanged.
class HttpRequestImp : public IHttpRequest {
 public:
  void Request(const std::string& url, const Engine::WebForm* form, HttpCallBack callback, float timeout,
               bool recordLog) override {
    HttpConnection::Request(url, form, std::move(callback), timeout, recordLog);
  }
  // Unlike Request, this kind takes no form, and the host is given apart from the URL.
  void RequestHTTPWebRequest(const std::string& url, const std::string& host, HttpCallBack callback, float timeout,
                             bool recordLog) override {
    HTTPRequestMgr::Request(url, host, std::move(callback), timeout, recordLog);
  }
};

}  // namespace TzGame
