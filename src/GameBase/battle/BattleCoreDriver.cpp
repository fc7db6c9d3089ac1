/*
 * Serves the battle core's requests from the client's engine. Tables, level files and colliders
 * are loaded as text assets by path and parsed or copied, while the skill editor's colliders are
 * gathered from the open scene and merged into outlines. Clock, layer and random calls pass
 * straight through, and debug shapes are converted from fixed point to floats before they are
 * drawn. A failed load gives null or an empty result, so callers must check.
 */
#include "GameBase/battle/BattleCoreDriver.h"

#include <cmath>

#include "BattleCore/levels/BattleLevelUtil.h"
#include "BattleCore/levels/LevelData.h"
#include "BattleCore/levels/LevelLoader.h"
#include "Engine/Assets/TextAsset.h"
#include "Engine/Frame/Clock.h"
#include "Engine/Math/Random.h"
#include "Engine/Physics/Collider.h"
#include "Engine/Render/DebugLines.h"
#include "Engine/Render/Mesh.h"
#include "Engine/Scene/Layers.h"
#include "Engine/Scene/SceneObject.h"
#include "GameBase/battle/BattleCoreUtil.h"
#include "GameBase/services/DResources.h"
#include "GameBase/services/DScriptOnlyCaller.h"
#include "QorFixLib/Physics2D/PhyBoxSimplify.h"
#include "QorProtoBase/BLogger.h"

