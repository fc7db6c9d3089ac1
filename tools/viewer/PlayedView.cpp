/*
 * Plays the game before a window loop, prints what it reports and turns its pictures into files.
 * Steps go through Attempt into the game, which passes words on to TakeOwnStep through the hook
 * set in the constructor. The sound flag starts true, falls when an attempt is stopped or a
 * problem is printed, and is never raised again, so one failure marks the whole run. The heard
 * samples and the last figures of the role carry over from step to step, because "record" and
 * "changes" both report since their last use.
 */
#include "viewer/PlayedView.h"

#include <chrono>
#include <ctime>
#include <deque>
#include <iostream>
#include <map>
#include <mutex>
#include <thread>

#include "Engine/Host/Application.h"
#include "Engine/Io/Files.h"
#include "Engine/Sound/SoundDevice.h"
#include "Engine/Sound/VorbisSound.h"
#include "QorProtoBase/Format.h"
#include "QorProtoBase/GameError.h"
#include "Support/startup/play/PlayError.h"
#include "Support/startup/play/ShownNodes.h"

using namespace Engine;
using namespace TzGame;
using Pictures::Pixels;

namespace {

constexpr int kChannels = 4;
constexpr int kSheetColumns = 5;
constexpr size_t kShotsPerSheet = 10;
constexpr int kSheetGap = 6;
constexpr double kUsualCostSeconds = 4;
constexpr double kListeningSeconds = 0.1;

// Offset of the first byte of a point, row after row with four bytes each: in a picture 10 wide,
// point (2, 1) starts at (1 * 10 + 2) * 4 = 48.
size_t IndexOf(const Pixels& picture, int x, int y) { return static_cast<size_t>(y * picture.width + x) * kChannels; }

// Blackens the middle half of the top rows and leaves the alpha alone. In a shot 750 wide that is
// x from 187 to 561; with a notch height of 0 nothing is painted.
void PaintNotch(Pixels& shot) {
  for (int y = 0; y < static_cast<int>(Screen::NotchHeight()); ++y) {
    for (int x = shot.width / 4; x < shot.width * 3 / 4; ++x) std::fill_n(&shot.rgba[IndexOf(shot, x, y)], 3, 0);
  }
}

// Each target point is the average of a block of two by two. An odd last row or column is dropped,
// so the reads stay inside the shot.
void PaintHalved(Pixels& sheet, const Pixels& shot, int left, int top) {
  for (int y = 0; y < shot.height / 2; ++y) {
    for (int x = 0; x < shot.width / 2; ++x) {
      const uint8_t* upper = &shot.rgba[IndexOf(shot, 2 * x, 2 * y)];
      const uint8_t* lower = &shot.rgba[IndexOf(shot, 2 * x, 2 * y + 1)];
      uint8_t* target = &sheet.rgba[IndexOf(sheet, left + x, top + y)];
      // The sum is an int of at most 4 * 255 = 1020, so it can't overflow a byte before the
      // division. Alpha is not written and keeps the 255 of the sheet.
      for (int c = 0; c < 3; ++c) target[c] = (upper[c] + upper[c + kChannels] + lower[c] + lower[c + kChannels]) / 4;
    }
  }
}

// Needs at least one shot, and shots of one size, since the first sets the grid for all. Each cell
// has its gap to the right and below.
Pixels SheetOf(const std::vector<Pixels>& shots) {
  const int count = static_cast<int>(shots.size());
  const int pitchX = shots[0].width / 2 + kSheetGap;
  const int pitchY = shots[0].height / 2 + kSheetGap;
  // Rows are rounded up: 7 shots take 5 columns and (7 + 4) / 5 = 2 rows, while 3 shots take 3
  // columns and 1 row.
  Pixels sheet{std::min(count, kSheetColumns) * pitchX, (count + kSheetColumns - 1) / kSheetColumns * pitchY, {}};
  // The index of the row just past the last one is the size of the whole buffer; filling it with
  // 255 gives opaque white for gaps and empty cells.
  sheet.rgba.assign(IndexOf(sheet, 0, sheet.height), 255);
  for (int i = 0; i < count; ++i) PaintHalved(sheet, shots[i], i % kSheetColumns * pitchX, i / kSheetColumns * pitchY);
  return sheet;
}

std::vector<const WindowSample*> SamplesBelow(const std::string& wanted) {
  std::vector<const WindowSample*> found;
  for (const auto& [folder, samples] : WindowSamples::All()) {
    // The slash keeps a folder "shop" from also taking "shopping", while "shop/gift" still counts.
    if (folder != wanted && !folder.starts_with(wanted + "/")) continue;
    for (const WindowSample& sample : samples) found.push_back(&sample);
  }
  if (found.empty()) throw GameError("there are no samples in " + wanted + "; --list names their folders");
  return found;
}

}  // namespace

