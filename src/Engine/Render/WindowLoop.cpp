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
  const Driver driver = options.asOnACard || !m_display->IsSoftware() ? Driver::Card : Driver::Software;
  m_renderer = std::make_unique<DrawListRenderer>(driver);
  m_scene = std::make_unique<SceneRenderer>(driver);
  m_drawsInParts = driver == Driver::Card || m_display->KeepsPicture();
  Screen::SetSize(m_display->PixelSize());
  if (options.headless) return;
  if (!SoundDevice::Open()) Log::Plain("there is no sound device; the program stays silent");
  Frame::Add(Frame::Phase::Input, Bind<&WindowLoop::DeliverInput>(this));
  Frame::Add(Frame::Phase::Draw, Bind<&WindowLoop::DrawFrame>(this));
  MainQueue::SetAlarm([this] { m_display->Wake(); });
}

WindowLoop::~WindowLoop() { MainQueue::SetAlarm(nullptr); }

void WindowLoop::Run() { RunUntil(nullptr, std::numeric_limits<double>::infinity()); }

bool WindowLoop::RunUntil(const Delegate<bool()>& isDone, double timeoutSeconds) {
  const Time::time_point start = Time::now();
  while (!isDone()) {
    const Time::time_point frameStart = Time::now();
    if (Application::IsQuitRequested() || Duration(frameStart - start).count() >= timeoutSeconds) return false;
    Frame::Run();
    if (IsIdle()) ReturnMemory();
    std::this_thread::sleep_for(FrameDuration() - (Time::now() - frameStart));
    const Duration pause = kLongestPause - (Time::now() - frameStart);
    if (IsIdle() && pause.count() > 0) m_display->AwaitInput(pause.count());
  }
  return true;
}

bool WindowLoop::IsIdle() const {
  if (m_lacksPictures || m_scene->LacksSomething()) return false;
  return m_isStill || (!m_scene->ShowsMovingStage() && IsLeftAlone());
}

bool WindowLoop::IsLeftAlone() const { return Clock::Real() - m_lastInputTime > kIdleSeconds; }

void WindowLoop::DrawFrame() {
  m_isStill = true;
  if (!m_display->IsInSight()) return m_scene->SkipFrame();
  if (m_display->TakeExposure()) m_changes.Forget();
  // Whoever asks for the picture gets all of it.
  std::vector<Rect> areas =
      FindChanges(ScreenCapture::IsAsked() ? TileCache::Patience::UntilAllIsThere : TileCache::Patience::ThisFrame);
  const bool lacksSurface = ScreenCapture::IsAsked() && !m_display->KeepsPicture();
  const bool wantsAll = !m_drawsInParts || m_scene->WantsWholeScreen(areas.size());
  if (lacksSurface || (wantsAll && !areas.empty())) areas = {m_changes.WholeScreen()};
  m_isStill = areas.empty();
  if (!m_isStill) Paint(areas);
  if (ScreenCapture::IsAsked()) ScreenCapture::Deliver(m_display->ReadPixels());
  if (!m_isStill) m_display->Present();
}

Pictures::Pixels WindowLoop::TakeShot() {
  FindChanges(TileCache::Patience::UntilAllIsThere);
  m_scene->ForgetStage();
  Paint(std::array{m_changes.WholeScreen()});
  return m_display->ReadPixels();
}

void WindowLoop::SaveShot(const std::string& pngPath) { Files::Write(pngPath, Pictures::EncodePng(TakeShot())); }

DrawCounts WindowLoop::SceneCounts() const { return m_scene->Counts(); }

int WindowLoop::InterfaceCalls() const { return m_renderer->CallCount(); }

void WindowLoop::DeliverInput() {
  Screen::SetSize(m_display->PixelSize());
  if (m_display->DeliverInput()) m_lastInputTime = Clock::Real();
}

std::vector<InterfaceInset> WindowLoop::ListInterface(TileCache::Patience patience) {
  TileCache& tiles = TileCache::Instance();
  std::vector<InterfaceInset> insets;
  const auto list = [&] {
    const int lackedBefore = tiles.LackCount();
    m_list.Clear();
    insets = DrawInterface(m_list);
    m_lacksPictures = tiles.LackCount() != lackedBefore;
  };
  list();
  if (m_lacksPictures && tiles.PaintLacking(patience)) list();
  return insets;
}

std::vector<Rect> WindowLoop::FindChanges(TileCache::Patience patience) {
  TileCache::Instance().Trim();
  std::vector<InterfaceInset> insets = ListInterface(patience);
  TileCache::Instance().NoteShown(m_list);
  m_pieces.Clear();
  m_insetPlaces.clear();
  for (const InterfaceInset& inset : insets) m_insetPlaces.push_back(inset.indicesBefore);
  m_scene->Gather(std::move(insets), patience == TileCache::Patience::UntilAllIsThere);
  DebugWindows::Draw(m_list);

  m_changes.BeginFrame(m_display->PixelSize());
  if (!m_scene->NoteCameras(m_changes)) {
    m_changes.Forget();
    return {m_changes.WholeScreen()};
  }
  for (size_t i = 0; i < m_insetPlaces.size(); ++i) {
    m_pieces.Note(m_list, m_insetPlaces[i], m_changes);
    m_scene->NoteInset(i, m_changes);
  }
  m_pieces.Note(m_list, m_list.Indices().size(), m_changes);
  return m_changes.EndFrame();
}

void WindowLoop::ReturnMemory() {
  static Time::time_point next = Time::now() + kMemoryCare;
  if (!IsLeftAlone() || Time::now() < next) return;
  FreedMemory::ReturnAll();
  next = Time::now() + kMemoryCare;
}

void WindowLoop::Paint(std::span<const Rect> areas) {
  const Vector2 size = m_display->PixelSize();
  m_display->BeginFrame();
  m_renderer->Upload(m_list);
  m_scene->BeginFrame(size);
  for (const Rect& area : areas) {
    m_display->Clear(area);
    m_scene->BeginArea(area);
    m_scene->DrawCameras();
    size_t drawn = 0;
    for (size_t i = 0; i < m_insetPlaces.size(); ++i) {
      m_renderer->DrawStretch(m_list, m_pieces, size, area, drawn, m_insetPlaces[i]);
      m_scene->DrawInset(i);
      drawn = m_insetPlaces[i];
    }
    m_renderer->DrawStretch(m_list, m_pieces, size, area, drawn, m_list.Indices().size());
  }
  m_scene->EndFrame();
}

}  // namespace Engine
