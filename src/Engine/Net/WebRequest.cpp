#include "Engine/Net/WebRequest.h"

#include <cctype>
#include <utility>

#include "Engine/Frame/MainQueue.h"
#include "Engine/Io/Background.h"
#include "Engine/Io/LocalAddress.h"
#include "Engine/Net/HttpTransfers.h"

namespace Engine {
namespace {

WebRequest::StandIn& CurrentStandIn() {
  static WebRequest::StandIn standIn;
  return standIn;
}

struct Detour {
  std::string from;
  std::string to;

  // Replaces the beginning alone: with from "ab" and to "x", "abcab" becomes "xcab".
  void ApplyTo(std::string& url) const {
    if (url.starts_with(from)) url.replace(0, from.size(), to);
  }
};

Detour& CurrentDetour() {
  static Detour detour;
  return detour;
}

WebReply ReadLocal(const std::string& address) {
  try {
    return {.body = LocalAddress::Read(address)};
  } catch (const std::exception& error) {
    // An exception must not leave the background job, so it becomes the reply's error, with status
    // 0.
    return {.error = error.what()};
  }
}

}  // namespace

// Other threads know it only by a weak pointer, which the main thread alone locks.
struct WebRequest::State {
  bool isDone = false;
  WebReply reply;
  Done onDone;
  std::shared_ptr<HttpTransfers::Order> transfer;

  // The reply is shared because std::function needs a copyable closure, and because a local read
  // fills it in after the closure has been made.
  static std::function<void()> Completion(std::weak_ptr<State> request, std::shared_ptr<WebReply> reply) {
    return [request = std::move(request), reply = std::move(reply)] {
      // Holds the State while done runs, since done may destroy the WebRequest and is given a
      // reference to the reply inside.
      const std::shared_ptr<State> state = request.lock();
      if (!state) return;
      state->isDone = true;
      state->reply = std::move(*reply);
      // Cleared before the callback, so that destroying a finished request cancels nothing.
      state->transfer = nullptr;
      if (const Done done = std::exchange(state->onDone, nullptr)) done(state->reply);
    };
  }
};

WebRequest::WebRequest(WebQuery query, Done done) : m_state(std::make_shared<State>()) {
  // Comes before the scheme is examined, so a detour can also change the route that a request
  // takes.
  CurrentDetour().ApplyTo(query.url);
  m_state->onDone = std::move(done);
  const auto finished = [request = std::weak_ptr(m_state)](WebReply reply) {
    MainQueue::Post(State::Completion(request, std::make_shared<WebReply>(std::move(reply))));
  };

  if (LocalAddress::HasLocalScheme(query.url)) {
    const auto reply = std::make_shared<WebReply>();
    Background::Run([reply, address = query.url] { *reply = ReadLocal(address); }, State::Completion(m_state, reply));
  } else if (const StandIn standIn = CurrentStandIn()) {
    if (std::optional<WebReply> reply = standIn(query)) finished(std::move(*reply));
  } else {
    m_state->transfer = std::make_shared<HttpTransfers::Order>();
    m_state->transfer->query = std::move(query);
    m_state->transfer->finished = finished;
    // The order must be complete by now, because the transfer thread may read it from here on.
    HttpTransfers::Start(m_state->transfer);
  }
}

WebRequest::~WebRequest() {
  if (m_state->transfer) HttpTransfers::Cancel(*m_state->transfer);
}

bool WebRequest::IsDone() const { return m_state->isDone; }

const WebReply& WebRequest::Reply() const { return m_state->reply; }

void WebRequest::Reroute(std::string from, std::string to) { CurrentDetour() = {std::move(from), std::move(to)}; }

void WebRequest::SetStandIn(StandIn standIn) { CurrentStandIn() = std::move(standIn); }

std::string EscapeUrl(std::string_view text) {
  constexpr std::string_view kDigits = "0123456789ABCDEF";
  constexpr std::string_view kPlainSigns = "-._~";
  std::string escaped;
  for (const char character : text) {
    // The conversion to unsigned keeps the table index within 0 to 15 where char is signed. A
    // space, 0x20, becomes "%20", and the UTF-8 bytes C3 A9 become "%C3%A9". The test against 0x80
    // keeps the locale from counting bytes beyond ASCII as letters.
    const auto byte = static_cast<unsigned char>(character);
    if ((byte < 0x80 && std::isalnum(byte)) || kPlainSigns.find(character) != std::string_view::npos) {
      escaped += character;
    } else {
      escaped += {'%', kDigits[byte >> 4], kDigits[byte & 0xF]};
    }
  }
  return escaped;
}

}  // namespace Engine