// The loop is declared before the game, so it is made first and destroyed last. The hook holds
// this view's address, so the view must not be moved while the game lives.
PlayedView::PlayedView(const WindowOptions& options) : m_loop(options) {
  m_game.onOtherStep = [this](const std::string& word, const std::string& rest) { return TakeOwnStep(word, rest); };
}

bool PlayedView::TakeOwnStep(const std::string& word, const std::string& rest) {
  const std::map<std::string_view, std::function<void()>> steps = {
      {"shot", [&] { SaveShot(rest); }},
      {"look", [] { std::cout << ShownNodes::Describe(); }},
      {"cost", [&] { PrintCost(ParseNumber<double>(rest).value_or(kUsualCostSeconds)); }},
      {"record", [&] { Record(rest); }},
      {"changes", [&] { PrintChanges(); }}};
  // Printed first, so that the tips and problems of earlier steps stand above the output of this
  // one.
  PrintNews();
  const auto step = steps.find(word);
  if (step != steps.end()) step->second();
  // False tells the game that the word is not one of the viewer's either.
  return step != steps.end();
}

void PlayedView::Record(const std::string& path) {
  // Saving comes before the clearing below. The first "record" needs no path: it only starts the
  // listening, and a later one with a path saves.
  if (!path.empty()) Files::Write(path, EncodeVorbis(m_heard));
  m_heard.samples.clear();
  SoundDevice::SetRecorder([this](std::span<const float> samples) {
    m_heard.samples.insert(m_heard.samples.end(), samples.begin(), samples.end());
  });
}

void PlayedView::PlayLine(const std::string& line) {
  Attempt([&] { m_game.Play(line); });
  // Printed after a failed line too, so whoever feeds the lines can wait for it; endl flushes, or
  // a pipe would hold the answer back.
  std::cout << "done: " << line << std::endl;
}

void PlayedView::PlayLinesOf(std::istream& input) {
  for (std::string line; std::getline(input, line);) PlayLine(line);
}

void PlayedView::PlayLiveLinesOf(std::istream& input) {
  std::mutex guard;
  std::deque<std::string> waiting;
  bool hasEnded = false;
  // Reading blocks, so it has a thread of its own, which touches nothing but the queue and the
  // flag; the game stays with the calling thread. Both are declared before the thread, which joins
  // when it is destroyed, and so outlive it.
  std::jthread listener([&] {
    for (std::string line; std::getline(input, line);) {
      const std::scoped_lock lock(guard);
      waiting.push_back(line);
    }
    const std::scoped_lock lock(guard);
    hasEnded = true;
  });
  // The line is moved out under the lock but played without it, so the listener can go on queueing
  // during a long step.
  const auto takeLine = [&]() -> std::optional<std::string> {
    const std::scoped_lock lock(guard);
    if (waiting.empty()) return std::nullopt;
    std::string line = std::move(waiting.front());
    waiting.pop_front();
    return line;
  };
  const auto isOver = [&] {
    const std::scoped_lock lock(guard);
    // Both are needed: lines that were read before the input ended are still played.
    return hasEnded && waiting.empty();
  };

  while (!isOver()) {
    if (const std::optional<std::string> line = takeLine()) {
      PlayLine(*line);
    } else {
      m_game.Wait(kListeningSeconds);
      PrintNews();
    }
  }
}

