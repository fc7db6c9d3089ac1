// Shows a window of the game with its sample data, or templates straight from content/; live or into a PNG file.
#include <iostream>
#include <span>

#include "Engine/Frame/Frame.h"
#include "Engine/Io/Files.h"
#include "Engine/Render/WindowLoop.h"
#include "Engine/Template/SourceText.h"
#include "Engine/Template/TemplateLibrary.h"
#include "Engine/Ui/Inspection.h"
#include "GameLogic/root/GameLogicMain.h"
#include "QorProtoBase/GameError.h"
#include "QorProtoBase/Text.h"
#include "Support/GameLogic/WindowSamples.h"
#include "Support/Paths.h"
#include "startup/Launch.h"
#include "viewer/Samples.h"
#include "viewer/SceneView.h"

namespace {

using namespace TzGame;

constexpr char kUsage[] = R"(usage: viewer NAME... [--plain] [--shot FILE.png] [--size WIDTH,HEIGHT]
       viewer --sprites PAGE [--shot FILE.png]
       viewer --list
       viewer --scene NAME... [--after SECONDS]   a staged fight, or all models, effects or maps that begin so
A window that has sample data is opened in a running game, from the built package; --plain shows its bare template.
Several templates are shown one over the other. Texts that do not fit and covered buttons are listed.
)";
// Lists ask for their rows, and tweens begin, in the first frames.
constexpr int kFramesBeforeShot = 3;

struct Request {
  std::vector<std::string> names;
  std::string shotPath;
  Vector2 size = Screen::kDesignSize;
  int spritePage = 0;
  bool list = false;
  bool plain = false;
};

Request ReadArguments(std::span<char*> arguments) {
  Request request;
  for (size_t i = 0; i < arguments.size(); ++i) {
    const std::string word = arguments[i];
    const bool hasValue = i + 1 < arguments.size();
    if (word == "--list") {
      request.list = true;
    } else if (word == "--plain") {
      request.plain = true;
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

void LoadAuthoredContent() {
  LoadContentFolder(TestPaths::Content());
  const Bytes ownPages = Files::Read(TestPaths::Source() + "/tools/viewer/Samples.ui");
  TemplateLibrary::Instance().AddFile("UI/Samples.ui", AsText(ownPages));
  InstallRichTextSamples();
}

const WindowSample* FindSample(const Request& request) {
  for (const WindowSample& sample : WindowSamples()) {
    if (!request.plain && request.names.size() == 1 && sample.name == request.names[0]) return &sample;
  }
  return nullptr;
}

// Answers the topmost.
SceneObject& OpenTemplates(const Request& request) {
  LoadAuthoredContent();
  SceneObject& canvas = *TemplateLibrary::Instance().Instantiate("UI/ViewerCanvas");
  if (request.spritePage > 0) OpenSpriteSheet(canvas, request.spritePage);
  for (const std::string& name : request.names) {
    SceneObject* shown = TemplateLibrary::Instance().Instantiate("UI/" + name, &canvas);
    if (!shown) throw GameError("there is no template or sample " + name + "; --list names them all");
    shown->SetActive(true);
  }
  for (int frame = 0; frame < kFramesBeforeShot; ++frame) Frame::Run();
  return *canvas.Children().back();
}

void Show(const Request& request) {
  WindowLoop loop({.title = "viewer", .size = request.size, .headless = !request.shotPath.empty()});
  const WindowSample* sample = FindSample(request);
  const std::unique_ptr<SampleGame> game = sample ? std::make_unique<SampleGame>() : nullptr;
  SceneObject& shown = game ? game->Open(*sample) : OpenTemplates(request);
  for (const std::string& fault : FindLayoutFaults(shown)) std::cout << fault << "\n";
  if (!request.shotPath.empty()) return loop.SaveShot(request.shotPath);
  if (game) {
    Frame::Add(Frame::Phase::Input, Bind<&GameLogicMain::Update>());
    Frame::Add(Frame::Phase::Animation, Bind<&GameLogicMain::LateFrameUpdate>());
  }
  loop.Run();
}

void ListNames() {
  LoadAuthoredContent();
  for (const WindowSample& sample : WindowSamples()) std::cout << sample.name << " (with sample data)\n";
  for (const std::string& path : TemplateLibrary::Instance().Paths()) {
    if (path.starts_with("UI/")) std::cout << Files::NamePart(path) << "\n";
  }
}

}  // namespace

int main(int count, char** arguments) {
  try {
    if (count > 1 && std::string_view(arguments[1]) == "--scene") {
      ShowScene({arguments + 2, arguments + count});
      return 0;
    }
    const Request request = ReadArguments(std::span(arguments, static_cast<size_t>(count)).subspan(1));
    RegisterClientComponents();
    request.list ? ListNames() : Show(request);
    return 0;
  } catch (const GameError& error) {
    std::cerr << error.what() << "\n";
    return 1;
  }
}
