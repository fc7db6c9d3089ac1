// HTTP requests that are sent to a given address, as after a name look-up over HTTP. Several may run side by side.
#pragma once

#include <string>

#include "GameBase/services/DHttpRequest.h"

namespace TzGame::HTTPRequestMgr {

// IHttpRequest describes the arguments.
void Request(const std::string& url, const std::string& host, HttpCallBack callback, float timeout, bool recordLog);

}  // namespace TzGame::HTTPRequestMgr
