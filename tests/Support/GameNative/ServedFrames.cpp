/*
 * Runs client and server in one thread of control: each step advances the client's frame and then
 * the server by the same game time. HTTP queries bypass the sockets, as a hook turns them into
 * requests to the server's routes and the responses into replies. The hook is global, so it is set
 * with the object and removed with it.
 */
#include "Support/GameNative/ServedFrames.h"

#include "Engine/Frame/Frame.h"
#include "Engine/Net/WebRequest.h"
#include "Support/ClientClock.h"
#include "Support/GameNative/ServedRole.h"

namespace {

// Sockets work in real time. Each frame waits a little for them, so that game time can't run into a time-out first.
constexpr int kWaitMs = 2;
constexpr double kShortFrameSeconds = 1.0 / 120;
constexpr double kLongFrameSeconds = 1.0 / 20;

// As a multipart post carries them.
std::string BodyOfFiles(const Engine::WebForm& form) {
  std::string body;
  for (const Engine::WebForm::File& file : form.files) {
    body += "--part\r\nContent-Disposition: form-data; name=\"" + file.name + "\"; filename=\"" + file.fileName +
            "\"\r\nContent-Type: " + file.mimeType + "\r\n\r\n" + Engine::CopyText(file.content) + "\r\n";
  }
  return body.empty() ? body : body + "--part--\r\n";
}

std::optional<Engine::WebReply> Answer(StandIn::HttpServer& http, const Engine::WebQuery& query) {
  const ClientClock::Pause pause;
  constexpr int kFirstErrorStatus = 400;
  StandIn::HttpRequest request = StandIn::HttpRequest::For(query.url);
  if (query.form) request.body = BodyOfFiles(*query.form);
  const std::optional<StandIn::HttpResponse> response = http.Answer(request);
  // No response from the routes is passed on as no reply, which differs from a reply with an error
  // status.
  if (!response) return std::nullopt;
  Engine::WebReply reply = {.status = response->status, .body = Engine::ToBytes(response->body)};
  // A 404 keeps its body and gets the error "HTTP 404" as well; a 200 leaves the error empty.
  if (reply.status >= kFirstErrorStatus) reply.error = "HTTP " + std::to_string(reply.status);
  return reply;
}

}  // namespace

ServedFrames::ServedFrames(StandIn::ServerOptions options) {
  // Or a test might fail where a day ends.
  if (options.startTime == 0) options.startTime = ServedRole::kStartTime;
  m_server.emplace(std::move(options));
  // Looks up m_server at each query, so the hook still works after RestartServer has replaced the
  // server.
  Engine::WebRequest::SetStandIn([this](const Engine::WebQuery& query) { return Answer(m_server->Http(), query); });
}

ServedFrames::~ServedFrames() { UseRealHttp(); }

void ServedFrames::UseRealHttp() { Engine::WebRequest::SetStandIn(nullptr); }

bool ServedFrames::RunUntil(const std::function<bool()>& condition, double maxSeconds) {
  // The condition is asked before the time, so one that already holds costs no frame.
  for (double passed = 0; !condition(); passed += kShortFrameSeconds) {
    if (passed > maxSeconds) return false;
    StepFrame(kShortFrameSeconds, kWaitMs);
  }
  return true;
}

void ServedFrames::RunFor(double seconds) {
  // Rounds up to whole frames: 0.12 seconds take three frames, thus 0.15 seconds of game time.
  for (double passed = 0; passed < seconds; passed += kLongFrameSeconds) StepFrame(kLongFrameSeconds, kWaitMs);
}

void ServedFrames::StepFrame(double seconds, int waitMs) {
  Engine::Frame::Step(seconds);
  // Begins only after the client's frame, and lasts while the server works.
  const ClientClock::Pause pause;
  m_server->Step(seconds, waitMs);
}