namespace TzGame {
namespace {

using BattleCore::LevelColliderData;

// A missing asset gives null without a message, which leaves each caller to decide how loudly to
// report it.
std::shared_ptr<const TextAsset> LoadText(const std::string& resPath) {
  return DResources::LoadResourceAsset(resPath, AssetType::Of<TextAsset>(), WhenMissing::Silent).As<TextAsset>();
}

bool IsLevelCollider(const SceneObject& object) {
  const std::string_view layer = Layers::NameOf(object.Layer());
  return layer == "Collider_Scene_Water" || layer == "Collider_Boundary" || layer == "Collider_Scene_Box";
}

void AddBox(BattleCore::Physics2D::PhyBoxSimplify& boxes, const BoxCollider& box) {
  const SceneObject& object = box.Object();
  const Transform& transform = object.GetTransform();
  // The size goes through the object's rotation and scale, and taking the position away leaves a
  // bare extent. After a quarter turn about the vertical, (4, 1, 2) becomes (2, 1, -4), hence the
  // absolute values below: 2 wide and 4 deep.
  const Vector3 size = transform.PointToWorld(box.size) - transform.Position();
  // Boxes of this name are marked as not to be merged with others.
  const bool mayMerge = object.Name() != "GateClose";
  boxes.AddBox(object.Name(), BattleCoreUtil::VecToTs2(box.WorldCenter()), BattleCore::TSVector2::right,
               BattleCoreUtil::Vec2ToTs({std::abs(size.x), std::abs(size.z)}), object.Layer(), mayMerge);
}

}  // namespace

std::unique_ptr<LevelColliderData> BattleCoreDriver::LoadLevelColliderData(const std::string& colliderFileName) {
  const std::string resPath = "Config/LevelCollider/" + colliderFileName;
  if (const auto asset = LoadText(resPath)) return BattleCore::TryParseLevelColliderData(asset->Text(), resPath);
  BLogger::EditorFatal("invalid collider file name: {0}", resPath);
  return nullptr;
}

std::unique_ptr<LevelColliderData> BattleCoreDriver::LoadSkillEditorCollider() {
  auto data = std::make_unique<LevelColliderData>();
  const SceneObject* scene = SceneObject::FindInScene("Scene");
  // Without the root object the result is empty colliders, not null.
  if (scene == nullptr) return data;
  BattleCore::Physics2D::PhyBoxSimplify boxes;
  for (const BoxCollider* box : scene->GetAllBelow<BoxCollider>()) {
    if (IsLevelCollider(box->Object())) AddBox(boxes, *box);
  }
  for (const BattleCore::Physics2D::MergeShape& shape : boxes.Simplify()) {
    data->m_collider.push_back(BattleCore::BattleLevelUtil::ConvertColliderFromPhy(shape));
  }
  return data;
}

std::vector<uint8_t> BattleCoreDriver::LoadBinAsset(const std::string& fileName) {
  // A loose file wins over the packaged table, which is then not loaded at all.
  if (std::optional<Bytes> loose = DResources::LoadLooseTable("ResBin_fp/" + fileName + ".bytes")) {
    return std::move(*loose);
  }
  const std::string resPath = "Config/ResBin_fp/" + fileName;
  const auto asset = LoadText(resPath);
  if (!asset) {
    BLogger::Warning("加载配置失败: {0}", fileName);
    return {};
  }
  // The local shared pointer keeps the asset alive past this call, so its bytes can still be
  // copied. The caller gets a copy of its own.
  DResources::UnloadBinResource(resPath);
  return asset->bytes.Copy();
}

std::unique_ptr<BattleCore::SkillDispData> BattleCoreDriver::LoadSkillDispData(const std::string& resPath) {
  std::unique_ptr<BattleCore::SkillDispData> data = DScriptOnlyCaller::LoadSkillDisp(resPath);
  if (!data) BLogger::Warning("load skill disp failed: {0}", resPath);
  return data;
}

// Null stands for a missing asset, and no message is logged here for that case.
std::unique_ptr<BattleCore::LevelData> BattleCoreDriver::LoadLevelData(const std::string& resPath) {
  const auto asset = LoadText(resPath);
  return asset ? BattleCore::TryParseLevelData(asset->Text(), resPath) : nullptr;
}

double BattleCoreDriver::GetEngineTime() { return Clock::Now(); }

double BattleCoreDriver::GetEngineRealTime() { return Clock::Real(); }

int32_t BattleCoreDriver::GetEngineFrameCount() { return static_cast<int32_t>(Clock::FrameCount()); }

int32_t BattleCoreDriver::NameToLayer(const std::string& name) { return Layers::IndexOf(name); }

float BattleCoreDriver::GetEngineRandom01() const { return Random::Range(0.0f, 1.0f); }

void BattleCoreDriver::ShowGmText(const std::string& text) const {
  if (OnShowGmText) OnShowGmText(text);
}

// Saves the colour in use before changing it, so pushes can nest: after red and then blue, one pop
// brings back red and a second the colour from before both. Each push needs its own pop.
void BattleCoreDriver::PushGizmozColor(uint8_t r, uint8_t g, uint8_t b) {
  m_stackColor.push_back(DebugLines::CurrentColor());
  DebugLines::SetColor(Rgba{r, g, b, 255}.ToColor());
}

void BattleCoreDriver::PopGizmozColor() {
  // A pop too many leaves the colour as it is.
  if (m_stackColor.empty()) return;
  DebugLines::SetColor(m_stackColor.back());
  m_stackColor.pop_back();
}

void BattleCoreDriver::DrawGizmozSphere(const BattleCore::TSVector& center, BattleCore::FP radius) {
  DebugLines::AddSphere(BattleCoreUtil::TsToVec(center), radius.AsFloat());
}

void BattleCoreDriver::DrawGizmozCube(const BattleCore::TSVector& center, const BattleCore::TSVector& size,
                                      const BattleCore::TSVector& forward) {
  const Mesh* cube = GetDebugCubeMesh();
  if (!cube) return;
  // Dropping the height from the direction lets the cube turn only about the vertical axis, so it
  // stays upright.
  const Quaternion turn = Quaternion::LookRotation(Scaled(BattleCoreUtil::TsToVec(forward), {1, 0, 1}));
  DebugLines::AddMesh(*cube, Affine::From(BattleCoreUtil::TsToVec(center), turn, BattleCoreUtil::TsToVec(size)));
}

void BattleCoreDriver::DrawLine(const BattleCore::TSVector& center, const BattleCore::TSVector& end) {
  DebugLines::Add(BattleCoreUtil::TsToVec(center), BattleCoreUtil::TsToVec(end));
}

const Mesh* BattleCoreDriver::GetDebugCubeMesh() {
  // The pointer is kept on the heap and never freed, so no destructor runs for it at exit.
  static auto& mesh = *new std::shared_ptr<const Mesh>;
  // Once the mesh is cached no holder is allocated. After a failed load the pointer is still null,
  // so the next call tries again.
  if (SceneObject* holder = mesh ? nullptr : DResources::AllocObject("Other/DebugCubeMesh", nullptr)) {
    if (const MeshFilter* filter = holder->Get<MeshFilter>()) mesh = filter->SharedMesh();
    // The template object is needed only to reach its mesh; the shared pointer keeps the mesh
    // after the object is gone.
    DResources::DestroyObject(holder);
  }
  return mesh.get();
}

}  // namespace TzGame
