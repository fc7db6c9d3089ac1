// Paints sprites aside while the frames go on.
#pragma once

#include <vector>

#include "Engine/Render/Sprite.h"

namespace Engine::PaintQueue {

struct Picture {
  SpritePtr sprite;
  int width = 0, height = 0;
  int number = 0;  // in the order of asking
  Bitmap pixels;
};

void Add(SpritePtr sprite, int width, int height);
// Does some small work of that kind on this thread; false if there is none.
bool Help();
// Sleeps until one is finished that has not been taken.
void Await();
std::vector<Picture> TakeFinished();

}  // namespace Engine::PaintQueue
