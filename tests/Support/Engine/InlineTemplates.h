// Templates written in a test, and short ways to ask where their nodes stand.
#pragma once

#include <string_view>

#include "Engine/Ui/UiRect.h"

// Takes in the text as the file "UI/Test.ui" and opens its last template, laid out.
Engine::SceneObject& OpenTemplate(std::string_view text);

// Both throw GameError on a miss.
Engine::UiRect& RectAt(const Engine::SceneObject& root, std::string_view path);
template <class T>
T& ComponentAt(const Engine::SceneObject& root, std::string_view path) {
  return *Ref<T>(RectAt(root, path).Object().Get<T>());
}

// "left,top WIDTHxHEIGHT" in whole pixels from the screen's upper left corner, after the layout.
std::string PlaceOf(const Engine::UiRect& rect);

void StepFrames(int count, double secondsEach = 1.0 / 60);
