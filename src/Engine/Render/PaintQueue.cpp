/*
 * Hands sprites to the crew to be painted and collects the results under a mutex. Add starts a
 * job, Paint stores its picture and wakes a waiter, and TakeFinished empties the list. Pictures
 * arrive in the order of finishing, so number tells the order of asking.
 */
#include "Engine/Render/PaintQueue.h"

#include <condition_variable>
#include <mutex>

#include "Engine/Render/Crew.h"
#include "Engine/Render/SpritePainter.h"

namespace Engine::PaintQueue {
namespace {

struct Finished {
  std::mutex mutex;
  std::condition_variable hasCome;
  std::vector<Picture> pictures;
};

// Never destroyed: a thread may still paint while the program ends.
Finished& TheFinished() {
  static Finished& finished = *new Finished;
  return finished;
}

void Paint(Picture picture) {
  // Painted before the lock is taken, so that painters don't hold each other up.
  picture.pixels = PaintSprite(*picture.sprite, picture.width, picture.height);
  const std::lock_guard lock(TheFinished().mutex);
  TheFinished().pictures.push_back(std::move(picture));
  TheFinished().hasCome.notify_one();
}

}  // namespace

void Add(SpritePtr sprite, int width, int height) {
  // A plain int without a lock, so Add must not run on two threads at once.
  static int count = 0;
  Crew::Add(width * height, [picture = Picture{std::move(sprite), width, height, ++count, {}}] { Paint(picture); });
}

bool Help() { return Crew::HelpWithLight(kSmallPixels); }

void Await() {
  std::unique_lock lock(TheFinished().mutex);
  TheFinished().hasCome.wait(lock, [] { return !TheFinished().pictures.empty(); });
}

std::vector<Picture> TakeFinished() {
  const std::lock_guard lock(TheFinished().mutex);
  return std::exchange(TheFinished().pictures, {});
}

}  // namespace Engine::PaintQueue
