// What the words on a node's line do to its object; content/UI/README.md lists them.
#pragma once

#include <span>
#include <string>
#include <vector>

#include "Engine/Scene/SceneObject.h"

namespace Engine {

// Later words win. Answers a message for each word that could not be applied.
std::vector<std::string> ApplyNodeWords(SceneObject& object, std::span<const std::string> words);

// Throws GameError for a name that is not registered.
Component& GetOrAddComponent(SceneObject& object, std::string_view typeName);

}  // namespace Engine
