// The announcement and the privacy terms: /notice and /privacy name the pages, which lie below /pages.
#pragma once

namespace StandIn {

class Server;

void RegisterNoticeService(Server& server);

}  // namespace StandIn
