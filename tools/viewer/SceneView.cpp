/*
 * Sets up a staged scene or a labelled grid of templates and shows it in a window or saves it as a
 * picture. ShowScene reads the request, loads the content and tries the first name as a staged
 * scene; otherwise TemplatesNamed turns the names into paths and Exhibit places them before a
 * camera. A post effect comes last, because it works on the main camera, which the scene has to
 * bring.
 */
#include "viewer/SceneView.h"

#include "Engine/Frame/Frame.h"
#include "Engine/Io/Files.h"
#include "Engine/Model/Backdrop.h"
#include "Engine/Render/Camera.h"
#include "Engine/Render/TextMesh.h"
#include "Engine/Render/WindowLoop.h"
#include "Engine/Template/SourceText.h"
#include "Engine/Template/TemplateLibrary.h"
#include "GameBase/post/QorPostProcessStackDebug.h"
#include "GameLogic/app/GameTime.h"
#include "GameLogic/app/QorPlatform.h"
#include "GameLogic/scene/post/PostProcessMgr.h"
#include "QorProtoBase/GameError.h"
#include "Support/GameBase/Staging.h"
#include "Support/startup/GameResources.h"
#include "startup/Launch.h"
#include "startup/ServiceRegistration.h"

namespace {

using namespace Engine;

constexpr float kMetresPerExhibit = 3.4f;
// Models are seen as in a window, all else as in a battle.
constexpr float kPitchForModels = 11;
constexpr float kTurnOfModels = 200;

std::vector<std::string> TemplatesNamed(const std::vector<std::string>& names) {
  const std::vector<std::string> all = TemplateLibrary::Instance().Paths();
  std::vector<std::string> paths;
  for (const std::string& name : names) {
    // A full path stands for itself alone, so "Model/Imp" does not bring "Model/ImpKing" along;
    // only a name that is no path is taken as a beginning.
    const bool isWhole = std::ranges::count(all, name) > 0;
    const size_t before = paths.size();
    for (const std::string& path : all) {
      if (isWhole ? path == name : path.starts_with(name)) paths.push_back(path);
    }
    // Checked name by name, so one mistyped name is reported even if the others found something.
    // It also ensures that Exhibit gets at least one path.
    if (paths.size() == before)
      throw GameError("there is no staged scene or template " + name + "; try battle, Model/, Effect/ or Level/");
  }
  return paths;
}

void Label(const std::string& text, Vector3 place) {
  TextMesh& label = SceneObject::Create("Label").Add<TextMesh>();
  label.GetTransform().SetPosition(place);
  label.text = text;
  label.size = .26f;
  label.outline = Color::Black();
  label.sortingOrder = 1;
}

// The first path decides for all: whether a map is shown, and whether camera, colour and turn are
// those for models.
void Exhibit(const std::vector<std::string>& paths) {
  Camera& camera = *TemplateLibrary::Instance().Instantiate("Level/CameraRoot")->GetBelow<Camera>();
  // A map fills the view by itself, so only the first path is shown, under the game's own camera.
  if (TemplateLibrary::Instance().Find(paths[0])->GetBelow<Backdrop>()) {
    TemplateLibrary::Instance().Instantiate(paths[0]);
    return camera.GetTransform().Parent()->SetPosition({0, 0, 2});
  }
  const bool showsModels = paths[0].starts_with("Model/");
  // A grid is seen through a plain camera instead, so the whole camera root goes.
  SceneObject::Destroy(camera.Object().Parent());
  Camera& eye = SceneObject::Create("Eye").Add<Camera>();
  eye.GetTransform().SetLocalRotation(Quaternion::Euler({showsModels ? kPitchForModels : 54.4f, 0, 0}));
  // The eye stands in the middle of the exhibits; a near plane as far behind it as the far plane
  // is in front keeps those at its back in the picture.
  eye.nearClipPlane = -eye.farClipPlane;
  eye.clearColor = Color::FromRgb(showsModels ? 0x2f5664 : 0x6c9c64);

  const auto count = static_cast<float>(paths.size());
  // Picks a grid in the shape of the screen: 10 exhibits at an aspect of 0.5 give the root of 5,
  // rounded up to 3 columns, and 4 rows.
  const float columns = std::ceil(std::sqrt(count * eye.Aspect())), rows = std::ceil(count / columns);
  // The size is half the height in view. In that example the width decides: 3 / 0.5 = 6 is more
  // than 4 rows, so the size is 6 * 3.4 / 2 = 10.2, and the width of 10.2 just holds 3 columns.
  eye.orthographicSize = std::max(rows, columns / eye.Aspect()) * kMetresPerExhibit / 2;
  // All stand on the ground, so that their shadows lie below them.
  const Vector3 upTheScreen = Vector3::Forward() * (kMetresPerExhibit / eye.GetTransform().Up().z);
  for (size_t i = 0; i < paths.size(); ++i) {
    const float row = std::floor(static_cast<float>(i) / columns), column = static_cast<float>(i) - row * columns;
    // Centres the grid: of 3 columns the middle one gets 0, and of 4 rows the second lies half a
    // row up. Rows are stretched along the ground by the tilt, about 17.8 metres at a pitch of 11,
    // so that they look 3.4 apart.
    const Vector3 place = Vector3::Right() * ((column - (columns - 1) / 2) * kMetresPerExhibit) +
                          upTheScreen * ((rows - 1) / 2 - row - (showsModels ? .3f : .1f));
    TemplateLibrary::Instance().Find(paths[i])->Copy(nullptr, place,
                                                     Quaternion::Euler({0, showsModels ? kTurnOfModels : 0, 0}));
    Label(std::string(Files::NamePart(paths[i])), place - upTheScreen * (showsModels ? .13f : .33f));
  }
}

// Live, the stack's debug window comes with it.
void ShowPostEffect(const std::string& name, const WindowOptions& window) {
  using namespace TzGame;
  const std::map<std::string, int> types = {
      {"bloom", PostEffectType::Bloom}, {"scenebloom", PostEffectType::SceneBloom}, {"blur", PostEffectType::Blur}};
  // Distortion is missing from the map because it is no effect of the stack to add; the wave below
  // brings it about.
  if (!types.contains(name) && name != "distortion") throw GameError("--post is bloom, scenebloom, blur or distortion");
  BaseLibMgr::InitLib();
  QorPlatform::Init();
  PostProcessMgr& post = PostProcessMgr::Instance();
  post.RegCamera(Camera::Main());
  // The stack needs its time and its update in each frame, also in those run for a shot.
  Frame::Add(Frame::Phase::Layout, [&post] {
    GameTime::StartFrame();
    post.Update();
  });
  if (!window.headless) QorPostProcessStackDebugUtil::StartDebug(&post.Stack());
  if (types.contains(name)) return post.Stack().AddCameraEffect(Camera::Main(), types.at(name));
  SceneObject& wave = *TemplateLibrary::Instance().Instantiate("Effect/Common/eff_air_wave");
  // The height is set to 0, which puts the wave on the ground straight below the camera.
  wave.GetTransform().SetPosition(Scaled(Camera::Main()->GetTransform().Position(), {1, 0, 1}));
  // Moves the wave on by .7 seconds, so that it is under way in a shot as well.
  wave.GetBelow<QuadRenderer>()->Simulate(.7f);
}

struct SceneRequest {
  std::vector<std::string> names;
  float seconds = .25f;  // before the shot
  WindowOptions window = {.title = "viewer"};
  std::string shotPath;
  std::string postEffect;
};

SceneRequest ReadSceneRequest(std::span<char*> arguments) {
  SceneRequest request;
  for (size_t i = 0; i < arguments.size(); ++i) {
    const std::string word = arguments[i];
    // An option at the very end has no value and falls through to the names, where it is then
    // looked up like any other.
    const bool hasValue = i + 1 < arguments.size();
    if (word == "--shot" && hasValue) {
      request.shotPath = arguments[++i];
      request.window.headless = request.window.asOnACard = true;
    } else if (word == "--after" && hasValue) {
      request.seconds = ReadNumber(arguments[++i]);
    } else if (word == "--post" && hasValue) {
      request.postEffect = arguments[++i];
    } else if (word == "--size" && hasValue) {
      const std::vector<float> size = ReadNumbers(arguments[++i]);
      request.window.size = {size.front(), size.back()};
    } else {
      request.names.push_back(word);
    }
  }
  if (request.names.empty()) throw GameError("--scene needs a name, such as battle, Model/Imp or Effect/");
  return request;
}

}  // namespace

void ShowScene(std::span<char*> arguments) {
  const auto [names, seconds, window, shotPath, postEffect] = ReadSceneRequest(arguments);
  TzGame::RegisterClientComponents();
  WindowLoop loop(window);
  std::optional<GameResources> resources;
  // Made only for post effects, but held out here so that it lasts until the shot or the window is
  // done; being declared after the loop, it goes before it.
  if (!postEffect.empty()) resources.emplace();
  Staging::LoadContent();
  // Only the first name can open a staged scene, and further names are then ignored.
  if (TemplateLibrary::Instance().Find("Staged/" + names.at(0))) {
    Staging::Open(names[0]);
  } else {
    Exhibit(TemplatesNamed(names));
    // Without a window nothing else moves time on, so effects are stepped to the wanted moment
    // here: .25 seconds are about 15 frames. In a window the loop below does it.
    for (float passed = 0; window.headless && passed < seconds; passed += 1.f / 60) Frame::Step();
  }
  if (!postEffect.empty()) ShowPostEffect(postEffect, window);
  if (!shotPath.empty()) loop.SaveShot(shotPath);
  if (!window.headless) loop.Run();
}
