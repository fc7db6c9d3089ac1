/*
 * Checks how models written as template text become meshes, and how they stand in the scene. Each
 * model test spawns an object from text, and most then bake its source into one mesh with bones,
 * colours and sections. Faulty shapes are followed through the log, and leaning through a frame
 * step. The last test covers the turning of rotations and vectors on its own.
 */
#include "Engine/Model/Model.h"

#include "Engine/Frame/Frame.h"
#include "Engine/Math/Slerp.h"
#include "Engine/Model/BakedMesh.h"
#include "Engine/Render/Camera.h"
#include "Engine/Template/TemplateLibrary.h"
#include "Support/Engine/LogCapture.h"

namespace Engine {
namespace {

// Puts the text in under a fixed file name and makes an instance of its object, which must be
// called M. The file name and the line within the text turn up in the messages that tests look
// for.
SceneObject& SpawnModel(const std::string& text) {
  TemplateLibrary::Instance().AddFile("Test/Models.ui", text);
  return *TemplateLibrary::Instance().Instantiate("Test/M");
}

TEST(Models, AnInstanceKeepsOnlyBonesAndPointsAndMirroredShapesHangOnTheOtherSide) {
  SceneObject& instance = SpawnModel(R"(
object M +Model +Dye main=#ff0000
  belly +Ball
  ArmL at=-1,0,0 +Bone
  ArmR at=1,0,0 +Bone
    DM_HAND
    hand +Ball r=.2 color=$main +Dye main=#00ff00 +Mirror)");
  // Shapes end up in the mesh and leave no scene objects, while bones and named points stay
  // because other things attach to them.
  EXPECT_FALSE(instance.FindBelow("belly") || instance.FindBelow("hand"));
  EXPECT_TRUE(instance.Find("ArmR/DM_HAND"));

  ModelSource& source = *instance.Get<Model>()->Source();
  // The block below holds the only lasting reference to the mesh, so afterwards this shows that
  // neither the source nor the instance keeps it alive.
  std::weak_ptr<const BakedMesh> remembered;
  {
    const auto mesh = source.Baked(1);
    for (const BakedMesh::Vertex& vertex : mesh->vertices) {
      // The hands reach from .8 to 1.2 on either side, so this skips the belly, which hangs on
      // neither arm.
      if (std::abs(vertex.position.x) < .6f) continue;
      // The hand is written under ArmR only; its mirrored half must follow ArmL, or it would move
      // with the wrong arm.
      ASSERT_EQ(source.boneNames[vertex.bone], vertex.position.x < 0 ? "ArmL" : "ArmR");
      ASSERT_GT(vertex.color.r, vertex.color.g) << "the outer dye wins";
    }
    // A copy must share the mesh that is in use and not bake its own.
    EXPECT_EQ(instance.Copy().Get<Model>()->Source()->Baked(1), mesh);
    remembered = mesh;
  }
  EXPECT_TRUE(remembered.expired());
}

TEST(Models, CutUpTheyHaveTheSameTrianglesInTheSameOrder) {
  const auto whole =
      SpawnModel("object M +Model\n  ball +Ball gloss=1\n  box +Box +Repeat count=50").Get<Model>()->Source()->Baked(1);
  std::vector<Vector3> corners, cornersOfParts;
  // Corners are compared by position, since each part numbers its vertices anew.
  for (const uint32_t corner : whole->indices) corners.push_back(whole->vertices[corner].position);
  size_t cornersBeforeDecorated = 0, cornersBeforeOutline = 0;
  for (const BakedMesh& part : whole->CutUp(100)) {
    EXPECT_LE(part.vertices.size(), 100u);
    for (const uint32_t corner : part.indices) cornersOfParts.push_back(part.vertices[corner].position);
    // A part that lies wholly before a section's start adds its full length, and one behind it
    // adds 0, so the sums must give the borders of the whole mesh.
    cornersBeforeDecorated += part.firstDecoratedIndex;
    cornersBeforeOutline += part.firstOutlineIndex;
  }
  EXPECT_EQ(cornersOfParts, corners);
  EXPECT_EQ(cornersBeforeDecorated, whole->firstDecoratedIndex);
  EXPECT_EQ(cornersBeforeOutline, whole->firstOutlineIndex);
  // Without any decorated triangles the border checks above would say little.
  EXPECT_GT(whole->firstOutlineIndex, whole->firstDecoratedIndex);
}

TEST(Models, AFaultyShapeIsNamedAndLeftOut) {
  // 50000 * 50000 is 2500000000, more than a signed 32-bit number holds, so the copies must be
  // counted in a wider type before they are compared with the limit.
  const std::pair<std::string, const char*> cases[] = {
      {"+Ball color=#nothing", "Models.ui:3: Ball does not take color=#nothing"},
      {"+Ball color=$mian", "Models.ui:3: Ball does not take color=$mian"},
      {"+Ball decal=nothing", "Models.ui:3: Ball does not take decal=nothing"},
      {"+Ball +Repeat count=50000 rows=50000", "M/bad: Repeat asks for 2500000000 copies; a model has 10000 at most"},
      {"+Lathe profile=1,0;1,1 sides=2000000000", "M/bad: a lathe has 256 sides at most"},
      {"+Lathe profile=1,0", "Models.ui:3: a lathe needs two points"},
      {"+Tube path=0,0,0,1;0,0,0,2", "Models.ui:3: a tube passes the same point twice"},
      {"+Plate", "Models.ui:3: a plate needs one outline"},
      {"+Ball color=$main", "M/bad: no Dye above gives $main"},
  };
  for (const auto& [words, message] : cases) {
    const LogCapture log;
    // The faulty shape is on the third line, as the messages say. The good one before it must
    // survive.
    const SceneObject& instance = SpawnModel("object M +Model\n  good +Ball\n  bad " + words);
    // Baking comes before the look at the log, so that complaints made while baking are in it too.
    EXPECT_FALSE(instance.Get<Model>()->Source()->Baked(1)->indices.empty());
    EXPECT_THAT(log.Text(), testing::HasSubstr(message));
  }
}

// A point 1 above the ground, leaned by 30 degrees, comes to height cos 30 = .866 and depth sin 30
// = .5, whatever the turn of 70 degrees. The rider's point is 2 along the same line, at 1.732 and
// 1. Leaning twice would put it at 1.366 and 1.366.
TEST(Models, TheyLeanAwayFromTheCameraWhereverTheyFaceAndARiderDoesNotLeanTwice) {
  SceneObject::Create("Camera").Add<Camera>().lean = 30;
  SceneObject& mount = SpawnModel("object M rot=0,70,0 +Model leans=true\n  DM_TOP at=0,1,0");
  SceneObject& rider = mount.Copy(mount.FindBelow("DM_TOP"));
  Frame::Step();
  EXPECT_LT((mount.FindBelow("DM_TOP")->GetTransform().Position() - Vector3{0, .866f, .5f}).Length(), 1e-3);
  EXPECT_LT((rider.FindBelow("DM_TOP")->GetTransform().Position() - Vector3{0, 1.732f, 1}).Length(), 1e-3);
}

TEST(Slerp, TurnsTheShortWayAtAnEvenPace) {
  // From 350 to 70 the short way is 80 degrees; a quarter of it is 20, which ends at 370, that is
  // 10.
  const Quaternion turned = Slerp(Quaternion::Euler({0, 350, 0}), Quaternion::Euler({0, 70, 0}), .25f);
  EXPECT_NEAR(turned.EulerAngles().y, 10, 1e-2);
  // Length and direction are blended apart: halfway between 2 and 4 is 3, and at 45 degrees that
  // gives 3 * .7071 = 2.121 on both axes.
  EXPECT_LT((Slerp(Vector3{2, 0, 0}, Vector3{0, 0, 4}, .5f) - Vector3{2.121f, 0, 2.121f}).Length(), 1e-3);
  // Opposite directions leave the plane of the turn open, so either side is accepted as long as it
  // is level.
  EXPECT_NEAR(std::abs(Slerp(Vector3::Forward(), -Vector3::Forward(), .5f).x), 1, 1e-3) << "a half turn stays level";
}

}  // namespace
}  // namespace Engine
