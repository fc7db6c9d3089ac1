/*
 * Puts a template text into the shared library under one fixed file name, builds a node tree from
 * it and measures rectangles in screen pixels. The layout runs after building and again before
 * each measurement, so whatever a test changes in between is counted.
 */
#include "Support/Engine/InlineTemplates.h"

#include "Engine/Frame/Frame.h"
#include "Engine/Template/TemplateLibrary.h"
#include "Engine/Ui/Layout.h"
#include "Engine/Ui/Screen.h"
#include "QorProtoBase/Format.h"

using namespace Engine;

SceneObject& OpenTemplate(std::string_view text) {
  constexpr std::string_view kFileName = "UI/Test.ui";
  TemplateLibrary::Instance().AddFile(kFileName, text);
  // The text is parsed here only to learn the root name of its last template; back() needs at
  // least one template in it.
  const std::string name = ParseTemplateFile(kFileName, text).templates.back().root.name;
  SceneObject& root = *TemplateLibrary::Instance().Instantiate(TemplateLibrary::PathOf(kFileName, name));
  Layout::Update();
  return root;
}

UiRect& RectAt(const SceneObject& root, std::string_view path) { return *Ref<UiRect>(UiRect::Of(root.Find(path))); }

std::string PlaceOf(const UiRect& rect) {
  Layout::Update();
  const Vector2 upperLeft = Screen::FromWorld(rect.WorldCorners()[1]);
  const Vector2 lowerRight = Screen::FromWorld(rect.WorldCorners()[3]);
  // World y grows upwards on the screen, so the top is turned round: at a screen height of 720, an
  // upper edge at 700 gives 20.
  return Format("{0},{1} {2}x{3}", std::lround(upperLeft.x), std::lround(Screen::Size().y - upperLeft.y),
                std::lround(lowerRight.x - upperLeft.x), std::lround(upperLeft.y - lowerRight.y));
}

void StepFrames(int count, double secondsEach) {
  for (int frame = 0; frame < count; ++frame) Frame::Step(secondsEach);
}
