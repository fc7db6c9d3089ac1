// Addresses, name look-up, socket errors and the device's kind of connection.
#pragma once

#include <array>
#include <cstdint>
#include <functional>
#include <memory>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

namespace Engine {

enum class AddressFamily { InterNetwork = 2, InterNetworkV6 = 23 };

struct IpAddress {
  AddressFamily family = AddressFamily::InterNetwork;
  std::array<std::uint8_t, 16> bytes{};  // An IPv4 address uses the first four.

  static std::optional<IpAddress> Parse(std::string_view text);
  bool IsV6() const { return family == AddressFamily::InterNetworkV6; }
  std::string ToString() const;
  bool operator==(const IpAddress&) const = default;
};

struct IpEndPoint {
  IpAddress address;
  std::uint16_t port = 0;

  bool operator==(const IpEndPoint&) const = default;
};

// The outcome of a socket operation. The codes are the same on every platform.
struct SocketError {
  enum Code : int {
    Other = -1,
    Success = 0,
    OperationAborted = 995,
    AccessDenied = 10013,
    Fault = 10014,
    WouldBlock = 10035,
    MessageSize = 10040,
    AddressFamilyNotSupported = 10047,
    AddressAlreadyInUse = 10048,
    AddressNotAvailable = 10049,
    NetworkDown = 10050,
    NetworkUnreachable = 10051,
    ConnectionAborted = 10053,
    ConnectionReset = 10054,
    NotConnected = 10057,
    Shutdown = 10058,
    TimedOut = 10060,
    ConnectionRefused = 10061,
    HostUnreachable = 10065,
    HostNotFound = 11001,
  };

  int code = Success;
  std::string text;

  // "ConnectionRefused"; the number for a code without a name.
  static std::string NameOf(int code);
  explicit operator bool() const { return code != Success; }
};

enum class Reachability { None = 0, CarrierData = 1, LocalNetwork = 2 };

namespace Network {

struct Lookup {
  std::vector<IpAddress> addresses;
  SocketError error;
};

// For a host that takes no name service: an address in digits, and the empty name, which has none.
std::optional<Lookup> ResolveAtOnce(std::string_view host);
// Blocks until the name service has answered, which may take ten seconds and more: see HostLookup.
Lookup Resolve(std::string_view host);
bool SupportsIpV6();

// A desktop counts as connected to a local network, where its servers may well be itself. A phone's host and tests
// report otherwise.
Reachability GetReachability();
void SetReachability(Reachability reachability);

}  // namespace Network

// Resolves a host aside. Its answer comes on the main thread in a later frame, unless it has been destroyed before.
class HostLookup {
 public:
  using Done = std::function<void(Network::Lookup)>;

  HostLookup(const std::string& host, Done done);
  ~HostLookup();
  HostLookup(const HostLookup&) = delete;
  HostLookup& operator=(const HostLookup&) = delete;

 private:
  struct State;
  std::shared_ptr<State> m_state;
};

}  // namespace Engine
