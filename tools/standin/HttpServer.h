// Answers HTTP requests by their path, one request a connection.
#pragma once

#include <functional>
#include <map>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "standin/Sockets.h"

class JsonValue;

namespace StandIn {

struct HttpRequest {
  // Takes a path with its query, or a whole address, as a proxy gets it.
  static HttpRequest For(std::string_view target);

  // Unescaped; empty for a missing key.
  std::string Query(const std::string& key) const;

  std::string path;
  std::map<std::string, std::string> query;
  std::string body;  // of a POST
};

struct HttpResponse {
  static HttpResponse Json(const JsonValue& json);
  // A file of content/standin/pages.
  static HttpResponse Page(std::string_view name);
  static HttpResponse Status(int status) { return {.status = status}; }

  std::string body = {};
  int status = 200;
};

class HttpServer {
 public:
  // A handler that gives nothing leaves the client waiting.
  using Handler = std::function<std::optional<HttpResponse>(const HttpRequest&)>;

  HttpServer(Sockets& sockets, uint16_t port);
  HttpServer(const HttpServer&) = delete;
  HttpServer& operator=(const HttpServer&) = delete;

  // Replaces the path's earlier handler. A path that ends with a slash stands for everything below it.
  void Route(const std::string& path, Handler handler);
  // 404 for a path without a handler, 500 when the handler throws.
  std::optional<HttpResponse> Answer(const HttpRequest& request);

  // As "http://127.0.0.1:18080".
  std::string Address() const;
  uint16_t Port() const { return m_port; }
  // The paths of all requests so far.
  const std::vector<std::string>& Requested() const { return m_requested; }

 private:
  void Serve(const std::shared_ptr<Connection>& connection);
  Handler FindHandler(const std::string& path) const;

  std::map<std::string, Handler> m_routes;
  std::vector<std::string> m_requested;
  uint16_t m_port;
};

}  // namespace StandIn
