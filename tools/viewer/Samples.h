// The code behind the viewer's own pages in Samples.ui.
#pragma once

#include "Engine/Scene/SceneObject.h"

// The pictures with their names; pages count from 1.
void OpenSpriteSheet(Engine::SceneObject& canvas, int page);

// What the game installs for rich text, in small: sprites, two faces and links that only log.
void InstallRichTextSamples();
