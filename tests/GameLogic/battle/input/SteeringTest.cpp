/*
 * Checks that touches, the mouse and keys move the hero the right way, and that moves, windows and
 * text fields interrupt this as they should. A test reports input, and Heading then lets time pass
 * and reduces the hero's real change of place to signs, so directions compare exactly whatever his
 * speed. Fingers and keys stay down until they are released, which lets one hold span several
 * checks.
 */
#include <set>

#include "BattleCore/combat/skills/SkillCaster.h"
#include "BattleCore/kernel/actor/ActorData.h"
#include "BattleCore/kernel/actor/ActorEntity.h"
#include "Engine/Frame/Frame.h"
#include "Engine/Frame/Input.h"
#include "Engine/Render/Camera.h"
#include "Engine/Scene/SceneObject.h"
#include "Engine/Ui/Pointer.h"
#include "GameLogic/battle/flow/BattleCoreSys.h"
#include "GameLogic/battle/flow/BattleSys.h"
#include "GameLogic/events/IBattleLogic.h"
#include "GameProto/ResDef/LingQiTypeConfig.h"
#include "GameProto/ResDef/LongHunSkillConfig.h"
#include "GameProto/ResDef/WuXueLevelUpConfig.h"
#include "GameProto/Table.h"
#include "Support/startup/PlayedGame.h"
#include "Support/startup/play/OwnStage.h"

namespace TzGame {
namespace {

using Engine::Key;
using Engine::Vector2;
namespace Input = Engine::Input;

constexpr Vector2 kThumb{300, 1000};
// The heading of a hero who does not move.
constexpr Vector2 kStanding{};

// The first stage of the chapter is empty.
class Steering : public PlayedGame {
 protected:
  // Without foes nothing but the input under test moves the hero.
  void SetUp() override {
    PlayedGame::SetUp();
    StagePlay::EnterOwnStage(*this, 0);
  }

  // The ground is the plane of x and z, so z becomes the second coordinate.
  static Vector2 HeroPlace() {
    const auto& place = BattleSys::Instance().GetMainPlayerEntity()->Position();
    return {place.x.AsFloat(), place.z.AsFloat()};
  }

