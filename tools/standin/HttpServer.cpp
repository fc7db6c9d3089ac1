#include "standin/HttpServer.h"

#include <algorithm>

#include "Engine/Io/Files.h"
#include "QorProtoBase/Json.h"
#include "QorProtoBase/Text.h"
#include "standin/BuildSettings.h"
#include "standin/Log.h"
#include "standin/Words.h"

namespace StandIn {
namespace {

constexpr int kNotFound = 404;
constexpr int kInternalError = 500;

std::string Unescape(std::string_view text) {
  std::string plain;
  for (size_t index = 0; index < text.size(); ++index) {
    const std::string_view digits = text.substr(index + 1, 2);
    const auto code = text[index] == '%' && digits.size() == 2 ? ParseNumber<uint8_t>(digits, 16) : std::nullopt;
    plain += code ? static_cast<char>(*code) : text[index];
    if (code) index += digits.size();
  }
  return plain;
}

size_t ContentLength(std::string_view head) {
  constexpr std::string_view kField = "content-length:";
  for (const std::string& line : Split(ToLower(head), '\n')) {
    if (line.starts_with(kField)) return ParseNumber<size_t>(line.substr(kField.size())).value_or(0);
  }
  return 0;
}

// Nothing until the whole request has arrived.
std::optional<HttpRequest> ParseRequest(std::string_view received) {
  constexpr std::string_view kEndOfHead = "\r\n\r\n";
  const size_t headLength = received.find(kEndOfHead);
  if (headLength == received.npos) return std::nullopt;
  const std::string_view head = received.substr(0, headLength);
  const std::string_view body = received.substr(headLength + kEndOfHead.size());
  if (body.size() < ContentLength(head)) return std::nullopt;

  const std::vector<std::string> words = Split(head.substr(0, head.find('\r')), ' ');
  HttpRequest request = HttpRequest::For(words.size() > 1 ? words[1] : "");
  request.body = body;
  return request;
}

}  // namespace

HttpRequest HttpRequest::For(std::string_view target) {
  const size_t queryStart = std::min(target.find('?'), target.size());
  std::string_view path = target.substr(0, queryStart);
  if (const size_t scheme = path.find("://"); scheme != path.npos) {
    path.remove_prefix(std::min(path.find('/', scheme + 3), path.size()));
  }
  HttpRequest request;
  request.path = Unescape(path);
  if (queryStart == target.size()) return request;
  for (const std::string& pair : Split(ReplaceAll(target.substr(queryStart + 1), "+", " "), '&')) {
    const size_t equals = pair.find('=');
    request.query[Unescape(pair.substr(0, equals))] = equals == pair.npos ? "" : Unescape(pair.substr(equals + 1));
  }
  return request;
}

std::string HttpRequest::Query(const std::string& key) const {
  const auto found = query.find(key);
  return found == query.end() ? "" : found->second;
}

HttpResponse HttpResponse::Json(const JsonValue& json) { return {.body = Translated(json).Dump()}; }

HttpResponse HttpResponse::Page(std::string_view name) {
  return {.body = std::string(AsText(Engine::Files::Read(Format("{0}/standin/pages/{1}", ContentFolder(), name))))};
}

HttpServer::HttpServer(Sockets& sockets, uint16_t port)
    : m_port(sockets.Listen(port, [this](const std::shared_ptr<Connection>& connection) { Serve(connection); })) {}

std::string HttpServer::Address() const { return Format("http://127.0.0.1:{0}", m_port); }

void HttpServer::Route(const std::string& path, Handler handler) { m_routes[path] = std::move(handler); }

HttpServer::Handler HttpServer::FindHandler(const std::string& path) const {
  // Backwards, so that of the routes that fit the longest comes first.
  const auto route = std::find_if(m_routes.rbegin(), m_routes.rend(), [&](const auto& entry) {
    return path == entry.first || (entry.first.ends_with('/') && path.starts_with(entry.first));
  });
  return route == m_routes.rend() ? nullptr : route->second;
}

std::optional<HttpResponse> HttpServer::Answer(const HttpRequest& request) {
  m_requested.push_back(request.path);
  const Handler handler = FindHandler(request.path);
  if (!handler) {
    Log("nothing lies at {0}", request.path);
    return HttpResponse::Status(kNotFound);
  }
  try {
    return handler(request);
  } catch (const std::exception& error) {
    Log("{0} failed: {1}", request.path, error.what());
    return HttpResponse::Status(kInternalError);
  }
}

void HttpServer::Serve(const std::shared_ptr<Connection>& connection) {
  connection->onBytes = [this, client = connection.get(), received = std::string()](auto bytes) mutable {
    received += AsText(bytes);
    const std::optional<HttpRequest> request = ParseRequest(received);
    if (!request) return;
    received.clear();
    const std::optional<HttpResponse> response = Answer(*request);
    if (!response) return;
    client->Write(AsBytes(Format("HTTP/1.1 {0} \r\nContent-Length: {1}\r\nConnection: close\r\n\r\n", response->status,
                                 response->body.size())));
    client->Write(AsBytes(response->body));
    client->Close();
  };
}

}  // namespace StandIn
