/*
 * Checks sockets, name lookups and web requests against real connections on the local machine.
 * Peer plays the server with plain blocking system calls, while the code under test works in the
 * background and hands its results to MainQueue. Callbacks therefore run only while a test drains
 * that queue, which DrainUntil does until a condition holds. Several tests destroy an object
 * before its answer comes and then go on draining, to show that its callback stays silent.
 */
#include <gmock/gmock.h>
#include <netinet/in.h>
#include <poll.h>
#include <sys/socket.h>
#include <unistd.h>

#include <chrono>
#include <thread>

#include "Engine/Frame/MainQueue.h"
#include "Engine/Net/TcpStream.h"
#include "Engine/Net/UdpPort.h"
#include "Engine/Net/WebRequest.h"
#include "Support/TempFolder.h"

namespace Engine {
namespace {

using namespace std::chrono_literals;
using testing::HasSubstr;
using testing::StartsWith;

// Only a failing test waits this long, so it can be generous for slow machines.
constexpr int kPatienceMs = 20'000;

const IpAddress kLoopback{AddressFamily::InterNetwork, {127, 0, 0, 1}};

// Runs queued callbacks on this thread and looks at the condition after each round. With a pause
// of 1 ms per round it gives up after 20 seconds or somewhat more.
bool DrainUntil(const std::function<bool()>& condition) {
  for (int waitedMs = 0; waitedMs < kPatienceMs; ++waitedMs) {
    MainQueue::Drain();
    if (condition()) return true;
    std::this_thread::sleep_for(1ms);
  }
  return false;
}

// The other end of one connection, played by the test itself.
class Peer {
 public:
  // The address asks for port 0, so the system picks a free one and tests can run side by side.
  // Only getsockname tells which port it was, so it has to come after bind.
  Peer() {
    sockaddr_in address{};
    address.sin_family = AF_INET;
    address.sin_addr.s_addr = htonl(INADDR_LOOPBACK);
    socklen_t length = sizeof address;
    auto* generic = reinterpret_cast<sockaddr*>(&address);
    EXPECT_TRUE(::bind(m_listener, generic, length) == 0 && ::listen(m_listener, 4) == 0 &&
                ::getsockname(m_listener, generic, &length) == 0);
    m_port = ntohs(address.sin_port);
  }
  ~Peer() {
    HangUp();
    ::close(m_listener);
  }

  uint16_t Port() const { return m_port; }
  std::string Host() const { return "127.0.0.1:" + std::to_string(m_port); }

  // Reads until the mark has come or, without one, until the other side has closed; none when time runs out.
  OptionalText ReadUntil(std::string_view mark) {
    // The connection is accepted at the first read and kept for later ones. A client can connect
    // before that, because the system completes connections for a listening socket by itself.
    if (m_connection < 0 && IsReadable(m_listener)) m_connection = ::accept(m_listener, nullptr, nullptr);
    std::string text;
    while (mark.empty() || !Contains(text, mark)) {
      // The time limit applies to each piece, not to the whole text. If nobody has connected, the
      // descriptor is still -1, which poll ignores, so this runs out of time as well.
      if (!IsReadable(m_connection)) return std::nullopt;
      char piece[4096];
      const ssize_t count = ::read(m_connection, piece, sizeof piece);
      // Zero means that the other side has closed. The text so far is returned even if the mark
      // never came, so callers have to check it.
      if (count <= 0) break;
      text.append(piece, static_cast<size_t>(count));
    }
    return text;
  }

  void WriteAndHangUp(std::string_view text) {
    // Needs a connection, so ReadUntil must have been called before.
    EXPECT_EQ(::write(m_connection, text.data(), text.size()), static_cast<ssize_t>(text.size()));
    HangUp();
  }

 private:
  static bool IsReadable(int descriptor) {
    pollfd watched{descriptor, POLLIN, 0};
    // A closed connection counts as readable too; the read that follows then returns 0.
    return ::poll(&watched, 1, kPatienceMs) == 1;
  }
  // The descriptor is set to -1, so the destructor cannot close a number that the system has given
  // to another file since. Closing -1 merely fails.
  void HangUp() { ::close(std::exchange(m_connection, -1)); }

