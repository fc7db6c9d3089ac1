// A frame draws only where it differs from the one before. Here some windows play on for a while, and must then look as
// if all had been drawn anew. Forty seeds, from 0 on, cover every window.
#include <iostream>

#include "Engine/Math/Dice.h"
#include "Engine/Render/ScreenCapture.h"
#include "Engine/Render/WindowLoop.h"
#include "QorProtoBase/Format.h"
#include "QorProtoBase/GameError.h"
#include "Robustness/Options.h"
#include "Support/startup/WindowSamples.h"
#include "Support/startup/play/Playthrough.h"

namespace {

using namespace Engine;
using namespace TzGame;
using Pictures::Pixels;

constexpr int kSeeds = 40;
// Looks fall on frames 15, 30 and 45, so that a fault which shows only after some play has three
// chances to be met.
constexpr int kFrames = 45, kFramesBetweenLooks = 15;

struct Taker : RefTarget {
  Pixels picture;
};

// As it has come about frame by frame.
Pixels GrownPicture(WindowLoop& loop) {
  Taker taker;
  // Asked before the frame is drawn, since the picture is returned right after it.
  ScreenCapture::Ask({&taker, [&taker](const Pixels& shot) { taker.picture = shot; }});
  loop.DrawFrame();
  return taker.picture;
}

// Gives an empty text when red, green and blue agree everywhere; alpha is left out. Both pictures
// must have the same size, as the width and height of the first index both.
std::string DifferenceOf(const Pixels& a, const Pixels& b) {
  Rect area;
  int count = 0;
  for (int i = 0; i < a.width * a.height; ++i) {
    if (std::equal(&a.rgba[4 * i], &a.rgba[4 * i] + 3, &b.rgba[4 * i])) continue;
    const Vector2 place{static_cast<float>(i % a.width), static_cast<float>(i / a.width)};
    // The first differing pixel sets both corners. Otherwise the area would stretch to 0,0, where
    // the empty one starts. In a picture 750 wide, i = 1503 is the place 3,2.
    const Vector2 low = count == 0 ? place : area.Min(), high = count == 0 ? place : area.Max();
    area = Rect::Between({std::min(low.x, place.x), std::min(low.y, place.y)},
                         {std::max(high.x, place.x), std::max(high.y, place.y)});
    ++count;
  }
  if (count == 0) return "";
  return Format("{0} pixels differ between {1},{2} and {3},{4}", count, area.x, area.y, area.Max().x, area.Max().y);
}

bool LooksTheSame(WindowLoop& loop, Playthrough& game, const std::string& name) {
  for (int frame = 1; frame <= kFrames; ++frame) {
    game.Step(1.0 / 45);
    loop.DrawFrame();
    if (frame % kFramesBetweenLooks != 0) continue;
    // The grown picture comes first, and the game doesn't step between the two, so both show the
    // same state.
    const Pixels grown = GrownPicture(loop);
    const std::string difference = DifferenceOf(grown, loop.TakeShot());
    if (difference.empty()) continue;
    std::cout << name << ", frame " << frame << ": " << difference << "\n";
    return false;
  }
  return true;
}

int Run(int seed) {
  WindowLoop loop({.headless = true});
  Playthrough game;
  bool isSound = true;
  int number = 0, shown = 0;
  for (const auto& [folder, samples] : WindowSamples::All()) {
    for (const WindowSample& sample : samples) {
      // Counts through all folders: seed 3 takes windows 3, 43, 83 and so on.
      if (number++ % kSeeds != seed % kSeeds) continue;
      try {
        sample.Show(game);
        // The call stands left of &&, so that later windows are still compared after one has
        // failed.
        isSound = LooksTheSame(loop, game, sample.name) && isSound;
        ++shown;
      } catch (const GameError& error) {
        std::cout << sample.name << ": " << error.what() << "\n";
        isSound = false;
      }
    }
  }
  std::cout << shown << " windows drawn in parts\n";
  return isSound ? 0 : 1;
}

}  // namespace

int main(int count, char** arguments) {
  int seed = 0;
  ReadOptions(count, arguments, {{"--seed", &seed}});
  return Run(seed);
}
