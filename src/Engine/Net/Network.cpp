/*
 * Translates addresses and errors between the engine and Asio, owns the two io_contexts and looks
 * up host names. One error table serves both directions, from native error to code and from code
 * to name. A blocking look-up runs on the caller's thread with the idle context; HostLookup uses
 * the served context, whose worker turns the result into a Lookup and posts it to the main queue.
 * Both paths build their answer with LookupFrom.
 */
#include "Engine/Net/Network.h"

#include <algorithm>
#include <asio/executor_work_guard.hpp>
#include <asio/ip/host_name.hpp>
#include <asio/ip/tcp.hpp>
#include <utility>

#include "Engine/Frame/MainQueue.h"
#include "Engine/Io/Worker.h"
#include "Engine/Net/AsioBridge.h"

namespace Engine {
namespace {

struct KnownError {
  int code;
  const char* name;
  asio::error_code native;
};

// Searched from the top, and the first match wins. Several native errors may share one code, as
// the three HostNotFound rows do; such rows must repeat the same name, since NameOf stops at the
// first. The table is never freed, so it can still be used during shutdown.
const std::vector<KnownError>& KnownErrors() {
  namespace error = asio::error;
  static const auto& known = *new std::vector<KnownError>{
      {SocketError::Success, "Success", {}},
      {SocketError::OperationAborted, "OperationAborted", error::operation_aborted},
      {SocketError::AccessDenied, "AccessDenied", error::access_denied},
      {SocketError::Fault, "Fault", error::fault},
      {SocketError::WouldBlock, "WouldBlock", error::would_block},
      {SocketError::MessageSize, "MessageSize", error::message_size},
      {SocketError::AddressFamilyNotSupported, "AddressFamilyNotSupported", error::address_family_not_supported},
      {SocketError::AddressAlreadyInUse, "AddressAlreadyInUse", error::address_in_use},
      {SocketError::AddressNotAvailable, "AddressNotAvailable", {EADDRNOTAVAIL, error::get_system_category()}},
      {SocketError::NetworkDown, "NetworkDown", error::network_down},
      {SocketError::NetworkUnreachable, "NetworkUnreachable", error::network_unreachable},
      {SocketError::ConnectionAborted, "ConnectionAborted", error::connection_aborted},
      {SocketError::ConnectionReset, "ConnectionReset", error::connection_reset},
      {SocketError::NotConnected, "NotConnected", error::not_connected},
      {SocketError::Shutdown, "Shutdown", error::broken_pipe},
      {SocketError::TimedOut, "TimedOut", error::timed_out},
      {SocketError::ConnectionRefused, "ConnectionRefused", error::connection_refused},
      {SocketError::HostUnreachable, "HostUnreachable", error::host_unreachable},
      {SocketError::HostNotFound, "HostNotFound", error::host_not_found},
      {SocketError::HostNotFound, "HostNotFound", error::host_not_found_try_again},
      {SocketError::HostNotFound, "HostNotFound", error::not_found},
  };
  return known;
}

Reachability currentReachability = Reachability::LocalNetwork;

// Only families that the device has an address of: a host must not be tried over a network that isn't there.
constexpr auto kUsableFamilies = asio::ip::resolver_base::address_configured;

// Drops repeated addresses but keeps the resolver's order, in which a connect will try them: A, B,
// A becomes A, B. After an error there are no entries, and the list stays empty.
Network::Lookup LookupFrom(const asio::error_code& error, const asio::ip::tcp::resolver::results_type& entries) {
  Network::Lookup lookup{{}, AsioBridge::FromAsio(error)};
  for (const auto& entry : entries) {
    const IpAddress address = AsioBridge::FromAsio(entry.endpoint().address());
    if (std::find(lookup.addresses.begin(), lookup.addresses.end(), address) == lookup.addresses.end()) {
      lookup.addresses.push_back(address);
    }
  }
  return lookup;
}

}  // namespace

namespace AsioBridge {

// The first call makes the context and starts its worker; the static's initialisation lets this
// happen once, even when several threads call together.
asio::io_context& ServedContext() {
  static asio::io_context& context = []() -> asio::io_context& {
    auto* made = new asio::io_context;
    StartWorker(
        [made] {
          // Without the guard run() would return as soon as no operation was pending, and later
          // handlers would never be called. stop() ends it despite the guard.
          const auto keepRunning = asio::make_work_guard(*made);
          made->run();
        },
        [made] { made->stop(); });
    return *made;
  }();
  return context;
}

// No worker runs this context, so it suits synchronous calls only: the handler of an asynchronous
// operation would not be called.
asio::io_context& IdleContext() {
  static auto& context = *new asio::io_context;
  return context;
}

asio::ip::address ToAsio(const IpAddress& address) {
  const auto& bytes = address.bytes;
  if (address.IsV6()) return asio::ip::address_v6(bytes);
  return asio::ip::address_v4(asio::ip::address_v4::bytes_type{bytes[0], bytes[1], bytes[2], bytes[3]});
}

IpAddress FromAsio(const asio::ip::address& address) {
  if (address.is_v6()) return {AddressFamily::InterNetworkV6, address.to_v6().to_bytes()};
  const auto bytes = address.to_v4().to_bytes();
  // The other twelve bytes become zero. IpAddress compares all sixteen, so equal IPv4 addresses
  // rely on this.
  return {AddressFamily::InterNetwork, {bytes[0], bytes[1], bytes[2], bytes[3]}};
}

SocketError FromAsio(const asio::error_code& error) {
  if (!error) return {};
  for (const KnownError& known : KnownErrors()) {
    // Compares value and category. An error outside the table becomes Other but keeps the system's
    // message.
    if (known.native == error) return {known.code, error.message()};
  }
  return {SocketError::Other, error.message()};
}

}  // namespace AsioBridge

std::optional<IpAddress> IpAddress::Parse(std::string_view text) {
  asio::error_code error;
  const asio::ip::address address = asio::ip::make_address(std::string(text), error);
  if (error) return std::nullopt;
  return AsioBridge::FromAsio(address);
}

std::string IpAddress::ToString() const { return AsioBridge::ToAsio(*this).to_string(); }

// 10061 gives "ConnectionRefused". Other has no row in the table, so it gives "-1".
std::string SocketError::NameOf(int code) {
  for (const KnownError& known : KnownErrors()) {
    if (known.code == code) return known.name;
  }
  return std::to_string(code);
}

namespace Network {

// An empty optional means that the name service must be asked. Resolve starts with this check, so
// an address in digits never blocks there.
std::optional<Lookup> ResolveAtOnce(std::string_view host) {
  if (const std::optional<IpAddress> literal = IpAddress::Parse(host)) return Lookup{{*literal}, {}};
  if (host.empty()) return Lookup{{}, AsioBridge::FromAsio(asio::error::host_not_found)};
  return std::nullopt;
}

Lookup Resolve(std::string_view host) {
  if (std::optional<Lookup> known = ResolveAtOnce(host)) return *known;
  asio::error_code error;
  asio::ip::tcp::resolver resolver(AsioBridge::IdleContext());
  // The service "0" is a mere placeholder: LookupFrom uses the address of each entry and ignores
  // the port.
  const auto entries = resolver.resolve(host, "0", kUsableFamilies, error);
  return LookupFrom(error, entries);
}

// Tries to open an IPv6 socket once and keeps the answer for the rest of the run; the probe closes
// when it goes out of scope.
bool SupportsIpV6() {
  static const bool supported = [] {
    asio::error_code error;
    asio::ip::tcp::socket probe(AsioBridge::IdleContext());
    probe.open(asio::ip::tcp::v6(), error);
    return !error;
  }();
  return supported;
}

Reachability GetReachability() { return currentReachability; }

void SetReachability(Reachability reachability) { currentReachability = reachability; }

}  // namespace Network

// Shared with the pending handler, so it outlives a HostLookup that is destroyed before the answer
// arrives.
struct HostLookup::State {
  asio::ip::tcp::resolver resolver{AsioBridge::ServedContext()};
  Done done;  // touched by the main thread only
};

HostLookup::HostLookup(const std::string& host, Done done) : m_state(std::make_shared<State>()) {
  m_state->done = std::move(done);
  // The handler runs on the socket thread and leaves done alone; it merely passes the state on to
  // the main thread.
  m_state->resolver.async_resolve(host, "0", kUsableFamilies, [state = m_state](const auto& error, auto entries) {
    MainQueue::Post([state, lookup = LookupFrom(error, entries)] {
      // done is emptied before the call, and the local copy keeps the callable alive, so the
      // answer may destroy its HostLookup. An empty done means that the look-up is gone or had no
      // callback.
      if (const Done answer = std::exchange(state->done, nullptr)) answer(lookup);
    });
  });
}

// Cancelling cannot recall an answer that is already in the main queue; clearing done silences
// that one.
HostLookup::~HostLookup() {
  m_state->done = nullptr;
  m_state->resolver.cancel();
}

}  // namespace Engine
