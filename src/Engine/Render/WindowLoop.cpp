/*
 * Runs the program frame by frame and paints only where the picture differs from the last.
 * RunUntil drives Frame::Run, which calls DeliverInput and DrawFrame through the phases they were
 * added to. FindChanges lists the interface anew, cuts it into steps around the insets and
 * compares each step with the frame before; Paint then draws the changed areas from those steps.
 * Steps that have long looked the same come from a stored picture. m_list, m_steps and m_looks
 * belong together, so Paint needs a FindChanges before it.
 */
#include "Engine/Render/WindowLoop.h"

#include <chrono>
#include <limits>
#include <thread>

#include "Engine/Frame/Clock.h"
#include "Engine/Frame/Frame.h"
#include "Engine/Frame/Log.h"
#include "Engine/Frame/MainQueue.h"
#include "Engine/Host/Application.h"
#include "Engine/Host/FreedMemory.h"
#include "Engine/Io/Files.h"
#include "Engine/Render/DebugWindows.h"
#include "Engine/Render/Display.h"
#include "Engine/Render/DrawListRenderer.h"
#include "Engine/Render/Fonts.h"
#include "Engine/Render/SceneRenderer.h"
#include "Engine/Render/ScreenCapture.h"
#include "Engine/Render/TileCache.h"
#include "Engine/Sound/SoundDevice.h"
#include "Engine/Ui/DrawInterface.h"
#include "QorProtoBase/Format.h"
#include "QorProtoBase/GameError.h"

