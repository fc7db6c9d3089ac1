/*
 * Keeps the screen's size and the height of its cut-out, and has the interface fitted anew when
 * they are set. A new size reaches the root rectangles first, then the scalers, the notch paddings
 * and the tall scales.
 */
#include "Engine/Ui/Screen.h"

#include <algorithm>

#include "Engine/Scene/World.h"
#include "Engine/Ui/Canvas.h"
#include "Engine/Ui/TallScale.h"
#include "Engine/Ui/UiRect.h"

namespace Engine::Screen {
namespace {

Vector2 g_size = kDesignSize;
float g_notchHeight = 0;

template <class Follower>
void ApplyAll() {
  for (const SceneObject* root : World::Instance().sceneRoots) {
    for (Follower* follower : root->GetAllBelow<Follower>()) follower->Apply();
  }
}

}  // namespace

Vector2 Size() { return g_size; }

void SetSize(Vector2 pixels) {
  // A size without area is refused, which keeps PixelsPerUnit above zero.
  if (pixels == g_size || pixels.x <= 0 || pixels.y <= 0) return;
  g_size = pixels;
  for (SceneObject* root : World::Instance().sceneRoots) {
    if (UiRect* rect = UiRect::Of(root)) rect->OnParentChanged();
  }
  ApplyAll<CanvasScaler>();
  ApplyAll<NotchPadding>();
  ApplyAll<TallScale>();
}

// At 1500 by 1334 the factors are 2 and 1, and the result is 1.
float PixelsPerUnit() { return std::min(g_size.x / kDesignSize.x, g_size.y / kDesignSize.y); }

float NotchHeight() { return g_notchHeight; }

void SetNotchHeight(float pixels) {
  g_notchHeight = pixels;
  ApplyAll<NotchPadding>();
  ApplyAll<TallScale>();
}

}  // namespace Engine::Screen
