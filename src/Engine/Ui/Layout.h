// Settles sizes that follow their content and the places of children in layout groups. Anchors need no such pass.
#pragma once

namespace Engine {

class LayoutGroup;
class UiRect;

namespace Layout {

// All canvases; does nothing while nothing has changed. The frame calls it after the late updates.
void Update();
// One rectangle and all below it, at once.
void Rebuild(UiRect& rect);
void Invalidate();

// The rectangle's layout group, if it has an enabled one.
LayoutGroup* GroupOf(UiRect& rect);

}  // namespace Layout
}  // namespace Engine
