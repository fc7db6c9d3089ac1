/*
 * Turns presses, moves and releases into events for the handlers of scene objects. HitTest finds
 * the topmost rectangle that takes the pointer, and from there the search climbs to the nearest
 * object with a handler that wants the action. Press notes who is pressed and who may be clicked,
 * Move begins a drag once the way is long enough, and Release ends what is still open. The state
 * is kept per pointer id, so several fingers don't disturb each other's press. A drag that finds a
 * receiver takes the click away, and a listener of OnPress can refuse the whole press.
 */
#include "Engine/Ui/Pointer.h"

#include <algorithm>
#include <map>

#include "Engine/Frame/Log.h"
#include "Engine/Ui/DrawOrder.h"
#include "Engine/Ui/Graphic.h"
#include "Engine/Ui/PointerHandler.h"
#include "Engine/Ui/Screen.h"
#include "Engine/Ui/ScrollView.h"
#include "Engine/Ui/TapGuard.h"
#include "Engine/Ui/UiRect.h"

namespace Engine::Pointer {
namespace {

using enum PointerAction;
using Actions = std::initializer_list<PointerAction>;

// In units of the design.
constexpr float kDragThreshold = 15;

// Scales by height alone: on a screen twice as high as the design, the threshold of 15 becomes 30
// pixels.
float DesignToScreen(float length) { return length * Screen::Size().y / Screen::kDesignSize.y; }

struct PointerState {
  PointerEvent event;
  // The object hit last and all its ancestors, innermost first.
  std::vector<Ref<SceneObject>> hovered;
  // Drags look for their receiver from here, not from where the pointer has moved since. Null
  // after a refused press.
  Ref<SceneObject> pressHit;
  // Is owed an Up.
  Ref<SceneObject> pressed;
  // Gets the click if the release still leads to it.
  Ref<SceneObject> clickCandidate;
  // Is owed an EndDrag.
  Ref<SceneObject> dragged;
  // Allows one decision per press: once the way is long enough it is cleared, whether or not
  // anyone takes the drag.
  bool mayBeginDrag = false;
  bool isRefused = false;
};

// Entries stay, so that a handler may use the pointer without pulling a state from under its caller.
PointerState& StateOf(int pointerId) {
  // A map leaves its elements in place when others are added, so references stay valid while a
  // handler uses another pointer id. It is never deleted and so outlives the destruction of
  // statics.
  static auto& states = *new std::map<int, PointerState>;
  PointerState& state = states[pointerId];
  state.event.pointerId = pointerId;
  return state;
}

PointerHandler* AsHandler(Component* component) {
  return component && component->IsActiveAndEnabled() ? dynamic_cast<PointerHandler*>(component) : nullptr;
}

template <class Test>
bool HasHandler(const SceneObject& object, const Test& test) {
  return std::any_of(object.Components().begin(), object.Components().end(), [&test](const auto& component) {
    const PointerHandler* handler = AsHandler(component.get());
    return handler && test(*handler);
  });
}

bool WantsAny(const PointerHandler& handler, Actions actions) {
  return std::any_of(actions.begin(), actions.end(),
                     [&handler](PointerAction action) { return handler.Wants(action); });
}

template <class Test>
SceneObject* NearestWhere(SceneObject* object, const Test& test) {
  while (object && !HasHandler(*object, test)) object = object->Parent();
  return object;
}

SceneObject* Receiver(SceneObject* hit, Actions actions) {
  return NearestWhere(hit, [actions](const PointerHandler& handler) { return WantsAny(handler, actions); });
}

SceneObject* DragReceiver(SceneObject* hit, Vector2 direction) {
  // A handler that wants this direction wins over a nearer one that declines it, so a list inside
  // another can leave a sideways drag to the outer one. If nobody wants the direction, the nearest
  // that takes drags at all gets it.
  SceneObject* willing = NearestWhere(hit, [direction](const PointerHandler& handler) {
    return WantsAny(handler, {BeginDrag, Drag, EndDrag}) && handler.WantsDragTowards(direction);
  });
  return willing ? willing : Receiver(hit, {BeginDrag, Drag, EndDrag});
}

// What a press has begun must end, also when a window has covered the object meanwhile.
bool Ends(PointerAction action) { return action == Up || action == Exit || action == EndDrag; }

// A handler may close its window: the others of that object still hear of the click that did it.
void Send(SceneObject* object, PointerAction action, PointerEvent event) {
  if (!object) return;
  std::vector<PointerHandler*> handlers;
  for (const auto& component : object->Components()) {
    PointerHandler* handler =
        Ends(action) ? dynamic_cast<PointerHandler*>(component.get()) : AsHandler(component.get());
    if (handler && handler->Wants(action)) handlers.push_back(handler);
  }
  for (PointerHandler* handler : handlers) Guarded([&] { handler->OnPointer(action, event); });
}

void Hover(PointerState& state, SceneObject* hit) {
  std::vector<Ref<SceneObject>> now;
  for (SceneObject* object = hit; object; object = object->Parent()) now.emplace_back(object);
  // The new chain is stored before any Exit goes out. Moving from a button to its neighbour in the
  // same panel sends Exit to the button but not to the panel, which is in both chains.
  for (const Ref<SceneObject>& before : std::exchange(state.hovered, now)) {
    const auto isIt = [&before](const Ref<SceneObject>& other) { return other.Get() == before.Get(); };
    if (std::none_of(now.begin(), now.end(), isIt)) Send(before, Exit, state.event);
  }
}

void BeginDragIfFarEnough(PointerState& state) {
  const Vector2 way = state.event.position - state.event.pressPosition;
  if (!state.mayBeginDrag || way.Length() < DesignToScreen(kDragThreshold)) return;
  state.mayBeginDrag = false;
  state.dragged = DragReceiver(state.pressHit, way);
  if (!state.dragged) return;
  // The click is lost only now that someone takes the drag. Otherwise even a long way may still
  // end as a click.
  state.clickCandidate = nullptr;
  // If another object drags, the pressed one gets its Up at once. If it is the same object, it
  // keeps the press until the release.
  if (state.pressed.Get() != state.dragged.Get()) Send(std::exchange(state.pressed, nullptr), Up, state.event);
  Send(state.dragged, BeginDrag, state.event);
}

std::vector<ScrollView*> ListsAbove(SceneObject* hit) {
  std::vector<ScrollView*> lists;
  for (SceneObject* object = hit; object; object = object->Parent()) {
    if (ScrollView* list = object->Get<ScrollView>()) lists.push_back(list);
  }
  return lists;
}

bool StopsListAt(SceneObject* hit) {
  return std::ranges::any_of(ListsAbove(hit),
                             [](const ScrollView* list) { return list->Wants(Click) && !list->IsTurnedByOthers(); });
}

// While set, HitTest reads this list instead of collecting a new one.
const std::vector<ShownRect>* g_stillScreen = nullptr;
// Set only while the listeners of OnPress run, so that RefusePress knows which press is meant.
PointerState* g_announced = nullptr;

// An enabled graphic that blocks the pointer is enough, even without a handler. A handler that
// wants only the wheel does not make its rectangle a target.
bool TakesPointer(UiRect& rect) {
  const UiRect::Companions& companions = rect.GetCompanions();
  for (const Graphic* graphic : companions.graphics) {
    if (graphic && graphic->IsEnabled() && graphic->BlocksPointer()) return true;
  }
  return companions.hasPointerHandler && HasHandler(rect.Object(), [](const PointerHandler& handler) {
           return WantsAny(handler, {Down, Up, Click, BeginDrag, Drag, EndDrag});
         });
}

}  // namespace

void Press(int pointerId, Vector2 position) {
  PointerState& state = StateOf(pointerId);
  state.event = {pointerId, position, position, {}};
  state.pressHit = HitTest(position);
  Hover(state, state.pressHit);
  state.isRefused = false;
  g_announced = &state;
  // Listeners run before any Down is sent. If one refuses, the hit is dropped, and with it the
  // Down, the click and any drag of this press.
  Guarded([&state] { OnPress()(state.pressHit); });
  g_announced = nullptr;
  if (state.isRefused) state.pressHit = nullptr;
  state.pressed = Receiver(state.pressHit, {Down, Up});
  // An object that comes unseen still gets its Down, but no click.
  state.clickCandidate = TapGuard::ComesUnseen(state.pressHit, position) ? nullptr : ClickReceiver(state.pressHit);
  // Asked before the lists are stopped, since stopping them may change whether they want clicks.
  const bool stopsList = StopsListAt(state.pressHit);
  for (ScrollView* list : ListsAbove(state.pressHit)) {
    if (!list->IsDragged()) list->StopMovement();
  }
  if (stopsList) TapGuard::NoteRefusedTap(state.pressHit, position);
  state.dragged = nullptr;
  state.mayBeginDrag = true;
  // Sent last, when the state is complete, because the handler may itself call the pointer, for
  // instance HandOver.
  Send(state.pressed, Down, state.event);
}

void Move(int pointerId, Vector2 position) {
  PointerState& state = StateOf(pointerId);
  if (position == state.event.position) return;
  state.event.delta = position - std::exchange(state.event.position, position);
  Hover(state, HitTest(position));
  // The move that begins a drag also sends the first Drag. Its delta is this last step only, not
  // the whole way since the press.
  BeginDragIfFarEnough(state);
  Send(state.dragged, Drag, state.event);
}

void Release(int pointerId, Vector2 position) {
  // The last stretch counts as a move, so a release far from the press can still begin a drag and
  // drop the click.
  Move(pointerId, position);
  PointerState& state = StateOf(pointerId);
  state.mayBeginDrag = false;
  const Ref<SceneObject> candidate = std::exchange(state.clickCandidate, nullptr);
  // Tested before the Up goes out, because its handler may change what lies under the pointer.
  SceneObject* hit = candidate ? HitTest(position) : nullptr;
  // Another finger may have tapped since the press.
  const bool clicks = hit && ClickReceiver(hit) == candidate.Get() && !TapGuard::ComesUnseen(hit, position);
  Send(std::exchange(state.pressed, nullptr), Up, state.event);
  // The candidate is checked again, since the handler of the Up may have destroyed it.
  if (clicks && candidate) {
    TapGuard::NoteTap(*candidate, position);
    // Listeners take a reference, so they are told before the object's own handlers, which may
    // close its window.
    Guarded([&candidate] { OnClick()(*candidate); });
    Send(candidate, Click, state.event);
  }
  if (std::exchange(state.isRefused, false)) TapGuard::NoteRefusedTap(HitTest(position), position);
  Send(std::exchange(state.dragged, nullptr), EndDrag, state.event);
  // A lifted finger is nowhere, and the up has told so already.
  if (pointerId != kMouseId) state.hovered.clear();
}

// Drops the click first and then releases at the last known position, so that the pending Up and
// EndDrag are still sent.
void Cancel(int pointerId) {
  PointerState& state = StateOf(pointerId);
  state.clickCandidate = nullptr;
  Release(pointerId, state.event.position);
}

// Passes a running press to another object. The old ones get their Up and EndDrag, and the new one
// a Down at the place of the original press and later the Up. No click or drag can follow from
// this press.
void HandOver(int pointerId, SceneObject& object) {
  PointerState& state = StateOf(pointerId);
  state.mayBeginDrag = false;
  state.clickCandidate = nullptr;
  Send(std::exchange(state.pressed, Ref<SceneObject>(object)), Up, state.event);
  Send(std::exchange(state.dragged, nullptr), EndDrag, state.event);
  Send(&object, Down, {pointerId, state.event.pressPosition, state.event.pressPosition, {}});
}

void TurnWheel(Vector2 position, Vector2 notches) {
  Send(Receiver(HitTest(position), {Wheel}), Wheel, {kMouseId, position, position, notches});
}

SceneObject* HitTest(Vector2 position) {
  const std::vector<ShownRect>& all = g_stillScreen ? *g_stillScreen : CollectShownRects(ShownFor::HitTest);
  // Goes from the last drawn to the first, so the topmost wins.
  for (auto shown = all.rbegin(); shown != all.rend(); ++shown) {
    const std::optional<Vector2> local = shown->placement.ToLocal(position);
    // The area is tested in the rectangle's own units, the clip in screen pixels. A placement that
    // gives no local point is never hit.
    const bool isInside = local && shown->Area().Contains(*local) && shown->clip.Contains(position);
    if (isInside && TakesPointer(*shown->rect)) return &shown->rect->Object();
  }
  return nullptr;
}

// Only one may live at a time, because the end of any clears the shared pointer.
StillScreen::StillScreen() { g_stillScreen = &CollectShownRects(ShownFor::HitTest); }
StillScreen::~StillScreen() { g_stillScreen = nullptr; }
const std::vector<ShownRect>& StillScreen::Rects() const { return *g_stillScreen; }

SceneObject* TapReceiver(SceneObject* hit) { return Receiver(hit, {Down, Up, Click}); }
SceneObject* ClickReceiver(SceneObject* hit) { return Receiver(hit, {Click}); }

// Unlike StopsListAt, this also counts lists that are turned by others.
bool GlidesPast(SceneObject* hit) {
  return std::ranges::any_of(ListsAbove(hit), [](const ScrollView* list) { return list->Wants(Click); });
}

Multicast<void(SceneObject*)>& OnPress() {
  static auto& listeners = *new Multicast<void(SceneObject*)>;
  return listeners;
}

// Has an effect only when called from a listener of OnPress; anywhere else it changes nothing and
// returns false.
bool RefusePress() {
  if (g_announced) g_announced->isRefused = true;
  return g_announced != nullptr;
}

Multicast<void(const SceneObject&)>& OnClick() {
  static auto& listeners = *new Multicast<void(const SceneObject&)>;
  return listeners;
}

}  // namespace Engine::Pointer
