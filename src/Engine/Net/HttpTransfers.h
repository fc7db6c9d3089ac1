// The thread that carries out all HTTP transfers side by side. Only for WebRequest.
#pragma once

#include <atomic>

#include "Engine/Net/WebRequest.h"

namespace Engine::HttpTransfers {

struct Order {
  WebQuery query;
  std::atomic<bool> cancelled = false;
  // Called on the transfer thread, unless the order was cancelled before.
  std::function<void(WebReply)> finished;
};

void Start(std::shared_ptr<Order> order);
void Cancel(Order& order);

}  // namespace Engine::HttpTransfers
