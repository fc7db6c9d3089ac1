// Makes the objects of a template from its syntax.
#pragma once

#include "Engine/Scene/SceneObject.h"
#include "Engine/Template/TemplateSyntax.h"

namespace Engine {

// The result stands outside the scene. Each mistake is logged with file and line, and passed over.
SceneObject& BuildTemplate(std::string_view fileName, const TemplateSyntax& syntax);

}  // namespace Engine
