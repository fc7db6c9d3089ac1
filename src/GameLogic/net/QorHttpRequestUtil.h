// GET requests that survive a broken or poisoned name resolution: after a failure an HTTP name service is asked for the
// host's address, and the request is sent once more through that. Such addresses are used again for five minutes.
#pragma once

#include <string>

#include "GameBase/CSMsgResult.h"
#include "QorProtoBase/Delegate.h"

namespace TzGame {

class DJsonData;

namespace QorHttpRequestUtil {

// The document is null unless the response is a JSON object or array, and valid during the call only.
using CallBackJsonData = Delegate<void(CSMsgResult result, const std::string& response, const DJsonData* jsonData)>;
using CallBackString = Delegate<void(CSMsgResult result, const std::string& response)>;

// Both call back exactly once, in a later frame. For the first a reply that is no JSON counts as a failure too.
void RequestHttpJsonResult(const std::string& url, const CallBackJsonData& callback);
void RequestHttpStringResult(const std::string& url, const CallBackString& callback);

}  // namespace QorHttpRequestUtil
}  // namespace TzGame
