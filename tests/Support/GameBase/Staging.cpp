/*
 * Builds staged scenes from templates and plays them up to one common moment, three seconds after
 * opening. LoadContent must run first, as Open takes the scene, its canvas and the front overlay
 * from the template library. Open then prepares every Cue and steps the frames. On each update a
 * cue moves and shows its things by the time left, and at the end of the frame it seats a rider
 * and places its tags. The cues share the canvas node "Tags", below which their bars and tips are
 * spawned.
 */
#include "Support/GameBase/Staging.h"

#include "Engine/Animation/Animator.h"
#include "Engine/Frame/Clock.h"
#include "Engine/Frame/Frame.h"
#include "Engine/Io/Files.h"
#include "Engine/Model/Model.h"
#include "Engine/Render/Camera.h"
#include "Engine/Scene/Fields.h"
#include "Engine/Template/SourceText.h"
#include "Engine/Template/TemplateLibrary.h"
#include "Engine/Ui/Image.h"
#include "Engine/Ui/Screen.h"
#include "Engine/Ui/Text.h"
#include "GameBase/effects/EffectComponents.h"
#include "GameBase/effects/LineRenderController.h"
#include "QorProtoBase/GameError.h"
#include "Support/Paths.h"

namespace Staging {
namespace {

using namespace Engine;

// The moment comes so long after the start.
constexpr float kSecondsToMoment = 3;
constexpr int kFramesPerSecond = 60;

SceneObject& Spawn(const std::string& path, SceneObject* parent) {
  SceneObject* instance = TemplateLibrary::Instance().Instantiate(path, parent);
  if (!instance) throw GameError("there is no template " + path);
  return *instance;
}

// On the root of a staged scene.
struct StagedRoot : Component {
  static constexpr std::string_view kTypeName = "Staging";

  void ListFields(Fields& fields) override { fields("front", front); }

  std::string front;  // the overlay that lies before it
};

// One thing of the scene, which appears `age` seconds before the moment.
class Cue : public Component {
 public:
  static constexpr std::string_view kTypeName = "Cue";

  void Prepare(SceneObject& tags);
  void ListFields(Fields& fields) override;
  void OnUpdate() override;
  void OnEndOfFrame() override;

 private:
  void Dress(SceneObject& body);
  void Tag(SceneObject& tags, const std::string& overlay, const std::string& text, float height);

  std::string m_spawn, m_weapon, m_wing, m_mount, m_controller;
  std::vector<std::string> m_set;     // animator parameters, each "Name" or "Name:value"
  std::vector<std::string> m_toggle;  // paths of nodes to switch on or off
  // By default as long as the whole run-up, so the thing is there from the start.
  float m_age = kSecondsToMoment;
  float m_speed = 0;              // forwards; it arrives where it is placed
  std::vector<Vector3> m_points;  // the two ends of its line
  float m_flash = 0;
  std::string m_bar = "EnemyHpBar", m_tip, m_tipStyle = "DamageTip";
  float m_hp = 0, m_height = 2.9f;

