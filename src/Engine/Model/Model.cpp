#include "Engine/Model/Model.h"

#include "Engine/Assets/Shader.h"
#include "Engine/Frame/Log.h"
#include "Engine/Model/Backdrop.h"
#include "Engine/Model/BakedMesh.h"
#include "Engine/Model/Modifiers.h"
#include "Engine/Model/Shapes.h"
#include "Engine/Render/Camera.h"
#include "Engine/Render/Crew.h"
#include "Engine/Render/SceneAtlas.h"
#include "Engine/Scene/Fields.h"
#include "Engine/Ui/UiRect.h"

namespace Engine {
namespace {

// Before all pictures, as the game waits for it behind a cover.
constexpr int kBakingWeight = std::numeric_limits<int>::max();

// A model inside another is part of the outer one's mesh, and moves with one bone of that.
void FindBones(const SceneObject& node, const Affine& place, ModelSource& source) {
  for (const SceneObject* child : node.Children()) {
    if (child->Get<Model>()) continue;
    const Affine childPlace = place * Affine::Local(child->GetTransform());
    if (child->Get<Bone>() && source.boneNames.size() == ModelSource::kMaxBones) {
      Log::Error(child->Path() + " is a bone too many");
    } else if (child->Get<Bone>()) {
      source.boneNames.push_back(child->Name());
      source.modelToBone.push_back(childPlace.Inverse());
    }
    FindBones(*child, childPlace, source);
  }
}

// Removes all that the mesh takes in. Answers whether the node itself is still needed.
bool StripShapes(SceneObject& node) {
  for (SceneObject* child : std::vector(node.Children())) {
    SceneObject::Destroy(child->Get<Model>());
    if (!StripShapes(*child)) SceneObject::Destroy(child);
  }
  for (const ComponentType* baked : {&TypeOf<Shape>(), &TypeOf<Mirror>(), &TypeOf<Repeat>(), &TypeOf<Dye>()}) {
    SceneObject::Destroy(node.Get(*baked));
  }
  return !node.Children().empty() || node.Components().size() > 1 || node.Name().starts_with("DM_");
}

SceneObject& InsertLeanNode(SceneObject& model) {
  const std::vector<SceneObject*> children = model.Children();
  SceneObject& lean = SceneObject::Create("Lean", &model);
  lean.SetLayer(model.Layer());
  for (SceneObject* child : children) child->SetParent(&lean);
  return lean;
}

std::vector<Ref<const Model>>& ModelsToBake() {
  static auto& models = *new std::vector<Ref<const Model>>;
  return models;
}

// The bones of a model share most of their way to the root, which is walked once.
class Placements {
 public:
  void Clear() { m_known.clear(); }

  Affine World(const Transform& transform) {
    for (const auto& [known, world] : m_known) {
      if (known == &transform) return world;
    }
    const Transform* parent = transform.Parent();
    const Affine world = parent ? World(*parent) * Affine::Local(transform) : Affine::Local(transform);
    m_known.emplace_back(&transform, world);
    return world;
  }

