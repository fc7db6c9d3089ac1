// Draws the shapes below its object as one mesh. In an instance the shapes are gone: bones and named points are left.
#pragma once

#include <future>
#include <map>
#include <span>

#include "Engine/Math/Affine.h"
#include "Engine/Math/Color.h"
#include "Engine/Render/Renderer.h"

namespace Engine {

struct BakedMesh;

// What all instances of one authored model share. Nothing is baked while no frame is drawn. The authored tree stays as
// it is for as long as the program runs, so other threads may read it.
class ModelSource {
 public:
  static constexpr size_t kMaxBones = 20;

  explicit ModelSource(const SceneObject& authored);

  // `detail` 1 is fine enough at the battle's 60 pixels a metre.
  std::shared_ptr<const BakedMesh> Baked(float detail);
  // Begins to bake it aside. True once it is there, so that Baked need not wait.
  bool BakeAside(float detail);

  // The first bone is the model itself.
  std::vector<std::string> boneNames;
  std::vector<Affine> modelToBone;

 private:
  Ref<const SceneObject> m_authored;
  // The renderer keeps a mesh while it is in use.
  std::map<float, std::weak_ptr<const BakedMesh>> m_meshes;
  std::map<float, std::future<BakedMesh>> m_baking;
};

class Model : public Renderer {
 public:
  static constexpr std::string_view kTypeName = "Model";

  // For the template library: the template in the form that is instantiated, which is itself if it has no model.
  static SceneObject& Prepare(SceneObject& authoredTemplate);
  // Takes the shapes out of `copy`, whose models then draw those of `authored`.
  static void Link(SceneObject& copy, const SceneObject& authored);

  // Has the models of a template baked aside from the next drawn frame on, so that none costs a late one when it
  // appears.
  static void BakeAhead(const SceneObject& original);
  // For the renderer: what has been finished since it last asked.
  static std::vector<std::shared_ptr<const BakedMesh>> TakeBakedAhead();

  // From the mesh's space to the world's, for each bone. Valid until the next call.
  std::span<const Affine> Pose() const;
  ModelSource* Source() const { return m_source.get(); }

  void ListFields(Fields& fields) override;
  void OnEndOfFrame() override;
  void OnReturnedToPool(const SceneObject& instance) override;

  std::string shader = "Qorwin/Actor/ActorBrdf";  // of its material at first
  // Tips back as far as the camera asks, but not in a window. All that is authored below it then hangs in "Lean".
  bool leans = false;
  float shadow = 0;   // radius of the soft spot on the ground
  bool casts = true;  // a shadow, in a backdrop
  float detail = 1;
  Color tint;  // of the stage

 private:
  void TakeShapes(const SceneObject& authored);
  float LeanDegrees() const;

  std::shared_ptr<ModelSource> m_source;
  std::vector<Ref<Transform>> m_bones;
};

// What is below moves with this node.
struct Bone : Component {
  static constexpr std::string_view kTypeName = "Bone";
};

}  // namespace Engine
