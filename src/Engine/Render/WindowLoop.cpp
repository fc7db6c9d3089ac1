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
#include "Engine/Render/TileCache.h"
#include "Engine/Sound/SoundDevice.h"
#include "Engine/Ui/DrawInterface.h"

namespace Engine {
namespace {

using Time = std::chrono::steady_clock;
using Duration = std::chrono::duration<double>;

constexpr int kFrameRateWithoutTarget = 60;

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
  m_display->Present();
}

Pictures::Pixels WindowLoop::TakeShot() {
  Paint();
  return m_display->ReadPixels();
}

void WindowLoop::SaveShot(const std::string& pngPath) { Files::Write(pngPath, Pictures::EncodePng(TakeShot())); }

void WindowLoop::DeliverInput() {
  Screen::SetSize(m_display->PixelSize());
  m_display->DeliverInput();
}

void WindowLoop::Paint() {
  TileCache::Instance().Trim();
  m_display->BeginFrame();
  onDrawScene();
  m_list.Clear();
  DrawInterface(m_list);
  DebugWindows::Draw(m_list);
  m_renderer->Draw(m_list, m_display->PixelSize());
}

}  // namespace Engine