// Processor time, and not the clock's, so that a busy machine does not change the answer.
void PlayedView::PrintCost(double seconds) {
  constexpr int kFramesPerSecond = 45;
  // The usual 4 seconds make 180 frames of 1/45 second each; a part of a frame is cut off.
  const auto frames = static_cast<int>(seconds * kFramesPerSecond);
  std::clock_t stepping = 0, drawing = 0;
  for (int frame = 0; frame < frames; ++frame) {
    const std::clock_t start = std::clock();
    m_game.Step(1.0 / kFramesPerSecond);
    const std::clock_t stepped = std::clock();
    m_loop.DrawFrame();
    stepping += stepped - start;
    drawing += std::clock() - stepped;
  }
  // Ticks to milliseconds for one frame: 90,000 ticks at 1,000,000 a second over 180 frames are
  // 0.5 ms.
  const auto milliseconds = [frames](std::clock_t time) { return 1e3 * time / CLOCKS_PER_SEC / frames; };
  std::cout << Format("a frame costs {0} ms, and drawing it {1} ms\n", milliseconds(stepping), milliseconds(drawing));
}

void PlayedView::Attempt(const std::function<void()>& play) {
  try {
    play();
  } catch (const GameError& error) {
    std::cout << "stopped: " << error.what() << "\n";
    // A PlayError is told by its message alone; for other game errors the stack goes to the error
    // stream. Exceptions that are no GameError pass through.
    if (dynamic_cast<const PlayError*>(&error) == nullptr) std::cerr << error.Stack();
    m_isSound = false;
  }
  PrintNews();
}

void PlayedView::PrintChanges() {
  m_game.Act([this](const StandIn::Player& role) {
    const RoleFigures figures = FiguresOf(role);
    // The exchange stores the new figures and hands out the old ones in one go. Before the first
    // call the old ones are empty, so that call lists whatever is not 0.
    std::cout << ChangesBetween(std::exchange(m_figures, figures), figures);
  });
}

// Taking empties both lists in the game's hands over to here; tips are harmless, while a problem
// also lowers the sound flag.
void PlayedView::PrintNews() {
  for (const std::string& tip : m_game.TakeTips()) std::cout << "tip: " << tip << "\n";
  for (const std::string& problem : m_game.TakeProblems()) {
    std::cout << "problem: " << problem << "\n";
    m_isSound = false;
  }
}

Pixels PlayedView::TakeShot() {
  Pixels shot = m_loop.TakeShot();
  PaintNotch(shot);
  PrintNews();
  return shot;
}

void PlayedView::SaveShot(const std::string& path) {
  const Pixels shot = TakeShot();
  // Only a name that ends in ".jpg" gives a JPEG; other endings get PNG data.
  Files::Write(path, path.ends_with(".jpg") ? Pictures::EncodeJpeg(shot) : Pictures::EncodePng(shot));
}

void PlayedView::SaveSheets(const std::string& folder, const std::string& pngPath) {
  const std::vector<const WindowSample*> samples = SamplesBelow(folder);
  for (size_t first = 0; first < samples.size(); first += kShotsPerSheet) {
    const std::string stem = pngPath.substr(0, pngPath.rfind('.'));
    // With 23 samples and "out.png", the sheets are out.png and out-2.png with 10 shots each, and
    // out-3.png with 3; for the second, first is 10 and 10 / 10 + 1 = 2.
    const std::string path = first == 0 ? pngPath : Format("{0}-{1}.png", stem, first / kShotsPerSheet + 1);
    std::vector<Pixels> shots;
    for (size_t i = first; i < std::min(samples.size(), first + kShotsPerSheet); ++i) {
      std::cout << Format("{0} {1}: {2}\n", path, i - first + 1, samples[i]->name);
      // A sample that fails is still shot, so the numbers printed above keep matching the places
      // on the sheet.
      Attempt([&] { samples[i]->Show(m_game); });
      shots.push_back(TakeShot());
    }
    Files::Write(path, Pictures::EncodePng(SheetOf(shots)));
  }
}

// The clocks have been moved by hand so far and are far ahead of the real one, so they go on by hand.
void PlayedView::RunLive() {
  using Time = std::chrono::steady_clock;
  constexpr std::chrono::milliseconds kFrame(16);
  for (Time::time_point last = Time::now(); !Application::IsQuitRequested();) {
    std::this_thread::sleep_until(last + kFrame);
    const Time::time_point now = Time::now();
    // The step is as long as the real time since the last frame, so after a slow frame, when the
    // sleep returns at once, the game catches up in one longer step.
    m_game.Step(std::chrono::duration<double>(now - std::exchange(last, now)).count());
    PrintNews();
  }
}
