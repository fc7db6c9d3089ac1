#include "Engine/Ui/TapGuard.h"

#include <algorithm>
#include <string>

#include "Engine/Frame/Clock.h"
#include "Engine/Ui/DrawOrder.h"
#include "Engine/Ui/Pointer.h"
#include "Engine/Ui/Screen.h"
#include "Engine/Ui/ScrollView.h"
#include "Engine/Ui/Text.h"
#include "Engine/Ui/UiRect.h"
#include "QorProtoBase/Text.h"

namespace Engine::TapGuard {
namespace {

// In units of the design.
constexpr float kSamePlace = 40;
// What a tap brings up is no aim of a second tap before its player can have seen it.
constexpr double kUnseenSeconds = 0.3;

// What a tap on a control means to who reads it.
struct Meaning {
  std::string control;
  std::string listEntry;
};

struct LastTap {
  Ref<SceneObject> taker;
  Meaning meaning;
  Vector2 position;
  // Where the control stood that was tapped, on the screen.
  Rect control;
  // What other taps on that place would have clicked.
  std::vector<Ref<SceneObject>> seenThere;
  double time = -kUnseenSeconds;
  Place unseen = Place::OfLastTap;
  bool closes = false;
};
LastTap& TapBefore() {
  static auto& tap = *new LastTap;
  return tap;
}

// Empty for a backdrop: whoever taps beside a window aims at no place of it.
Rect PlaceOfControl(const SceneObject* control) {
  const UiRect* rect = UiRect::Of(control);
  if (!rect) return {};
  const auto corners = rect->WorldCorners();
  const Rect place = Rect::Between(Screen::FromWorld(corners[0]), Screen::FromWorld(corners[2]));
  return place.height < Screen::Size().y / 2 ? place : Rect();
}

// A step that is repeated on purpose changes them.
std::string WithoutNumbers(std::string words) {
  std::erase_if(words, [](char c) { return c >= '0' && c <= '9'; });
  for (const char* numeral : {"一", "二", "三", "四", "五", "六", "七", "八", "九", "十"}) {
    words = ReplaceAll(words, numeral, "");
  }
  return words;
}

// The largest text on it, but for those of other controls that it carries.
std::string Heading(SceneObject& object) {
  const SceneObject* taker = Pointer::ClickReceiver(&object);
  const Text* heading = nullptr;
  for (const Text* text : object.GetAllBelow<Text>()) {
    const bool isLarger = !heading || text->FontSize() > heading->FontSize();
    if (isLarger && Pointer::ClickReceiver(&text->Object()) == taker) heading = text;
  }
  return heading ? WithoutNumbers(heading->GetText()) : "";
}

// Null for what stands in no list.
SceneObject* ListEntryOf(SceneObject& control) {
  const ScrollView* list = control.GetAbove<ScrollView>();
  if (!list || !list->Content()) return nullptr;
  SceneObject* entry = &control;
  while (entry && entry->Parent() != &list->Content()->Object()) entry = entry->Parent();
  return entry;
}

Meaning MeaningOf(SceneObject& control) {
  SceneObject* entry = ListEntryOf(control);
  return {Heading(control), entry ? Heading(*entry) : ""};
}

// A button that only counts down, and then says nothing, is still the same.
bool SaysElse(const std::string& before, const std::string& now) {
  return !before.empty() && !now.empty() && before != now;
}

bool MeansElse(const Meaning& before, const Meaning& now) {
  return SaysElse(before.control, now.control) || SaysElse(before.listEntry, now.listEntry);
}

std::vector<Ref<SceneObject>> ClickedIn(const Rect& place) {
  const Pointer::StillScreen still;
  std::vector<Ref<SceneObject>> clicked;
  for (const ShownRect& shown : still.Rects()) {
    const Rect inSight = shown.placement.BoundsOnScreen(shown.Area()).Intersection(shown.clip).Intersection(place);
    if (!inSight.IsEmpty()) clicked.emplace_back(Pointer::ClickReceiver(Pointer::HitTest(inSight.Center())));
  }
  return clicked;
}

}  // namespace

bool ComesUnseen(SceneObject* hit, Vector2 position) {
  const LastTap& before = TapBefore();
  SceneObject* taker = Pointer::ClickReceiver(hit);
  if (!taker) return false;
  if (Pointer::GlidesPast(hit)) return true;
  // He tapped at the picture that was there before this frame, however long that took.
  const double seenUntil = Clock::Real() - Clock::UnscaledDelta();
  if (seenUntil - before.time >= kUnseenSeconds) return false;
  if (before.unseen == Place::WholeScreen) return true;
  const TapPurpose purpose = PurposeOfTap()(*taker);
  if (purpose == TapPurpose::Close) return false;
  if (taker == before.taker.Get()) return MeansElse(before.meaning, MeaningOf(*taker));
  const bool isNear = (position - before.position).Length() <= kSamePlace * Screen::Size().y / Screen::kDesignSize.y;
  const auto isTaker = [taker](const Ref<SceneObject>& seen) { return seen.Get() == taker; };
  if (!isNear && (!before.control.Contains(position) || std::ranges::any_of(before.seenThere, isTaker))) return false;
  // Who reads one item after another taps the tips away and the next cell at once.
  return !before.closes || purpose != TapPurpose::Inform;
}

void LetBeSeen(Place place, double extraSeconds) {
  const LastTap& before = TapBefore();
  TapBefore() = {
      .position = before.position, .control = before.control, .time = Clock::Real() + extraSeconds, .unseen = place};
}

void AnswerLastTap() { TapBefore().time = std::max(TapBefore().time, Clock::Real()); }

Delegate<TapPurpose(const SceneObject&)>& PurposeOfTap() {
  static auto& purpose = *new Delegate<TapPurpose(const SceneObject&)>;
  return purpose;
}

void NoteTap(SceneObject& control, Vector2 position) {
  const Rect place = PlaceOfControl(&control);
  TapBefore() = {.taker = control,
                 .meaning = MeaningOf(control),
                 .position = position,
                 .control = place,
                 .seenThere = ClickedIn(place),
                 .time = Clock::Real(),
                 .closes = PurposeOfTap()(control) == TapPurpose::Close};
}

void NoteRefusedTap(SceneObject* hit, Vector2 position) {
  TapBefore() = {.position = position, .control = PlaceOfControl(Pointer::ClickReceiver(hit)), .time = Clock::Real()};
}

}  // namespace Engine::TapGuard