namespace Engine {
namespace {

using Time = std::chrono::steady_clock;
using Duration = std::chrono::duration<double>;

constexpr int kFrameRateWithoutTarget = 60;

// Between two frames while nothing moves; the logic looks at its timers in each. Sounds allow no more, since only a
// little of them is queued ahead.
constexpr Duration kLongestPause(0.04);
// So long after the last touch a window's idle motions get no more frames than that, which keeps a phone cool.
constexpr double kIdleSeconds = 1;
// So often, while nobody plays, freed memory goes back to the system. After a battle it takes 30 milliseconds.
constexpr std::chrono::seconds kMemoryCare(10);
constexpr float kLongestSide = 8192;
// What looks the same for so long is drawn once, and copied below what changes. A stage costs the most. A card draws an
// interface as quickly as it copies one.
constexpr int kStillFramesOfStage = 1, kStillFramesOfInterface = 8;

// Without a positive target it is 1 / 60 of a second, about 16.7 milliseconds.
Duration FrameDuration() {
  return Duration(1.0 / (Clock::TargetFrameRate() > 0 ? Clock::TargetFrameRate() : kFrameRateWithoutTarget));
}

}  // namespace

WindowLoop::WindowLoop(const WindowOptions& options) {
  for (const float side : {options.size.x, options.size.y}) {
    if (side < 1 || side > kLongestSide) throw GameError(Format("a window can't be {0} pixels long or wide", side));
  }
  FreedMemory::KeepLittle();
  const auto width = static_cast<int>(options.size.x);
  const auto height = static_cast<int>(options.size.y);
  Fonts::Load();
  m_display =
      options.headless ? Display::OpenHeadless(width, height) : Display::OpenWindow(options.title, width, height);
  // The display has to be open by now, since it is asked whether it draws in software.
  const Driver driver = options.asOnACard || !m_display->IsSoftware() ? Driver::Card : Driver::Software;
  m_renderer = std::make_unique<DrawListRenderer>(driver);
  m_scene = std::make_unique<SceneRenderer>(driver);
  // On a card the limit is out of reach, so at most the cameras' step is ever taken from the
  // stored picture.
  m_stillFramesOfInterface = driver == Driver::Card ? std::numeric_limits<int>::max() : kStillFramesOfInterface;
  m_drawsInParts = driver == Driver::Card || m_display->KeepsPicture();
  Screen::SetSize(m_display->PixelSize());
  // Without a window there are no phases for input and drawing; pictures come from TakeShot.
  if (options.headless) return;
  if (!SoundDevice::Open()) Log::Plain("there is no sound device; the program stays silent");
  Frame::Add(Frame::Phase::Input, Bind<&WindowLoop::DeliverInput>(this));
  Frame::Add(Frame::Phase::Draw, Bind<&WindowLoop::DrawFrame>(this));
  MainQueue::SetAlarm([this] { m_display->Wake(); });
}

// The alarm holds `this`, and must not reach for the display once the loop is gone.
WindowLoop::~WindowLoop() { MainQueue::SetAlarm(nullptr); }

void WindowLoop::Run() { RunUntil(nullptr, std::numeric_limits<double>::infinity()); }

// True once the condition holds, false on a quit or a timeout. The condition is asked first, so
// one that already holds costs no frame.
bool WindowLoop::RunUntil(const Delegate<bool()>& isDone, double timeoutSeconds) {
  const Time::time_point start = Time::now();
  while (!isDone()) {
    const Time::time_point frameStart = Time::now();
    if (Application::IsQuitRequested() || Duration(frameStart - start).count() >= timeoutSeconds) return false;
    Frame::Run();
    if (IsIdle()) ReturnMemory();
    // At 60 frames a second and 5 milliseconds of work this sleeps about 11.7; a negative rest
    // returns at once. An idle loop then waits for the remaining 23.3 of the 40 milliseconds,
    // which input or Wake() cuts short.
    std::this_thread::sleep_for(FrameDuration() - (Time::now() - frameStart));
    const Duration pause = kLongestPause - (Time::now() - frameStart);
    if (IsIdle() && pause.count() > 0) m_display->AwaitInput(pause.count());
  }
  return true;
}

// Pictures still to come keep the loop at full speed, even when nothing has changed. Otherwise it
// is idle when the last frame painted nothing, or when no stage moves and the last input is long
// enough ago.
bool WindowLoop::IsIdle() const {
  if (m_lacksPictures || m_scene->LacksSomething()) return false;
  return m_isStill || (!m_scene->ShowsMovingStage() && IsLeftAlone());
}

bool WindowLoop::IsLeftAlone() const { return Clock::Real() - m_lastInputTime > kIdleSeconds; }

void WindowLoop::DrawFrame() {
  // Set before the early return, so a window out of sight counts as still.
  m_isStill = true;
  if (!m_display->IsInSight()) return m_scene->SkipFrame();
  if (m_display->TakeExposure()) m_changes.Forget();
  // Whoever asks for the picture gets all of it.
  std::vector<Rect> areas =
      FindChanges(ScreenCapture::IsAsked() ? TileCache::Patience::UntilAllIsThere : TileCache::Patience::ThisFrame);
  // If the display does not keep its picture, there is nothing to read back after a still frame,
  // so all is painted again.
  const bool lacksSurface = ScreenCapture::IsAsked() && !m_display->KeepsPicture();
  const bool wantsAll = !m_drawsInParts || m_scene->WantsWholeScreen(areas.size());
  if (lacksSurface || (wantsAll && !areas.empty())) areas = {m_changes.WholeScreen()};
  m_isStill = areas.empty();
  const size_t stillSteps = CountStillSteps();
  if (stillSteps == 0) m_scene->ForgetStill();
  if (!m_isStill) Paint(areas, stillSteps);
  // Read before Present, since a swap may leave the buffer undefined.
  if (ScreenCapture::IsAsked()) ScreenCapture::Deliver(m_display->ReadPixels());
  if (!m_isStill) m_display->Present();
}

Pictures::Pixels WindowLoop::TakeShot() {
  m_display->FollowScreen();
  FindChanges(TileCache::Patience::UntilAllIsThere);
  // No step counts as still here, so everything is drawn directly and no stored picture is used.
  Paint(std::array{m_changes.WholeScreen()}, 0);
  return m_display->ReadPixels();
}

void WindowLoop::SaveShot(const std::string& pngPath) { Files::Write(pngPath, Pictures::EncodePng(TakeShot())); }

DrawCounts WindowLoop::SceneCounts() const { return m_scene->Counts(); }

int WindowLoop::InterfaceCalls() const { return m_renderer->CallCount(); }

// Afterwards the window may have another size, which this frame is laid out for.
void WindowLoop::DeliverInput() {
  if (m_display->DeliverInput()) m_lastInputTime = Clock::Real();
  Screen::SetSize(m_display->PixelSize());
}

std::vector<InterfaceInset> WindowLoop::ListInterface(TileCache::Patience patience) {
  TileCache& tiles = TileCache::Instance();
  std::vector<InterfaceInset> insets;
  const auto list = [&] {
    const int lackedBefore = tiles.LackCount();
    m_list.Clear();
    insets = DrawInterface(m_list);
    // A changed count means that this very listing met an unpainted sprite.
    m_lacksPictures = tiles.LackCount() != lackedBefore;
  };
  list();
  if (m_lacksPictures && tiles.PaintLacking(patience)) list();
  return insets;
}

std::vector<Rect> WindowLoop::FindChanges(TileCache::Patience patience) {
  // Trimming comes before listing: a tile that went afterwards would still be in the list.
  TileCache::Instance().Trim();
  std::vector<InterfaceInset> insets = ListInterface(patience);
  TileCache::Instance().NoteShown(m_list);
  m_pieces.Clear();
  DebugWindows::Draw(m_list);
  ListSteps(insets);
  m_scene->Gather(std::move(insets), patience == TileCache::Patience::UntilAllIsThere);

  m_changes.BeginFrame(m_display->PixelSize());
  // Without comparable cameras the whole screen is painted, and the counts of still frames start
  // over.
  if (!m_scene->NoteCameras(m_changes)) {
    m_changes.Forget();
    m_looks.clear();
    return {m_changes.WholeScreen()};
  }
  m_looks.resize(m_steps.size());
  for (size_t i = 0; i < m_steps.size(); ++i) NoteStep(m_steps[i], m_looks[i]);
  return m_changes.EndFrame();
}

// With insets after 120 and 300 of 500 indices the steps are: cameras, 0 to 120, inset 0, 120 to
// 300, inset 1, 300 to 500. This order is the order of painting, so an inset lies above the
// stretch before it and below the next.
void WindowLoop::ListSteps(std::span<const InterfaceInset> insets) {
  m_steps.assign(1, {Step::Cameras});
  size_t drawn = 0;
  for (size_t i = 0; i < insets.size(); ++i) {
    m_steps.push_back({.kind = Step::Interface, .firstIndex = drawn, .endIndex = insets[i].indicesBefore});
    m_steps.push_back({.kind = Step::Inset, .inset = i});
    drawn = insets[i].indicesBefore;
  }
  m_steps.push_back({.kind = Step::Interface, .firstIndex = drawn, .endIndex = m_list.Indices().size()});
}

// The cameras have been noted before.
void WindowLoop::NoteStep(const Step& step, Looks& looks) {
  if (step.kind == Step::Inset) m_scene->NoteInset(step.inset, m_changes);
  if (step.kind == Step::Interface) m_pieces.Note(m_list, step.endIndex, m_changes);
  const uint64_t value = m_changes.LooksSoFar();
  // Steps are compared by their place in the list. A different value sets the count back to 0.
  looks = {value, looks.value == value ? looks.framesBefore + 1 : 0};
}

// Counts from the bottom and stops at the first step that changed too recently, since what lies
// above it can't be stored below it. In software, counts of 5, 9, 9 and 2 give 3 steps; on a card
// they give 1.
size_t WindowLoop::CountStillSteps() const {
  size_t count = 0;
  while (count < m_looks.size() &&
         m_looks[count].framesBefore >= (count == 0 ? kStillFramesOfStage : m_stillFramesOfInterface)) {
    ++count;
  }
  // The cameras' step alone is not worth storing when there is no stage in it.
  return count == 1 && !m_scene->ShowsStage() ? 0 : count;
}

void WindowLoop::ReturnMemory() {
  // Set at the first call, so the first return of memory is at least ten seconds after the loop
  // was first idle.
  static Time::time_point next = Time::now() + kMemoryCare;
  if (!IsLeftAlone() || Time::now() < next) return;
  FreedMemory::ReturnAll();
  next = Time::now() + kMemoryCare;
}

void WindowLoop::Paint(std::span<const Rect> areas, size_t stillSteps) {
  const Vector2 size = m_display->PixelSize();
  m_display->BeginFrame();
  // Once for all areas, which draw from the same list.
  m_renderer->Upload(m_list);
  m_scene->BeginFrame(size);
  const std::span<const Step> steps = m_steps;
  for (const Rect& area : areas) {
    m_display->Clear(area);
    m_scene->BeginArea(area);
    if (stillSteps > 0) {
      // The value of the last still step stands for all steps up to it. They are drawn for the
      // whole screen and not for this area, because the stored picture also serves other areas and
      // later frames.
      m_scene->DrawStill(m_looks[stillSteps - 1].value,
                         [&] { Draw(steps.first(stillSteps), m_changes.WholeScreen()); });
    }
    Draw(steps.subspan(stillSteps), area);
  }
  m_scene->EndFrame();
}

// Only the interface is handed the area; for cameras and insets BeginArea has told the scene.
void WindowLoop::Draw(std::span<const Step> steps, const Rect& area) {
  for (const auto& [kind, inset, firstIndex, endIndex] : steps) {
    switch (kind) {
      case Step::Cameras: m_scene->DrawCameras(); break;
      case Step::Inset: m_scene->DrawInset(inset); break;
      case Step::Interface:
        m_renderer->DrawStretch(m_list, m_pieces, m_display->PixelSize(), area, firstIndex, endIndex);
    }
  }
}

}  // namespace Engine
