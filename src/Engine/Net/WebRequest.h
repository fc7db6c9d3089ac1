// One request to an http(s), file or jar address. It starts when it is made, ends on the main thread in a later frame,
// and is cancelled by destroying it.
#pragma once

#include <functional>
#include <memory>
#include <optional>

#include "Engine/Io/Bytes.h"

namespace Engine {

// The body of a POST: URL-encoded, or multipart as soon as it holds a file.
struct WebForm {
  struct Field {
    std::string name;
    std::string value;
  };
  struct File {
    std::string name;
    Bytes content;
    std::string fileName;
    std::string mimeType;
  };

  std::vector<Field> fields;
  std::vector<File> files;
};

struct WebQuery {
  std::string url;
  std::optional<WebForm> form = {};  // None: a GET.
  std::string proxy = {};            // "host" or "host:port": the connection goes there, the address keeps its name.
  int timeoutMs = 0;                 // 0: none.
  int stallSeconds = 20;             // It also times out after so long without a byte.
  std::size_t maxBytes = std::size_t{1} << 20;  // Ample for a service's reply; a download raises it.
};

struct WebReply {
  std::string error = {};  // Empty on success. A status of 400 or more is an error.
  int status = 0;          // 0 when no HTTP server answered.
  bool timedOut = false;
  Bytes body = {};
};

class WebRequest {
 public:
  using Done = std::function<void(const WebReply&)>;

  explicit WebRequest(WebQuery query, Done done = {});
  ~WebRequest();
  WebRequest(const WebRequest&) = delete;
  WebRequest& operator=(const WebRequest&) = delete;

  bool IsDone() const;
  // Empty until the request is done.
  const WebReply& Reply() const;
  bool Failed() const { return !Reply().error.empty(); }
  std::string Text() const { return CopyText(Reply().body); }

  // For a server that does not listen where the content says: addresses that begin with `from` begin with `to` instead.
  static void Reroute(std::string from, std::string to);

  // For tests: answers every http(s) query in place of the network, in the next frame; none never answers.
  using StandIn = std::function<std::optional<WebReply>(const WebQuery&)>;
  static void SetStandIn(StandIn standIn);

 private:
  struct State;
  std::shared_ptr<State> m_state;
};

// Percent-encodes everything but letters, digits and "-._~".
std::string EscapeUrl(std::string_view text);

}  // namespace Engine
