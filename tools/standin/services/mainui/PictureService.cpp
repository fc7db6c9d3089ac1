// The picture server: /upload takes a form with one picture, which then lies below /image.
#include "Engine/Io/Digest.h"
#include "Engine/Io/Files.h"
#include "QorProtoBase/Json.h"
#include "standin/Server.h"
#include "standin/services/mainui/Pictures.h"

namespace StandIn {
namespace {

// A server without a data folder keeps them here.
struct PicturesInMemory {
  // By the same file names that a data folder would use.
  std::map<std::string, std::string> byName;
};

std::string PicturePathOf(const Server& server, const std::string& name) {
  return server.DataFolder() + "/pictures/" + name;
}

// The content of the form's first part, if that is the picture's.
std::string_view PictureOfForm(std::string_view body) {
  // The first empty line ends the head of the first part; everything before it is the boundary and
  // that part's headers.
  const size_t headEnd = body.find("\r\n\r\n");
  if (headEnd == body.npos || body.substr(0, headEnd).find("name=\"upload_img\"") == body.npos) return {};
  // The first line of the body is the boundary. With the line break before it, it marks where the
  // picture ends, and the form's closing line matches too because it begins the same way.
  const std::string boundary = "\r\n" + std::string(body.substr(0, body.find("\r\n")));
  const std::string_view rest = body.substr(headEnd + 4);
  const size_t end = rest.find(boundary);
  // A form that breaks off before the next boundary gives an empty view, which StorePicture
  // refuses. The view points into the request's body and must not outlive it.
  return end == rest.npos ? std::string_view() : rest.substr(0, end);
}

std::optional<std::string> ReadPicture(Server& server, const std::string& address) {
  // Only the name counts, so the address from the upload's answer and the one below /image lead to
  // the same picture.
  const std::string name = Engine::Files::NamePart(address);
  if (!name.ends_with(".png") && !name.ends_with(".jpg")) return std::nullopt;
  if (server.DataFolder().empty()) {
    const auto& pictures = server.State<PicturesInMemory>().byName;
    return pictures.contains(name) ? std::optional(pictures.at(name)) : std::nullopt;
  }
  const auto file = Engine::Files::TryRead(PicturePathOf(server, name));
  return file ? std::optional(Engine::CopyText(*file)) : std::nullopt;
}

HttpResponse StorePicture(Server& server, const HttpRequest& request) {
  const std::string_view picture = PictureOfForm(request.body);
  // The kind is told by the first bytes, those of a PNG or a JPEG, and not by what the form
  // claims.
  const bool isPng = picture.starts_with("\x89PNG");
  const bool isPicture = isPng || picture.starts_with("\xff\xd8");
  JsonValue reply;
  reply.Set("ret", isPicture ? 0 : 1);
  if (!isPicture) return HttpResponse::Json(reply);

  // The name comes from the content, so the same picture uploaded twice is kept once.
  const std::string name = Engine::Digest::Md5Hex(AsBytes(picture)) + (isPng ? ".png" : ".jpg");
  if (server.DataFolder().empty()) {
    server.State<PicturesInMemory>().byName[name] = picture;
  } else {
    Engine::Files::Write(PicturePathOf(server, name), AsBytes(picture));
  }
  reply.Set("data", JsonValue::Object()).Set("file", "/" + name);
  return HttpResponse::Json(reply);
}

}  // namespace

bool HasPicture(Server& server, const std::string& address) { return ReadPicture(server, address).has_value(); }

void RegisterPictureService(Server& server) {
  server.Http().Route("/upload", [&server](const HttpRequest& request) { return StorePicture(server, request); });
  server.Http().Route("/image/", [&server](const HttpRequest& request) {
    constexpr int kNoSuchPicture = 404;
    std::optional<std::string> picture = ReadPicture(server, request.path);
    return picture ? HttpResponse{std::move(*picture)} : HttpResponse::Status(kNoSuchPicture);
  });
}

}  // namespace StandIn