  double m_moment = 0;
  Ref<SceneObject> m_things, m_body;
  std::vector<std::pair<Ref<UiRect>, float>> m_tags;
};

void Cue::ListFields(Fields& fields) {
  fields("spawn", m_spawn);
  fields("weapon", m_weapon);
  fields("wing", m_wing);
  fields("mount", m_mount);
  fields("controller", m_controller);
  fields("set", m_set);
  fields("toggle", m_toggle);
  fields("age", m_age);
  fields("speed", m_speed);
  fields("points", m_points);
  fields("flash", m_flash);
  fields("bar", m_bar);
  fields("tip", m_tip);
  fields("tipStyle", m_tipStyle);
  fields("hp", m_hp);
  fields("height", m_height);
}

void Cue::Prepare(SceneObject& tags) {
  m_moment = Clock::Now() + kSecondsToMoment;
  // The body and its mount hang below this one node, so moving or switching it acts on them
  // together. It starts inactive, and OnUpdate switches it on.
  m_things = SceneObject::Create("Things", &Object());
  m_things->SetActive(false);
  if (!m_spawn.empty()) Dress(*(m_body = Spawn(m_spawn, m_things)));
  // An hp of 0.5 reads 1200, with any fraction cut off. An hp of 0 means no bar.
  if (m_hp > 0) Tag(tags, m_bar, std::to_string(static_cast<int>(m_hp * 2400)), m_height);
  if (!m_tip.empty()) Tag(tags, m_tipStyle, m_tip, m_height + 1);
}

void Cue::Dress(SceneObject& body) {
  for (const std::string& path : m_toggle) {
    const Ref<SceneObject> node = body.Find(path);
    // Turns the template's own state round, so a path that is listed twice ends as it began.
    node->SetActive(!node->IsActive());
  }
  if (!m_controller.empty()) body.Get<Animator>()->SetField("controller", m_controller);
  if (!m_weapon.empty()) Spawn(m_weapon, body.FindBelow("DM_ACTOR_R_WEAPON"));
  if (!m_wing.empty()) Spawn(m_wing, body.FindBelow("DM_ACTOR_WING"));
  if (!m_mount.empty()) Spawn(m_mount, m_things);
  // Comes after the weapon, wing and mount are spawned, so that the parameters reach their
  // animators too, and after the controller is set.
  for (Animator* animator : m_things->GetAllBelow<Animator>()) {
    for (const std::string& setting : m_set) {
      const std::vector<std::string> pieces = Split(setting, ':');
      // "Speed:2" sets Speed to 2, while a bare "Run" sets Run to 1.
      animator->SetFloat(Animator::StringToHash(pieces[0]), pieces.size() > 1 ? ReadNumber(pieces[1]) : 1);
    }
  }
  if (m_flash == 0) return;
  Material& material = *body.Get<Model>()->OwnMaterial();
  material.keywords.insert("HIGHLIGHT_ON");
  // Slightly warm rather than white: a flash of 2 gives 2, 1.8 and 1.5.
  material.vectors["_HighLightColor"] = {m_flash, m_flash * .9f, m_flash * .75f};
}

void Cue::Tag(SceneObject& tags, const std::string& overlay, const std::string& text, float height) {
  SceneObject& tag = Spawn("Staged/" + overlay, &tags);
  if (Text* words = tag.GetBelow<Text>()) words->SetText(text);
  if (SceneObject* fill = tag.FindBelow("m_imgHp")) fill->Get<Image>()->SetFillAmount(m_hp);
  // With a tip, this second fill reaches 0.2 further than the hp: at 0.5 it is filled to 0.7, so a
  // strip shows the life just lost. Without a tip both fills are equal.
  if (SceneObject* lost = tag.FindBelow("m_imgChg"))
    lost->Get<Image>()->SetFillAmount(m_hp + (m_tip.empty() ? 0 : .2f));
  m_tags.emplace_back(UiRect::Of(&tag), height);
}

void Cue::OnUpdate() {
  // Never below 0, so after the moment the thing rests at its place instead of running past it.
  const auto secondsLeft = static_cast<float>(std::max(m_moment - Clock::Now(), 0.0));
  // At a speed of 4 with half a second left it stands 2 behind its place, measured along the cue's
  // own z axis.
  m_things->GetTransform().SetLocalPosition({0, 0, -m_speed * secondsLeft});
  m_things->SetActive(secondsLeft <= m_age);
  // A line needs both ends. It is set on m_body, so a cue with points must also name a spawn.
  if (m_points.size() < 2 || !m_things->IsActive()) return;
  Ref(m_body->Get<TzGame::LineRenderController>())->SetPosition(m_points[0], m_points[1]);
}

void Cue::OnEndOfFrame() {
  if (!m_mount.empty()) {
    const auto point = [this](const char* name) { return m_things->FindBelow(name)->GetTransform().Position(); };
    Transform& rider = m_body->GetTransform();
    // Shifts the rider by the gap between the two nodes, so that his bind node lands on the
    // horse's: with the horse's node at height 1.4 and his at 1, he rises by 0.4. Taking the gap
    // anew each frame keeps him seated while either node moves.
    rider.SetPosition(rider.Position() + point("DM_HORSE_ACTOR") - point("DM_ACTOR_BIND"));
  }
  for (const auto& [tag, height] : m_tags) {
    const Vector3 place = m_things->GetTransform().Position() + Vector3::Up() * height;
    // The place above the things goes through the main camera to the screen and from there back to
    // the world position that the canvas uses.
    tag->SetPosition(Screen::ToWorld(Camera::Main()->WorldToScreenPoint(place).XY()));
  }
}

}  // namespace

void LoadContent() {
  TzGame::RegisterEffectComponents();
  RegisterComponent<StagedRoot, Cue>();
  LoadContentFolder(TestPaths::Content());
  const std::string folder = TestPaths::Source() + "/tests/Support/GameBase/scenes/";
  for (const std::string& name : Files::List(folder, Files::Depth::Recursive)) {
    TemplateLibrary::Instance().AddFile("Staged/" + name, AsText(Files::Read(folder + name)));
  }
}

SceneObject& Open(const std::string& name) {
  SceneObject& scene = Spawn("Staged/" + name, nullptr);
  SceneObject& canvas = Spawn("Staged/ShotCanvas", &scene);
  Spawn("Staged/" + Ref(scene.Get<StagedRoot>())->front, &canvas);
  // All cues are prepared before the first step, so their moments fall together. The canvas must
  // exist by now, since the tags are spawned into it.
  for (Cue* cue : scene.GetAllBelow<Cue>()) cue->Prepare(*canvas.Find("Tags"));
  // 3 times 60 makes 180 steps, which brings the clock to the moment.
  for (int frame = 0; frame < kSecondsToMoment * kFramesPerSecond; ++frame) Frame::Step(1.0 / kFramesPerSecond);
  return scene;
}

}  // namespace Staging
