// Plain HTTP requests: a GET or a form's POST, tried three times while it times out.
#pragma once

#include <optional>
#include <string>

#include "Engine/Net/WebRequest.h"
#include "GameBase/services/DHttpRequest.h"
#include "QorProtoBase/OrderedMap.h"

namespace TzGame {

struct HttpRequestParam {
  OrderedMap<std::string, std::string> m_mapParam;
  std::optional<Engine::WebForm> m_form;
  bool hasParamSign = false;  // the query begins with "?" instead of "&"

  // The escaped pairs, to be appended to an address.
  std::string QueryText() const;
};

// IHttpRequest describes the arguments.
namespace HttpConnection {

void Request(const std::string& url, const Engine::WebForm* form, HttpCallBack callback, float timeout, bool recordLog);
void Request(const std::string& url, const HttpRequestParam& param, HttpCallBack callback, float timeout,
             bool recordLog);

}  // namespace HttpConnection
}  // namespace TzGame
