// Shows one template or one sample, live or into a PNG file, straight from the files in content/.
#include <iostream>
#include <span>

#include "Engine/Frame/Frame.h"
#include "Engine/Io/Files.h"
#include "Engine/Render/WindowLoop.h"
#include "Engine/Template/SourceText.h"
#include "Engine/Template/TemplateLibrary.h"
#include "Engine/Ui/Inspection.h"
#include "GameBase/ui/WidgetComponents.h"
#include "QorProtoBase/GameError.h"
#include "QorProtoBase/Text.h"
#include "viewer/Samples.h"

namespace {

using namespace Engine;

constexpr char kUsage[] = R"(usage: viewer NAME... [--shot FILE.png] [--size WIDTH,HEIGHT]
       viewer --sprites PAGE [--shot FILE.png]
       viewer --list
Several names are shown one over the other. Texts that do not fit and covered buttons are listed.
)";
// Lists ask for their rows, and tweens begin, in the first frames.
constexpr int kFramesBeforeShot = 3;

struct Request {
  std::vector<std::string> names;
  std::string shotPath;
  Vector2 size = Screen::kDesignSize;
  int spritePage = 0;
  bool list = false;
};

Request ReadArguments(std::span<char*> arguments) {
  Request request;
  for (size_t i = 0; i < arguments.size(); ++i) {
    const std::string word = arguments[i];
    const bool hasValue = i + 1 < arguments.size();
    if (word == "--list") {
      request.list = true;
    } else if (word == "--shot" && hasValue) {
      request.shotPath = arguments[++i];
    } else if (word == "--sprites" && hasValue) {
      request.spritePage = ParseNumber<int>(arguments[++i]).value_or(0);
    } else if (word == "--size" && hasValue) {
      const std::vector<float> size = ReadNumbers(arguments[++i]);
      request.size = {size.front(), size.back()};
    } else if (word.starts_with('-')) {
      throw GameError(kUsage);
    } else {
      request.names.push_back(word);
    }
  }
  if (request.names.empty() && request.spritePage < 1 && !request.list) throw GameError(kUsage);
  return request;
}

void LoadContent() {
  TzGame::RegisterWidgetComponents();
  LoadContentFolder(GAME_SOURCE_FOLDER "/content");
  TemplateLibrary::Instance().AddFile("UI/Samples.ui",
                                      AsText(Files::Read(GAME_SOURCE_FOLDER "/tools/viewer/Samples.ui")));
  InstallRichTextSamples();
}

void Open(const std::string& name, SceneObject& canvas) {
  for (const Sample& sample : Samples()) {
    if (sample.name == name) return sample.open(canvas);
  }
  SceneObject* shown = TemplateLibrary::Instance().Instantiate("UI/" + name, &canvas);
  if (!shown) throw GameError("there is no template or sample " + name + "; --list names them all");
  shown->SetActive(true);
}

void Show(const Request& request) {
  WindowLoop loop({.title = "viewer", .size = request.size, .headless = !request.shotPath.empty()});
  SceneObject& canvas = *TemplateLibrary::Instance().Instantiate("UI/ViewerCanvas");
  if (request.spritePage > 0) OpenSpriteSheet(canvas, request.spritePage);
  for (const std::string& name : request.names) Open(name, canvas);
  for (int frame = 0; frame < kFramesBeforeShot; ++frame) Frame::Run();
  for (const std::string& fault : FindLayoutFaults(*canvas.Children().back())) std::cout << fault << "\n";
  request.shotPath.empty() ? loop.Run() : loop.SaveShot(request.shotPath);
}

void List() {
  for (const Sample& sample : Samples()) std::cout << sample.name << " (with sample data)\n";
  for (const std::string& path : TemplateLibrary::Instance().Paths()) {
    if (path.starts_with("UI/")) std::cout << Files::NamePart(path) << "\n";
  }
}

}  // namespace

int main(int count, char** arguments) {
  try {
    const Request request = ReadArguments(std::span(arguments, static_cast<size_t>(count)).subspan(1));
    LoadContent();
    request.list ? List() : Show(request);
    return 0;
  } catch (const GameError& error) {
    std::cerr << error.what() << "\n";
    return 1;
  }
}
