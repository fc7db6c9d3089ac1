// Plays the game to a window or along a line of steps, or shows templates straight from content/; live or into files.
#include <iostream>
#include <span>

#include "Engine/Frame/Frame.h"
#include "Engine/Io/Files.h"
#include "Engine/Template/SourceText.h"
#include "Engine/Template/TemplateLibrary.h"
#include "Engine/Ui/Inspection.h"
#include "QorProtoBase/GameError.h"
#include "QorProtoBase/Text.h"
#include "Support/Paths.h"
#include "startup/Launch.h"
#include "viewer/PlayedView.h"
#include "viewer/Samples.h"
#include "viewer/SceneView.h"

namespace {

using namespace Engine;
using namespace TzGame;

// Thrown as the text of a GameError wherever the arguments make no sense, so main prints it to the
// error stream and returns 1.
constexpr char kUsage[] = R"(usage: viewer SAMPLE [--play STEPS]       plays the way to a window, and then the steps
       viewer --play STEPS [--as WHO]      WHO: veteran (the default), newcomer, first (login), nobody (login screen)
       viewer --play STEPS --from FOLDER   as the role of a server's data folder, such as Balance --keep leaves
       viewer --sheet FOLDER --shot FILE   the samples in and below tests/GameLogic/FOLDER, ten to a picture
       viewer TEMPLATE... [--plain]        bare templates from content/, one over the other
       viewer --sprites PAGE
       viewer --list
       viewer --scene NAME... [--after SECONDS]   a staged fight, or all models, effects or maps that begin so
              [--post bloom|scenebloom|blur|distortion]
  --server ADDRESS  plays on a running stand-in server, in real time: several viewers meet there, in a team or a match
  --listen          goes on with lines of steps from the standard input; between them time passes only with --server
  --shot FILE.png   draws the end into the file, without a window; --headless draws only the shots of the steps
  --notch           a tall screen with a notch; --size WIDTH,HEIGHT any screen
  AREA=US viewer ...   shows all in English, from what the target content_US has built
Steps are parted by ";", and points count from the picture's upper left corner:
  m_btnMail MailItem[0]/m_textContent 领取 375,900   taps on nodes, on a text and on a point
  drag NODE DX,DY;  hold X,Y;  move X,Y;  release;  type NODE TEXT;  back (a point may stand for the node)
  twice X,Y;  both X,Y X,Y (two quick taps; two fingers);  screen WIDTH,HEIGHT (a phone that is unfolded)
  wait 2.5;  skip 3h;  sleep 8h (of the device);  await NODE [90s];  gm additem 2001 5;  give 玄铁×3, 元宝×100;  restart
  signin ACCOUNT (with --as nobody)
  chapter 1 [DIFFICULTY];  stage 3;  fight 4;  advance 20;  win;  meet (who waits after it);  gate;  die
  line drop 3 | repeat 3 | delay 0.4 | cut | dead | well;  reboot (the server)
  shot FILE.png;  look (lists the controls, red points and texts in sight);  cost [SECONDS] (processor time of a frame)
  changes (in the role's attributes, currencies and goods since the last "changes")
  record;  record FILE.ogg (saves what was heard since the last record)
Whatever is missing, logged as an error, covered or too long is printed, and the exit status is then 2.
)";
// Lists ask for their rows, and tweens begin, in the first frames.
constexpr int kFramesBeforeShot = 3;

// An empty string means that the option was not given, and sprite page 0 that no sprite sheet is
// wanted.
struct Request {
  std::vector<std::string> names;
  std::string steps;
  std::string sheetFolder;
  std::string shotPath;
  std::string serverAddress;
  std::string dataFolder;
  Begin begin = Begin::Veteran;
  WindowOptions window = {.title = "viewer"};
  int spritePage = 0;
  bool notch = false;
  bool list = false;
  bool plain = false;
  bool listen = false;
};

Begin ReadBegin(const std::string& who) {
  const std::map<std::string, Begin> begins = {{"veteran", Begin::Veteran},
                                               {"newcomer", Begin::Newcomer},
                                               {"first", Begin::FirstLogin},
                                               {"nobody", Begin::LoginScreen}};
  if (!begins.contains(who)) throw GameError(kUsage);
  return begins.at(who);
}

// Takes one option that has a value; the flags without one are handled in ReadArguments. An option
// given twice keeps its last value.
void ReadOption(Request& request, const std::string& option, const std::string& value) {
  if (option == "--shot") {
    request.shotPath = value;
    // A shot alone opens no window. As --headless can only set this flag too, the order of the two
    // doesn't matter.
    request.window.headless = true;
  } else if (option == "--play") {
    request.steps = value;
  } else if (option == "--as") {
    request.begin = ReadBegin(value);
  } else if (option == "--server") {
    request.serverAddress = value;
  } else if (option == "--from") {
    request.dataFolder = value;
  } else if (option == "--sheet") {
    request.sheetFolder = value;
  } else if (option == "--sprites") {
    // What can't be read as a number becomes 0, which counts as no sprite page, so the call then
    // goes on as if the option were absent.
    request.spritePage = ParseNumber<int>(value).value_or(0);
  } else if (option == "--size") {
    // The first and the last number count: "1080,2400" gives a width of 1080 and a height of 2400,
    // and a single number would serve as both.
    const std::vector<float> size = ReadNumbers(value);
    request.window.size = {size.front(), size.back()};
  } else {
    throw GameError(kUsage);
  }
}

Request ReadArguments(std::span<char*> arguments) {
  if (arguments.empty()) throw GameError(kUsage);
  Request request;
  // The pointers lead into the local request, so the map must not be used once the request has
  // been returned.
  const std::map<std::string, bool*> flags = {{"--list", &request.list},
                                              {"--plain", &request.plain},
                                              {"--listen", &request.listen},
                                              {"--notch", &request.notch},
                                              {"--headless", &request.window.headless}};
  for (size_t i = 0; i < arguments.size(); ++i) {
    const std::string word = arguments[i];
    if (flags.contains(word)) {
      *flags.at(word) = true;
    } else if (!word.starts_with('-')) {
      // A word without a leading dash is the name of a sample or a template, wherever it stands
      // between the options.
      request.names.push_back(word);
    } else if (++i < arguments.size()) {
      // The condition has already moved on to the value, so the loop doesn't read it again as a
      // word. The value may itself begin with a dash; an option at the very end has none and
      // brings up the usage.
      ReadOption(request, word, arguments[i]);
    } else {
      throw GameError(kUsage);
    }
  }
  // Sheets are only written to files, never shown in a window, so they need a path.
  if (!request.sheetFolder.empty() && request.shotPath.empty()) throw GameError(kUsage);
  // Done after the loop, so that a size from --size wins over the tall screen whether it stands
  // before or after --notch.
  if (request.notch && request.window.size == Screen::kDesignSize) request.window.size = Playthrough::kTallScreen;
  return request;
}

void LoadAuthoredContent() {
  RegisterClientComponents();
  LoadContentFolder(TestPaths::Content());
  // The viewer's own pages lie beside its source and not in the content folder. They are added
  // under "UI/" like the game's, so ShowTemplates and ListNames find them in the same way.
  const Bytes ownPages = Files::Read(TestPaths::Source() + "/tools/viewer/Samples.ui");
  TemplateLibrary::Instance().AddFile("UI/Samples.ui", AsText(ownPages));
  InstallRichTextSamples();
}

// The pointer leads into the registered samples and is not the caller's to delete. Null means that
// the request is not for a single sample.
const WindowSample* FindSample(const Request& request) {
  // Several names are always templates laid over one another, even if one of them is also a
  // sample, and --plain asks for the bare template of a name that has both.
  if (request.plain || request.names.size() != 1) return nullptr;
  for (const auto& [folder, samples] : WindowSamples::All()) {
    const auto found = std::ranges::find(samples, request.names[0], &WindowSample::name);
    if (found != samples.end()) return &*found;
  }
  return nullptr;
}

// Returns whether the layout is free of faults, which main turns into the exit status. The window
// loop is made before any content is loaded and outlives all that is shown.
bool ShowTemplates(const Request& request) {
  constexpr float kNotchHeight = 50;
  WindowLoop loop(request.window);
  if (request.notch) Screen::SetNotchHeight(kNotchHeight);
  LoadAuthoredContent();
  SceneObject& canvas = *TemplateLibrary::Instance().Instantiate("UI/ViewerCanvas");
  if (request.spritePage > 0) OpenSpriteSheet(canvas, request.spritePage);
  // Later names are added to the same canvas after earlier ones, so "viewer A B" shows B over A.
  for (const std::string& name : request.names) {
    SceneObject* shown = TemplateLibrary::Instance().Instantiate("UI/" + name, &canvas);
    if (!shown) throw GameError("there is no template or sample " + name + "; --list names them all");
    // A template may be authored as inactive, and would then stay out of sight.
    shown->SetActive(true);
  }
  for (int frame = 0; frame < kFramesBeforeShot; ++frame) Frame::Run();
  // Only the last child of the canvas is searched for faults: with "viewer A B" that is B, and
  // what lies below it is not reported.
  const std::vector<std::string> faults = FindLayoutFaults(*canvas.Children().back());
  for (const std::string& fault : faults) std::cout << fault << "\n";
  if (!request.shotPath.empty()) loop.SaveShot(request.shotPath);
  // The shot is taken before the loop runs, so it shows the state after the few first frames and
  // not what someone did in the window later.
  if (!request.window.headless) loop.Run();
  return faults.empty();
}

// The order matters: notch and server are set before anything starts the game. Returns false if
// the play was stopped or a problem was reported on the way.
bool ShowGame(const Request& request, const WindowSample* sample) {
  PlayedView view(request.window);
  if (request.notch) view.Game().ShowNotch();
  if (!request.serverAddress.empty()) view.Game().ConnectTo(request.serverAddress);
  // For sheets the samples start the game themselves, so --play, --as, --from and --listen have no
  // effect here.
  if (!request.sheetFolder.empty()) {
    view.SaveSheets(request.sheetFolder, request.shotPath);
    return view.IsSound();
  }
  // The way to the window and the steps share one attempt: if the way fails, the steps are
  // skipped, as they would tap on something else. The shot below is still drawn and shows where it
  // stopped.
  view.Attempt([&] {
    // A sample comes before a data folder, and a data folder before the chosen begin; just one of
    // the three starts the game.
    if (sample != nullptr) {
      sample->Show(view.Game());
    } else if (request.dataFolder.empty()) {
      view.Game().Start(request.begin);
    } else {
      view.Game().Continue(request.dataFolder);
    }
    view.Game().Play(request.steps);
  });
  // A server's time goes on by itself, so there the game must run on while it waits for input.
  // Without one, time stands still between the lines and a script gives the same result however
  // slowly it is fed.
  if (request.listen) request.serverAddress.empty() ? view.PlayLinesOf(std::cin) : view.PlayLiveLinesOf(std::cin);
  if (!request.shotPath.empty()) view.SaveShot(request.shotPath);
  if (!request.window.headless) view.RunLive();
  return view.IsSound();
}

// Needs no window. Samples come first, each with the folder that --sheet takes, and then the
// templates below "UI/" by the last part of their path.
void ListNames() {
  LoadAuthoredContent();
  for (const auto& [folder, samples] : WindowSamples::All()) {
    for (const WindowSample& sample : samples) std::cout << sample.name << " (sample in " << folder << ")\n";
  }
  for (const std::string& path : TemplateLibrary::Instance().Paths()) {
    if (path.starts_with("UI/")) std::cout << Files::NamePart(path) << "\n";
  }
}

}  // namespace

int main(int count, char** arguments) {
  try {
    // Scenes have their own options and parser in ShowScene, so the word is recognised only as the
    // first argument; further back, ReadArguments would turn it down.
    if (count > 1 && std::string_view(arguments[1]) == "--scene") {
      ShowScene({arguments + 2, arguments + count});
      return 0;
    }
    // The first argument is the program's own name and is left out.
    const Request request = ReadArguments(std::span(arguments, static_cast<size_t>(count)).subspan(1));
    if (request.list) {
      ListNames();
      return 0;
    }
    const WindowSample* sample = FindSample(request);
    // A known sample is played, and so is a call without names, such as "--play STEPS". "--sprites
    // 2" or a name that is no sample goes to ShowTemplates.
    const bool isPlayed = sample != nullptr || (request.names.empty() && request.spritePage < 1);
    // 0 means that nothing was found amiss, 2 that faults or problems were printed, and 1, below,
    // that the call itself could not be carried out.
    return (isPlayed ? ShowGame(request, sample) : ShowTemplates(request)) ? 0 : 2;
  } catch (const GameError& error) {
    std::cerr << error.what() << "\n";
    return 1;
  }
}