  // The signs of the way that he makes in a moment: right, and away from the camera.
  Vector2 Heading() {
    // The first wait lets the input take effect, and the way is measured over the second. A
    // centimetre or less counts as standing: 0.3 to the right and 0.004 ahead give {1, 0}.
    Wait(0.1);
    const Vector2 before = HeroPlace();
    Wait(0.1);
    const Vector2 way = HeroPlace() - before;
    const auto sign = [](float metres) { return metres > 0.01f ? 1.0f : metres < -0.01f ? -1.0f : 0.0f; };
    return {sign(way.x), sign(way.y)};
  }
};

TEST_F(Steering, TheHeroFollowsADragThatLeavesTheDeadZone) {
  const Vector2 rest = PlaceOf("m_goKnob");
  // Screen y points down and the heading's y away from the camera, so a drag of -30 walks ahead.
  // {9, -9} is still in the dead zone, and {5, -30} counts as straight ahead.
  const struct {
    Vector2 drag;  // right and down
    Vector2 heading;
  } cases[] = {
      {{9, -9}, kStanding}, {{5, -30}, {0, 1}}, {{-30, 5}, {-1, 0}}, {{200, -200}, {1, 1}}, {{0, 30}, {0, -1}}};
  for (const auto& [drag, heading] : cases) {
    Hold(kThumb);
    MoveTo(kThumb + drag);
    EXPECT_EQ(Heading(), heading) << drag.x << "," << drag.y;
    // The knob follows the finger for 50 at most: {200, -200} is 283 long and still leaves it at
    // 50, while the short drag of 12.7 moves it by that much although the hero stands.
    EXPECT_NEAR((PlaceOf("m_goKnob") - kThumb).Length(), std::min(drag.Length(), 50.0f), 1);
    Release();
    EXPECT_EQ(Heading(), kStanding);
    EXPECT_EQ(PlaceOf("m_goKnob"), rest);
  }
}

TEST_F(Steering, WhoWalksStopsForTheMoveThatHeTapsAndWalksOn) {
  std::set<uint32_t> moves;
  for (const auto& art : Table<ResDef::WuXueLevelUpConfig>().All()) moves.insert(art.SkillID);
  for (const auto& soul : Table<ResDef::LongHunSkillConfig>().All()) moves.insert(soul.ActiveSkillID);
  for (const auto& treasure : Table<ResDef::LingQiTypeConfig>().All()) moves.insert(treasure.ActiveSkillID);
  // 0 stands for no skill, and is also what the caster reports when idle.
  moves.erase(0);
  StagePlay::EnterOwnStage(*this, 1);  // whose foes wait until he comes near
  // Fetched after the new stage has been entered, since the hero of the one from SetUp is no
  // longer the current one.
  BattleCore::ActorEntity& hero = *BattleSys::Instance().GetMainPlayerEntity();
  Hold(kThumb);
  for (const uint32_t move : moves) {
    // Steers back towards the middle, so that many casts in a row do not walk him to an edge: at x
    // = 3 the thumb goes 40 to the left.
    const float side = kThumb.x + (HeroPlace().x > 0 ? -40 : 40);
    MoveTo({side, kThumb.y});
    // From the second round on, this also shows that he walked on after the previous cast.
    EXPECT_NE(Heading(), kStanding);
    // Refilled for each move, or the cost of the earlier ones would have later ones refused.
    hero.Data->SetMP(100);
    BattleCoreSys::Instance().UseSkill(move);
    Wait(0.3);
    EXPECT_EQ(hero.Caster->CurrSkillId(), move);
    Await("the end of the cast", [&hero] { return hero.Caster->CurrSkillId() == 0; });
  }
  EXPECT_NE(Heading(), kStanding);
}

TEST_F(Steering, TheFirstFingerKeepsTheStickUntilAWindowBreaksIt) {
  Hold(kThumb);
  MoveTo(kThumb + Vector2{0, -40});
  // A second finger presses, drags to the left and lets go, and none of it may turn the hero or
  // stop him.
  Hold({500, 800}, 1);
  MoveTo({400, 800}, 1);
  Release(1);
  EXPECT_EQ(Heading(), Vector2(0, 1));

  // The first finger is still down after the break, but its further moves must not steer.
  IBattleLogic::BreakTouchMove();
  MoveTo(kThumb + Vector2{40, 0});
  EXPECT_EQ(Heading(), kStanding);
}

TEST_F(Steering, AMousePressThatArrivesWithinAFrameSteersUntilItVanishes) {
  constexpr int kMouse = Engine::Pointer::kMouseId;
  bool isPressed = false;
  // Runs in the input phase and acts once, as the exchange returns true from the second frame on.
  // Touch and press thus fall into the same frame.
  Engine::Frame::Add(Engine::Frame::Phase::Input, {&Node("BattleMainUI"), [&isPressed] {
                                                     if (std::exchange(isPressed, true)) return;
                                                     Input::ReportTouch({kMouse, {300, 300}});
                                                     Engine::Pointer::Press(kMouse, {300, 300});
                                                   }});
  Wait(0.1);
  Input::ReportTouch({kMouse, {340, 300}});
  EXPECT_EQ(Heading(), Vector2(1, 0));

  // The touch ends without a release of the pointer, and the hero must stop all the same.
  Input::ReportTouchEnd(kMouse);
  EXPECT_EQ(Heading(), kStanding);
  EXPECT_THAT(TakeProblems(), testing::ElementsAre(testing::HasSubstr("invalid fingerId[-1]")));
}

TEST_F(Steering, KeysSteerUnlessTheyAreTyped) {
  const struct {
    std::vector<Key> keys;
    // Letters and arrows can be mixed, and opposite keys cancel out: A with Right leaves him
    // standing.
    Vector2 heading;
  } cases[] = {{{Key::W}, {0, 1}},
               {{Key::Up, Key::D}, {1, 1}},
               {{Key::S, Key::Left}, {-1, -1}},
               {{Key::A, Key::Right}, kStanding}};
  for (const auto& [keys, heading] : cases) {
    for (const Key key : keys) Input::ReportKeyDown(key);
    EXPECT_EQ(Heading(), heading);
    for (const Key key : keys) Input::ReportKeyUp(key);
    EXPECT_EQ(Heading(), kStanding);
  }

  Tap("m_btnGm");
  // The text field has the keyboard from here on, so the W that follows must not reach the hero.
  Type("InputText", "w");
  Input::ReportKeyDown(Key::W);
  EXPECT_EQ(Heading(), kStanding);
}

TEST_F(Steering, FunctionKeysCallTheMerchantAndTheEvilSpirit) {
  for (const auto& [key, window] : {std::pair(Key::F6, "MysteriousLadyBossUI"), {Key::F7, "EvilRandomSkillUI"}}) {
    Input::ReportKeyDown(key);
    Await(window, 1);
  }
}

TEST_F(Steering, UpIsWhereTheCameraLooks) {
  // Turning the parent keeps the camera's own tilt. A quarter turn about the vertical takes its
  // view from z to x, so Up now leads along x.
  Engine::Transform& root = *BattleSys::Instance().BattleCamera()->Object().GetTransform().Parent();
  root.SetRotation(Engine::Quaternion::Euler({0, 90, 0}) * root.Rotation());
  Input::ReportKeyDown(Key::Up);
  EXPECT_EQ(Heading(), Vector2(1, 0));
}

}  // namespace
}  // namespace TzGame
