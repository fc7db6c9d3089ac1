/*
 * Keeps the syntax of all added templates by path and builds each one on its first request.
 * AddFile only parses and stores; FindAuthored builds and keeps the result, Find derives the
 * prepared form from that, and Instantiate copies the prepared one. Building calls FindAuthored
 * again for each inserted template, so one request can build a whole chain. The library also holds
 * the styles and registers the component types that templates name.
 */
#include "Engine/Template/TemplateLibrary.h"

#include "Engine/Animation/AnimationFile.h"
#include "Engine/Animation/MotionComponents.h"
#include "Engine/Assets/Shader.h"
#include "Engine/Frame/Log.h"
#include "Engine/Io/Files.h"
#include "Engine/Model/Backdrop.h"
#include "Engine/Model/Model.h"
#include "Engine/Model/Modifiers.h"
#include "Engine/Model/Shapes.h"
#include "Engine/Physics/Collider.h"
#include "Engine/Render/Camera.h"
#include "Engine/Render/Light.h"
#include "Engine/Render/Mesh.h"
#include "Engine/Render/SpriteLibrary.h"
#include "Engine/Render/SpriteRenderer.h"
#include "Engine/Render/TextMesh.h"
#include "Engine/Sound/SoundSource.h"
#include "Engine/Template/SourceText.h"
#include "Engine/Template/TemplateBuilder.h"
#include "Engine/Ui/Canvas.h"
#include "Engine/Ui/ContentLimits.h"
#include "Engine/Ui/EventTrigger.h"
#include "Engine/Ui/GradientEffect.h"
#include "Engine/Ui/Handles.h"
#include "Engine/Ui/RecyclingList.h"
#include "Engine/Ui/RowStops.h"
#include "Engine/Ui/TallScale.h"
#include "QorProtoBase/Find.h"
#include "QorProtoBase/GameError.h"
#include "QorProtoBase/ScopeExit.h"
#include "QorProtoBase/Text.h"

namespace Engine {

TemplateLibrary::TemplateLibrary() {
  RegisterMotionComponents();
  RegisterComponent<Transform, UiRect, ContentLimits, Canvas, CanvasScaler, NotchPadding, TallScale, RowLayout,
                    ColumnLayout, GridLayout, Image, Text, GradientEffect, EventTrigger, Button, Toggle, ToggleGroup,
                    Slider, Scrollbar, ScrollView, RowStops, RecyclingList, InputField, Dropdown>();
  RegisterComponent<BoxCollider, SphereCollider, SoundSource, SoundListener>();
  RegisterComponent<Camera, Light, Renderer, SortingGroup, SpriteRenderer, TextMesh, MeshFilter, MeshRenderer>();
  RegisterComponent<Model, Bone, Backdrop, Ball, Box, Lathe, Tube, Plate, Mirror, Repeat, Dye>();
}

TemplateLibrary& TemplateLibrary::Instance() {
  // Never deleted, so that it outlives the other static objects at exit, whatever their order of
  // destruction.
  static TemplateLibrary& library = *new TemplateLibrary;
  return library;
}

std::string TemplateLibrary::PathOf(std::string_view fileName, std::string_view templateName) {
  // Below "UI/" the subfolder is dropped: "UI/shop/ShopUI.ui" with "Cart" gives "UI/Cart", while
  // "models/tree/Oak.ui" with "Leaf" gives "models/tree/Leaf". Without a slash, npos + 1 is 0 and
  // the bare name remains.
  const size_t lastSlash = fileName.starts_with("UI/") ? fileName.find('/') : fileName.rfind('/');
  return std::string(fileName.substr(0, lastSlash + 1)) + std::string(templateName);
}

void TemplateLibrary::AddFile(std::string_view fileName, std::string_view text) {
  TemplateFile file = ParseTemplateFile(fileName, text);
  for (const std::string& mistake : file.mistakes) Log::Error(mistake);
  // A style of the same name is replaced, even if it came from another file.
  for (StyleSyntax& style : file.styles) m_styles[style.name] = std::move(style.words);
  for (TemplateSyntax& syntax : file.templates) {
    Entry& entry = m_entries[PathOf(fileName, syntax.root.name)];
    // An empty file name marks an entry just made by the lookup above. A path stays with the first
    // file that claimed it. An entry that is being built keeps its syntax, since the builder is
    // reading it; otherwise the new entry starts without built objects, and the next request
    // builds it afresh.
    if (!entry.fileName.empty() && entry.fileName != fileName) {
      Log::Error(DescribeMistake(fileName, syntax.root.line, syntax.root.name + " is also in " + entry.fileName));
    } else if (!entry.isBeingBuilt) {
      // What was built of the old text stays, since loaded assets may still point to it.
      entry = {std::string(fileName), std::move(syntax)};
    }
  }
}

SceneObject* TemplateLibrary::Find(std::string_view path) {
  SceneObject* authored = FindAuthored(path);
  if (!authored) return nullptr;
  // The entry must exist here, as FindAuthored has just returned its object.
  Ref<SceneObject>& prepared = m_entries.find(path)->second.prepared;
  if (!prepared) prepared = Model::Prepare(*authored);
  return prepared;
}

SceneObject* TemplateLibrary::FindAuthored(std::string_view path) {
  // The lookup may add files, so the entry is searched for only afterwards.
  if (m_lookup && !m_entries.contains(path)) m_lookup(std::string(path));
  const auto found = m_entries.find(path);
  if (found == m_entries.end()) return nullptr;
  Entry& entry = found->second;
  if (entry.built) return entry.built;
  // Catches circles: if A inserts B and B inserts A, the second request for A finds the flag set
  // and throws. The builder of B logs that at its own line and goes on without the copy. The throw
  // must come before the ScopeExit below, or it would clear the flag of the outer build.
  if (std::exchange(entry.isBeingBuilt, true)) throw GameError(found->first + " is inserted into itself");
  // Clears the flag even if the build throws. The reference stays valid while nested builds add
  // entries, because a map does not move its elements.
  const ScopeExit done([&entry] { entry.isBeingBuilt = false; });
  entry.built = BuildTemplate(entry.fileName, entry.syntax);
  return entry.built;
}

SceneObject* TemplateLibrary::Instantiate(std::string_view path, SceneObject* parent) {
  const SceneObject* original = Find(path);
  return original ? &original->Copy(parent) : nullptr;
}

std::vector<std::string> TemplateLibrary::Paths() const {
  std::vector<std::string> paths;
  for (const auto& [path, entry] : m_entries) paths.push_back(path);
  return paths;
}

const std::vector<std::string>* TemplateLibrary::FindStyle(std::string_view name) const {
  return FindIn(m_styles, name);
}

void LoadContentFolder(const std::string& folder) {
  // The order of the files does not matter to templates that insert each other, since nothing is
  // built until it is asked for. Files with other endings are passed over.
  for (const std::string& name : Files::List(folder, Files::Depth::Recursive)) {
    if (name.starts_with("locale/")) continue;  // what replaces other files in other languages
    if (name.ends_with(".art")) {
      SpriteLibrary::Instance().AddFile(name, AsText(Files::Read(folder + "/" + name)));
    } else if (name.ends_with(Shader::kExtension)) {
      Shader::Load(AsText(Files::Read(folder + "/" + name)));
    } else if (name.ends_with(AnimationFile::kExtension)) {
      AnimatorLibrary::AddFile(name, AsText(Files::Read(folder + "/" + name)));
    } else if (name.ends_with(".ui")) {
      TemplateLibrary::Instance().AddFile(name, AsText(Files::Read(folder + "/" + name)));
    }
  }
}

}  // namespace Engine
