// Settles sizes that follow their content and the places of children in layout groups. Anchors need no such pass.
#pragma once

namespace Engine {

class LayoutGroup;
class UiRect;

namespace Layout {

// All canvases, as far as something has changed. The frame calls it after the late updates.
void Update();
// One rectangle and all below it, at once.
void Rebuild(UiRect& rect);
// After a change of the rectangle, of its components or of which children it has. Those above it take part.
void Invalidate(UiRect& rect);

// The rectangle's layout group, if it has an enabled one.
LayoutGroup* GroupOf(UiRect& rect);

}  // namespace Layout
}  // namespace Engine