  int m_listener = ::socket(AF_INET, SOCK_STREAM, 0);
  int m_connection = -1;
  uint16_t m_port = 0;
};

TEST(TcpStream, TriesTheAddressesInOrderAndCarriesBytesUntilThePeerCloses) {
  Peer peer;
  TcpStream stream;
  stream.Connect({*IpAddress::Parse("127.0.0.2"), kLoopback}, peer.Port(), [](const SocketError&) {});
  ASSERT_TRUE(DrainUntil([&] { return stream.IsConnected(); }));

  stream.Send(AsBytes("ping"), [](const SocketError&, size_t count) { EXPECT_EQ(count, 4u); });
  EXPECT_EQ(peer.ReadUntil("ping"), "ping");
  peer.WriteAndHangUp("pong");

  std::string received;
  bool closed = false;
  // The callback refers to itself by reference, so it must outlive the last read.
  TcpStream::Received onBytes = [&](const SocketError& error, ByteView bytes) {
    EXPECT_FALSE(error);
    closed = bytes.empty();
    // One call brings one piece of at most 3 bytes, so "pong" takes at least two. The next read is
    // requested before this piece is used, so its bytes must stay valid during that call. Empty
    // bytes mean the end, and no further read follows.
    if (!closed) stream.Receive(3, onBytes);
    received += AsText(bytes);
  };
  stream.Receive(3, onBytes);
  EXPECT_TRUE(DrainUntil([&] { return closed; }));
  EXPECT_EQ(received, "pong");
}

TEST(TcpStream, ARefusedConnectIsReportedButNotToADestroyedStream) {
  // The temporary peer is gone at the end of this statement, which leaves a port where nobody
  // listens.
  const uint16_t closedPort = Peer().Port();
  // This stream is destroyed at once. Its callback would have its chance to run while the second
  // stream is waited for.
  TcpStream().Connect({kLoopback}, closedPort, [](const SocketError&) { ADD_FAILURE(); });

  auto stream = std::make_unique<TcpStream>();
  std::string outcome;
  stream->Connect({kLoopback}, closedPort, [&](const SocketError& error) {
    // The callback destroys its own stream and then still uses its captures and the error, so both
    // must outlive the stream.
    stream.reset();
    outcome = SocketError::NameOf(error.code);
  });

  EXPECT_TRUE(DrainUntil([&] { return !stream; }));
  EXPECT_EQ(outcome, "ConnectionRefused");
}

TEST(UdpPort, CarriesDatagramsAndNeverBlocks) {
  UdpPort sender;
  UdpPort receiver;
  // Sending before Open must give an error.
  EXPECT_TRUE(sender.SendTo({kLoopback, 9}, AsBytes("not open")).error);
  // Open returns an error, so false means success. Port 0 lets the system choose.
  ASSERT_FALSE(sender.Open(AddressFamily::InterNetwork, 0));
  ASSERT_FALSE(receiver.Open(AddressFamily::InterNetwork, 0));
  std::array<uint8_t, 4> buffer{};
  IpEndPoint from;
  EXPECT_EQ(receiver.Receive(buffer, from).error.code, SocketError::WouldBlock);

  EXPECT_EQ(sender.SendTo({kLoopback, receiver.LocalPort()}, AsBytes("frames")).count, 6u);

  // Six bytes meet a buffer of four: the datagram is cut to "fram" and the rest is lost, as UDP
  // has no stream to keep it in.
  EXPECT_TRUE(DrainUntil([&] { return receiver.Receive(buffer, from).count == 4; }));
  EXPECT_EQ(AsText(buffer), "fram");
  EXPECT_EQ(from, (IpEndPoint{kLoopback, sender.LocalPort()}));
}

TEST(Network, ResolvesNamesAndLiterals) {
  EXPECT_THAT(Network::Resolve("localhost").addresses, testing::Contains(kLoopback));
  EXPECT_TRUE(Network::Resolve("::1").addresses.at(0).IsV6());
  EXPECT_EQ(Network::Resolve("").error.code, SocketError::HostNotFound);

  std::vector<IpAddress> found;
  {
    // Destroyed before its answer is delivered; the draining for the second lookup below would run
    // a callback that was left over.
    const HostLookup dropped("localhost", [](const auto&) { ADD_FAILURE(); });
  }
  const HostLookup lookup("localhost", [&](const Network::Lookup& answer) { found = answer.addresses; });
  EXPECT_TRUE(DrainUntil([&] { return !found.empty(); }));
  EXPECT_THAT(found, testing::Contains(kLoopback));
}

TEST(WebRequest, SendsEachKindOfQuery) {
  // Without a form the request is a GET, with plain fields a POST of encoded pairs, and with a
  // file a POST in several parts. In the second case & becomes %26, the space %20 and 中 its three
  // UTF-8 bytes.
  const struct {
    std::optional<WebForm> form;
    std::string firstLine;
    std::string lastSent;
  } cases[] = {
      {std::nullopt, "GET /v?a=1 ", "\r\n\r\n"},
      {WebForm{{{"user", "a&b 中"}, {"id", "7"}}, {}}, "POST /v?a=1 ", "user=a%26b%20%E4%B8%AD&id=7"},
      {WebForm{{}, {{"upload_img", ToBytes("PIXELS"), "me.png", "image/png"}}}, "POST /v?a=1 ",
       "name=\"upload_img\"; filename=\"me.png\"\r\nContent-Type: image/png\r\n\r\nPIXELS"},
  };
  for (const auto& [form, firstLine, lastSent] : cases) {
    Peer peer;
    const WebRequest request({.url = "http://" + peer.Host() + "/v?a=1", .form = form});
    EXPECT_THAT(peer.ReadUntil(lastSent).value_or(""), testing::AllOf(StartsWith(firstLine), HasSubstr(lastSent)));
    peer.WriteAndHangUp("HTTP/1.1 200 OK\r\nContent-Length: 2\r\n\r\nok");
    ASSERT_TRUE(DrainUntil([&] { return request.IsDone(); }));
    EXPECT_EQ(request.Reply().error, "");
    EXPECT_EQ(request.Text(), "ok");
  }
}

TEST(WebRequest, BadRepliesAreErrors) {
  // In turn: an error status, 3 bytes where 5 were promised, 9 bytes against a limit of 8, and a
  // redirect from the web to a local file.
  for (const char* reply :
       {"HTTP/1.1 404 Not Found\r\nContent-Length: 0\r\n\r\n", "HTTP/1.1 200 OK\r\nContent-Length: 5\r\n\r\ncut",
        "HTTP/1.1 200 OK\r\nContent-Length: 9\r\n\r\ntoo large",
        "HTTP/1.1 302 Found\r\nLocation: file:///dev/null\r\nContent-Length: 0\r\n\r\n"}) {
    Peer peer;
    const WebRequest request({.url = "http://" + peer.Host(), .maxBytes = 8});
    // The request is read to its end first, which also accepts the connection. Closing with unread
    // bytes could reset it, and the reply would be lost.
    peer.ReadUntil("\r\n\r\n");
    peer.WriteAndHangUp(reply);
    ASSERT_TRUE(DrainUntil([&] { return request.IsDone(); }));
    EXPECT_TRUE(request.Failed()) << reply;
  }
}

TEST(WebRequest, GoesThroughItsProxyAndIsCancelledByDestruction) {
  Peer proxy;
  std::optional<WebRequest> request;
  // Names under .invalid never resolve, so the request can only arrive by way of the proxy. A
  // proxy is sent the full address in the first line.
  request.emplace(WebQuery{.url = "http://login.invalid/x", .proxy = proxy.Host()}, [](auto&) { ADD_FAILURE(); });
  EXPECT_THAT(proxy.ReadUntil("\r\n\r\n").value_or(""), StartsWith("GET http://login.invalid/x "));

  request.reset();

  // An empty mark waits for the close, so this shows both that the connection was dropped and that
  // nothing more was sent.
  EXPECT_EQ(proxy.ReadUntil(""), "");
  // Gives a callback that was queued before the cancelling its chance to fail the test.
  MainQueue::Drain();
}

TEST(WebRequest, TimesOutOnASilentServer) {
  // The first query limits the whole request to 30 ms, the second the time without progress to one
  // second. The peer takes the connection but says nothing.
  for (WebQuery query : {WebQuery{.timeoutMs = 30}, WebQuery{.stallSeconds = 1}}) {
    const Peer silent;
    query.url = "http://" + silent.Host();
    const WebRequest request(query);
    ASSERT_TRUE(DrainUntil([&] { return request.IsDone(); }));
    EXPECT_TRUE(request.Failed() && request.Reply().timedOut);
  }
}

TEST(WebRequest, ReadsLocalFiles) {
  const TempFolder folder;
  const WebRequest present({.url = "file://" + folder.Write("a.txt", "text")});
  const WebRequest missing({.url = "file://" + folder.Path("b.txt")});
  // Even a local file is delivered through the queue, so nothing can be done before the first
  // drain.
  EXPECT_FALSE(present.IsDone());
  ASSERT_TRUE(DrainUntil([&] { return present.IsDone() && missing.IsDone(); }));
  EXPECT_EQ(present.Text(), "text");
  EXPECT_TRUE(missing.Failed());
}

}  // namespace
}  // namespace Engine
