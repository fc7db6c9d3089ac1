// What the viewer shows with sample data. A name that is not listed here is shown as its plain template.
#pragma once

#include <functional>
#include <string_view>
#include <vector>

#include "Engine/Scene/SceneObject.h"

struct Sample {
  std::string_view name;
  // Opens it below the canvas, which is laid out for the design's size.
  std::function<void(Engine::SceneObject& canvas)> open;
};

const std::vector<Sample>& Samples();

// The pictures with their names; pages count from 1.
void OpenSpriteSheet(Engine::SceneObject& canvas, int page);

// What the game installs for rich text, in small: sprites, one face and links that only log.
void InstallRichTextSamples();