 private:
  std::vector<std::pair<const Transform*, Affine>> m_known;
};

}  // namespace

ModelSource::ModelSource(const SceneObject& authored) : boneNames(1), modelToBone(1), m_authored(authored) {
  FindBones(authored, {}, *this);
}

std::shared_ptr<const BakedMesh> ModelSource::Baked(float detail) {
  std::shared_ptr<const BakedMesh> mesh = m_meshes[detail].lock();
  if (mesh && mesh->atlasGeneration == SceneAtlas::Generation()) return mesh;
  const auto baking = m_baking.extract(detail);
  BakedMesh baked = baking ? baking.mapped().get() : BakedMesh::Bake(*m_authored, boneNames, detail);
  if (baked.atlasGeneration != SceneAtlas::Generation()) baked = BakedMesh::Bake(*m_authored, boneNames, detail);
  for (const std::string& fault : std::exchange(baked.faults, {})) Log::Error(fault);
  mesh = std::make_shared<BakedMesh>(std::move(baked));
  m_meshes[detail] = mesh;
  return mesh;
}

bool ModelSource::BakeAside(float detail) {
  const std::shared_ptr<const BakedMesh> mesh = m_meshes[detail].lock();
  if (mesh && mesh->atlasGeneration == SceneAtlas::Generation()) return true;
  const auto [baking, isNew] = m_baking.try_emplace(detail);
  if (isNew) {
    const auto bake = std::make_shared<std::packaged_task<BakedMesh()>>(
        [&authored = *m_authored, names = boneNames, detail] { return BakedMesh::Bake(authored, names, detail); });
    baking->second = bake->get_future();
    Crew::Add(kBakingWeight, [bake] { (*bake)(); });
  }
  return baking->second.wait_for(std::chrono::seconds(0)) == std::future_status::ready;
}

SceneObject& Model::Prepare(SceneObject& authoredTemplate) {
  if (!authoredTemplate.GetBelow<Renderer>(Search::IncludeInactive)) return authoredTemplate;
  SceneObject& copy = authoredTemplate.CopyAsTemplate();
  Link(copy, authoredTemplate);
  return copy;
}

void Model::Link(SceneObject& copy, const SceneObject& authored) {
  if (Backdrop* backdrop = copy.Get<Backdrop>()) {
    backdrop->authored = authored;
    copy.DestroyChildren();
  } else if (Model* model = copy.Get<Model>()) {
    model->TakeShapes(authored);
  } else {
    for (size_t i = 0; i < copy.Children().size(); ++i) Link(*copy.Children()[i], *authored.Children()[i]);
  }
}

void Model::TakeShapes(const SceneObject& authored) {
  m_source = std::make_shared<ModelSource>(authored);
  SetSharedMaterials({std::make_shared<Material>(Material{Shader::Find(shader)})});
  StripShapes(Object());
  m_bones = {leans ? InsertLeanNode(Object()).GetTransform() : GetTransform()};
  for (size_t i = 1; i < m_source->boneNames.size(); ++i) {
    m_bones.emplace_back(Object().FindBelow(m_source->boneNames[i])->GetTransform());
  }
}

void Model::BakeAhead(const SceneObject& original) {
  for (const Model* model : original.GetAllBelow<Model>(Search::IncludeInactive)) {
    const bool isListed = std::ranges::count(ModelsToBake(), model, &Ref<const Model>::Get) > 0;
    if (model->m_source && !isListed) ModelsToBake().emplace_back(model);
  }
}

std::vector<std::shared_ptr<const BakedMesh>> Model::TakeBakedAhead() {
  std::vector<std::shared_ptr<const BakedMesh>> meshes;
  std::erase_if(ModelsToBake(), [&meshes](const Ref<const Model>& model) {
    const bool isReady = model && model->m_source->BakeAside(model->detail);
    if (isReady) meshes.push_back(model->m_source->Baked(model->detail));
    return isReady || !model;
  });
  return meshes;
}

std::span<const Affine> Model::Pose() const {
  static std::vector<Affine> pose;
  static Placements placements;
  pose.clear();
  placements.Clear();
  for (size_t i = 0; i < m_bones.size(); ++i) {
    pose.push_back(m_bones[i] ? placements.World(*m_bones[i]) * m_source->modelToBone[i]
                              : placements.World(GetTransform()));
  }
  return pose;
}

float Model::LeanDegrees() const {
  const Camera* camera = Camera::Main();
  if (!camera) return 0;
  for (const SceneObject* above = Object().Parent(); above; above = above->Parent()) {
    // A rider leans with his mount.
    const Model* carrier = above->Get<Model>();
    if (UiRect::Of(above) || (carrier && carrier->leans)) return 0;
  }
  return camera->lean;
}

void Model::OnEndOfFrame() {
  if (!leans || m_bones.empty() || !m_bones[0]) return;
  const Quaternion own = GetTransform().Rotation();
  m_bones[0]->SetLocalRotation(own.Inverse() * Quaternion::AngleAxis(LeanDegrees(), Vector3::Right()) * own);
}

void Model::OnReturnedToPool(const SceneObject& instance) {
  Renderer::OnReturnedToPool(instance);
  tint = Color::White();
}

void Model::ListFields(Fields& fields) {
  Renderer::ListFields(fields);
  fields("shader", shader);
  fields("leans", leans);
  fields("shadow", shadow);
  fields("casts", casts);
  fields("detail", detail);
  fields("source", m_source);
  fields("bones", m_bones);
}

}  // namespace Engine
