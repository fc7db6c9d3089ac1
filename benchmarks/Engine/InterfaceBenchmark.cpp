// The costs of a shop of about 400 nodes: opening it, a frame without drawing, and a frame on the headless display. And
// those of all pictures, each painted once.
#include <benchmark/benchmark.h>

#include "Engine/Frame/Frame.h"
#include "Engine/Render/SpriteLibrary.h"
#include "Engine/Render/SpritePainter.h"
#include "Engine/Render/WindowLoop.h"
#include "Engine/Scene/World.h"
#include "Engine/Template/TemplateLibrary.h"
#include "Engine/Ui/DrawInterface.h"
#include "Engine/Ui/Layout.h"
#include "Engine/Ui/UiRect.h"
#include "Support/Paths.h"

namespace Engine {
namespace {

// Follows one window from the copying of its template through layout to drawn frames. Shop builds
// the template once, and the benchmarks take their copies from it. WithEachCopy times a step on a
// new copy in each round, while WithOpenShop times it on one copy that stays open.
// PaintEachPicture uses no copy and calls Shop only to have the content loaded.
constexpr int kGoods = 15;

WindowLoop& Loop() {
  // The loop is made at the first call and not deleted, so no destructor of it runs at the
  // program's exit.
  static WindowLoop& loop = *new WindowLoop({.headless = true});
  return loop;
}

const SceneObject& Shop() {
  static const SceneObject& shop = []() -> const SceneObject& {
    // Called for its effect alone: the loop exists before the content is loaded.
    Loop();
    LoadContentFolder(TestPaths::Content());
    std::string text = "window FullShop =ShopUI\n  page =ShopMysticalPage fill 40,326,40,148\n";
    text += "    m_scrollGoods/Viewport/content\n";
    for (int cell = 0; cell < kGoods; ++cell) text += "      goods =ShopUIItem\n";
    TemplateLibrary::Instance().AddFile("UI/Benchmark.ui", text);
    return *TemplateLibrary::Instance().Find("UI/FullShop");
  }();
  return shop;
}

template <class Step>
void WithOpenShop(benchmark::State& state, const Step& step) {
  SceneObject& shop = Shop().Copy();
  // The first frame of a new copy is drawn ahead of the timing, so its one-off work doesn't count
  // for the step.
  Loop().DrawFrame();
  for (auto _ : state) step();
  SceneObject::Destroy(&shop);
}

template <class Step>
void WithEachCopy(benchmark::State& state, const Step& step) {
  state.counters["nodes"] = static_cast<double>(Shop().GetAllBelow<UiRect>(Search::IncludeInactive).size());
  for (auto _ : state) {
    SceneObject& shop = Shop().Copy();
    step();
    // Only the copy and the step are timed. The old copy is freed in each round, or they would
    // pile up over the iterations.
    state.PauseTiming();
    SceneObject::Destroy(&shop);
    World::Instance().FreeDestroyed();
    state.ResumeTiming();
  }
}

void CopyTemplate(benchmark::State& state) {
  // The empty step leaves the cost of the copy alone. Taken from the time of OpenAndLayOut, it
  // leaves that of the first layout.
  WithEachCopy(state, [] {});
}

void OpenAndLayOut(benchmark::State& state) { WithEachCopy(state, Layout::Update); }

void FrameWithoutDrawing(benchmark::State& state) {
  WithOpenShop(state, [] { Frame::Step(); });
}

void LayoutAfterAChange(benchmark::State& state) {
  SceneObject& shop = Shop().Copy();
  // Settles the whole shop, so that an iteration pays only for the one rectangle it invalidates.
  Layout::Update();
  UiRect& changed = *shop.GetAllBelow<UiRect>().back();
  for (auto _ : state) {
    Layout::Invalidate(changed);
    Layout::Update();
  }
  SceneObject::Destroy(&shop);
}

void BuildDrawList(benchmark::State& state) {
  // Lives outside the step, so the batches of the last round can still be counted after the loop.
  DrawList list;
  WithOpenShop(state, [&list] {
    list.Clear();
    DrawInterface(list);
  });
  state.counters["batches"] = static_cast<double>(list.Batches().size());
}

void FrameDrawnHeadless(benchmark::State& state) {
  WithOpenShop(state, [] { Loop().DrawFrame(); });
}

void PaintEachPicture(benchmark::State& state) {
  Shop();
  for (auto _ : state) {
    double pictures = 0;
    for (const SpritePtr& sprite : SpriteLibrary::Instance().All()) {
      const Vector2 size = sprite->size * sprite->resolution;
      // A width of 0.5 pixels would become 0 in the cast to int, so such pictures are left out, as
      // are those that have a texture already.
      if (sprite->texture || size.x < 1 || size.y < 1) continue;
      benchmark::DoNotOptimize(PaintSprite(*sprite, static_cast<int>(size.x), static_cast<int>(size.y)));
      ++pictures;
    }
    state.counters["pictures"] = pictures;
  }
}

// Registered ahead of the benchmarks that draw, because it passes over sprites with a texture.
BENCHMARK(PaintEachPicture)->Iterations(1)->Unit(benchmark::kMillisecond);
BENCHMARK(CopyTemplate)->Unit(benchmark::kMicrosecond);
BENCHMARK(OpenAndLayOut)->Unit(benchmark::kMicrosecond);
BENCHMARK(FrameWithoutDrawing)->Unit(benchmark::kMicrosecond);
BENCHMARK(LayoutAfterAChange)->Unit(benchmark::kMicrosecond);
BENCHMARK(BuildDrawList)->Unit(benchmark::kMicrosecond);
// Takes the wall's time, as the processor time counted by default is that of the main thread
// alone, and a driver may draw on others.
BENCHMARK(FrameDrawnHeadless)->Unit(benchmark::kMillisecond)->UseRealTime();

}  // namespace
}  // namespace Engine
