#include "Engine/Render/WindowLoop.h"

#include <chrono>
#include <limits>
#include <thread>

#include "Engine/Frame/Clock.h"
#include "Engine/Frame/Frame.h"
#include "Engine/Frame/Log.h"
#include "Engine/Host/Application.h"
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

namespace Engine {
namespace {

using Time = std::chrono::steady_clock;
using Duration = std::chrono::duration<double>;

constexpr int kFrameRateWithoutTarget = 60;
constexpr int kSmoothSamples = 4;

Duration FrameDuration() {
  return Duration(1.0 / (Clock::TargetFrameRate() > 0 ? Clock::TargetFrameRate() : kFrameRateWithoutTarget));
}

}  // namespace

WindowLoop::WindowLoop(const WindowOptions& options) {
  const auto width = static_cast<int>(options.size.x);
  const auto height = static_cast<int>(options.size.y);
  Fonts::Load();
  m_display =
      options.headless ? Display::OpenHeadless(width, height) : Display::OpenWindow(options.title, width, height);
  m_renderer = std::make_unique<DrawListRenderer>();
  m_scene = std::make_unique<SceneRenderer>(options.smooth || !m_display->IsSoftware() ? kSmoothSamples : 1);
  Screen::SetSize(m_display->PixelSize());
  if (options.headless) return;
  if (!SoundDevice::Open()) Log::Plain("there is no sound device; the program stays silent");
  Frame::Add(Frame::Phase::Input, Bind<&WindowLoop::DeliverInput>(this));
  Frame::Add(Frame::Phase::Draw, Bind<&WindowLoop::DrawFrame>(this));
}

WindowLoop::~WindowLoop() = default;

void WindowLoop::Run() { RunUntil(nullptr, std::numeric_limits<double>::infinity()); }

bool WindowLoop::RunUntil(const Delegate<bool()>& isDone, double timeoutSeconds) {
  const Time::time_point start = Time::now();
  while (!isDone()) {
    const Time::time_point frameStart = Time::now();
    if (Application::IsQuitRequested() || Duration(frameStart - start).count() >= timeoutSeconds) return false;
    Frame::Run();
    std::this_thread::sleep_for(FrameDuration() - (Time::now() - frameStart));
  }
  return true;
}

void WindowLoop::DrawFrame() {
  Paint();
  if (ScreenCapture::IsAsked()) ScreenCapture::Deliver(m_display->ReadPixels());
  m_display->Present();
}

Pictures::Pixels WindowLoop::TakeShot() {
  Paint();
  return m_display->ReadPixels();
}

void WindowLoop::SaveShot(const std::string& pngPath) { Files::Write(pngPath, Pictures::EncodePng(TakeShot())); }

DrawCounts WindowLoop::SceneCounts() const { return m_scene->Counts(); }

void WindowLoop::DeliverInput() {
  Screen::SetSize(m_display->PixelSize());
  m_display->DeliverInput();
}

void WindowLoop::Paint() {
  TileCache::Instance().Trim();
  m_display->BeginFrame();
  m_scene->BeginFrame(m_display->PixelSize());
  m_list.Clear();
  std::vector<InterfaceInset> insets = DrawInterface(m_list);
  m_scene->DrawCameras(insets);
  DebugWindows::Draw(m_list);
  m_renderer->Upload(m_list);
  size_t drawn = 0;
  for (InterfaceInset& inset : insets) {
    m_renderer->DrawStretch(m_list, m_display->PixelSize(), drawn, inset.indicesBefore);
    m_scene->DrawInset(inset);
    drawn = inset.indicesBefore;
  }
  m_renderer->DrawStretch(m_list, m_display->PixelSize(), drawn, m_list.Indices().size());
  m_scene->EndFrame();
}

}  // namespace Engine
