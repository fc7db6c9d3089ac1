/*
 * Plays short clips, written as text, on a small doll and checks which state is chosen, where the
 * nodes stand and which events are heard. Parameters are set by name, then Advance picks a state,
 * moves the clip on by the given seconds and poses the nodes relative to their rest pose. Later
 * tests cover the parser's messages and the animation files of the real content. The controllers
 * must be in the library before a template that names one is instantiated.
 */
#include <gmock/gmock.h>

#include "Engine/Animation/AnimationFile.h"
#include "Engine/Animation/Animator.h"
#include "Engine/Frame/Frame.h"
#include "Engine/Template/TemplateLibrary.h"
#include "Support/Engine/InlineTemplates.h"
#include "Support/Engine/LogCapture.h"
#include "Support/Paths.h"

namespace Engine {
namespace {

using testing::ElementsAre;
using testing::HasSubstr;

// The order of the states is their rank: the first whose condition holds is played. Idle has no
// condition, so wave below it is reached only through Play. Event times are shares of the clip,
// and Other is Test with the clip of run exchanged for that of hit.
constexpr char kTestClips[] = R"(
clip idle 1 loop
clip run 1 loop
  Leg* at 1,0,0
  event 0 1
  event .5 2
clip attack 1
  Body at linear 0=0 1=0,0,4
clip hit 1
  Body scale 2
  event 1 3
clip wave 1
  . alpha linear 0=1 1=0
  . at linear 0=0 1=0,40,0
controller Test
  attack Skill=1 speed=Speed
  hit Impact hold
  run Moving
  idle
  wave
controller Other =Test run=hit
)";

struct EventList : Component, AnimationEventReceiver {
  void OnAnimEventHandle(int eventId) override { heard.push_back(eventId); }
  std::vector<int> heard;
};

class Animators : public testing::Test {
 protected:
  // A controller is known by its file's folder and its own name, hence Rig/Test and Rig/Other from
  // one file. The wing has an animator of its own and a second Body, to show that the outer one
  // leaves it alone.
  Animators() {
    AnimatorLibrary::AddFile("Rig/Test.anim", kTestClips);
    TemplateLibrary::Instance().AddFile("Rig/Test.ui", R"(
object Doll +Animator controller=Rig/Test
  Body at=0,1,0
    LegR at=1,0,0
    LegL at=-1,0,0
    wing +Animator
      Body
)");
    m_doll = TemplateLibrary::Instance().Instantiate("Rig/Doll");
    m_animator = m_doll->Get<Animator>();
    m_events = &m_doll->Add<EventList>();
  }

  void Set(std::string_view parameter, float value) { m_animator->SetFloat(Animator::StringToHash(parameter), value); }
  // Advancing by 0 seconds still chooses the state anew, so it shows the effect of a parameter
  // without moving time.
  std::string_view StateAfter(float seconds) {
    m_animator->Advance(seconds);
    return m_animator->StateName();
  }
  Transform& Node(std::string_view path) const { return m_doll->Find(path)->GetTransform(); }

  LogCapture m_log;
  SceneObject* m_doll;
  Animator* m_animator;
  EventList* m_events;
};

TEST_F(Animators, TheFirstStateThatIsMetPlaysAgainstTheRestPose) {
  Set("Unknown", 1);
  // Attack asks for Skill to be exactly 1, so 2 leaves the doll idle.
  Set("Skill", 2);
  EXPECT_EQ(StateAfter(0), "idle");
  Set("Moving", 1);
  EXPECT_EQ(StateAfter(0.04f), "run");
  // The clip adds 1 to the rest position of 1, and half of that gives 1.5.
  EXPECT_FLOAT_EQ(Node("Body/LegR").LocalPosition().x, 1.5f) << "half-way through the blend";
  StateAfter(0.1f);
  // The line for Leg* is mirrored on the left side: -1 - 1 = -2.
  EXPECT_FLOAT_EQ(Node("Body/LegL").LocalPosition().x, -2);

  Set("Skill", 1);
  Set("Speed", 2);
  // At speed 2, 0.25 seconds cover half of the clip, so z is half of 4, on top of the rest
  // position 0,1,0. Attack does not name the legs, so they go back to rest.
  EXPECT_EQ(StateAfter(0.25f), "attack");
  EXPECT_EQ(Node("Body").LocalPosition(), (Vector3{0, 1, 2}));
  EXPECT_FLOAT_EQ(Node("Body/LegR").LocalPosition().x, 1);
  EXPECT_EQ(Node("Body/wing/Body").LocalPosition(), Vector3()) << "it belongs to another animator";
}

TEST_F(Animators, AHeldClipEndsUnlessAnEarlierStateTakesOver) {
  Set("Moving", 1);
  m_animator->SetTrigger(Animator::StringToHash("Impact"));
  // The trigger is used up when hit starts, but hold keeps the state until its clip of one second
  // is over. After 1.2 seconds the end event has been heard, and the next Advance gives way to
  // run.
  StateAfter(0.6f);
  EXPECT_EQ(StateAfter(0.6f), "hit");
  EXPECT_THAT(m_events->heard, ElementsAre(3));
  EXPECT_EQ(StateAfter(0), "run");

  Set("Impact", 1);
  StateAfter(0.1f);
  Set("Impact", 0);
  // Attack stands above hit in the controller, so it breaks off even a held clip.
  Set("Skill", 1);
  EXPECT_EQ(StateAfter(0.1f), "attack");
}

TEST_F(Animators, AnAttackThatFollowsAnotherWithinOneFrameStartsAgain) {
  Set("Skill", 1);
  StateAfter(1);
  // No Advance sees the 0, yet the return to 1 counts as a new attack: after 0.25 seconds z is 1,
  // not the 4 of the finished clip. Setting 1 over 1 later changes nothing, and the clip runs on
  // to 2.
  Set("Skill", 0);
  Set("Skill", 1);
  StateAfter(0.25f);
  EXPECT_FLOAT_EQ(Node("Body").LocalPosition().z, 1);
  Set("Skill", 1);
  StateAfter(0.25f);
  EXPECT_FLOAT_EQ(Node("Body").LocalPosition().z, 2);
}

TEST_F(Animators, EventsComeOnceAPassAndOnceInALongStep) {
  Set("Moving", 1);
  // Four steps make 1.2 seconds, which pass the events at 0, 0.5 and 1.0, the last being the start
  // of the second pass. The huge step afterwards crosses thousands of passes but reports each
  // event once.
  for (int step = 0; step < 4; ++step) StateAfter(0.3f);
  EXPECT_THAT(std::exchange(m_events->heard, {}), ElementsAre(1, 2, 1));
  StateAfter(9999);
  EXPECT_THAT(m_events->heard, ElementsAre(1, 2));
}

TEST_F(Animators, ParametersOutlastHidingAndAnotherControllerButNotARebindOrThePool) {
  Set("Moving", 1);
  Frame::Step(0.2);
  m_doll->SetActive(false);
  // Hiding puts the nodes back to their rest pose. Moving is still set after that, so the other
  // controller goes straight to run, which there plays the clip of hit and doubles the body.
  EXPECT_FLOAT_EQ(Node("Body/LegR").LocalPosition().x, 1);
  m_doll->SetActive(true);
  m_animator->SetController(AnimatorLibrary::Find("Rig/Other"));
  EXPECT_EQ(StateAfter(0.2f), "run");
  EXPECT_FLOAT_EQ(Node("Body").LocalScale().x, 2);

  // Rebind restores the rest pose at once and forgets the parameters, so idle follows. The pool
  // also brings back the controller that the template named.
  m_animator->Rebind();
  EXPECT_FLOAT_EQ(Node("Body").LocalScale().x, 1);
  EXPECT_EQ(StateAfter(0), "idle");
  m_animator->OnReturnedToPool(*m_doll);
  EXPECT_EQ(m_animator->Controller(), AnimatorLibrary::Find("Rig/Test"));
}

TEST_F(Animators, ANamedStatePlaysOnAnInterfaceNodeThatCodeMovesMeanwhile) {
  SceneObject& window = OpenTemplate("window W\n  label cc 0,0 10x10 +Animator controller=Rig/Test\n");
  UiRect& label = RectAt(window, "label");
  Animator& animator = ComponentAt<Animator>(window, "label");
  EXPECT_FALSE(animator.Play("unknown"));
  ASSERT_TRUE(animator.Play("wave"));
  animator.Advance(0.25f);
  // The code moves the label between two steps. The animator replaces only its own share, so
  // half-way through wave the label has the 7 from here and 20 from the clip.
  label.SetAnchoredPosition(label.AnchoredPosition() + Vector2{7, 0});
  animator.Advance(0.25f);
  EXPECT_FLOAT_EQ(label.Alpha(), 0.5f);
  EXPECT_EQ(label.AnchoredPosition(), (Vector2{7, 20}));
  // Wave does not loop. Once it is over idle takes over and the clip's offset is taken back, while
  // the 7 stays.
  animator.Advance(1);
  animator.Advance(1);
  EXPECT_EQ(animator.StateName(), "idle");
  EXPECT_EQ(label.AnchoredPosition(), (Vector2{7, 0}));
}

TEST(AnimationFiles, AMistakeNamesItsLineAndTheRestStillCounts) {
  const std::pair<const char*, const char*> cases[] = {
      {"clip b 0\n  Body at 1", "a.anim:2: a clip must last"},
      {"clip b 1 =none", "a.anim:2: no clip none"},
      {"clip a 1", "a.anim:2: there is another clip a"},
      {"  Body turn 1", "a.anim:2: expected at, rot"},
      {"  Body at 1,2", "a.anim:2: expected one number or three"},
      {"  Body at .5=1 .2=0", "a.anim:2: the keys must rise"},
      {"  event 2 3", "a.anim:2: a share"},
      {"controller B\n  none", "a.anim:3: no clip none"},
      {"controller B\n  a One Two", "a.anim:3: a state has one condition"},
      {"controller B a=a", "a.anim:2: expected =CONTROLLER"},
  };
  for (const auto& [faulty, message] : cases) {
    const AnimationFile file =
        AnimationFile::Parse("a.anim", std::string("clip a 1\n") + faulty + "\ncontroller A\n  a");
    EXPECT_THAT(file.mistakes, ElementsAre(HasSubstr(message)));
    EXPECT_EQ(file.controllers.at("A")->states.size(), 1u);
  }
}

// Without event 3 no corpse fades, and without `hold` no hit is seen.
TEST(AnimationFiles, EveryFighterOfTheContentEndsItsHitsAndItsDeath) {
  // The capture starts before the content is loaded, so complaints from loading count as well.
  const LogCapture log;
  LoadContentFolder(TestPaths::Content());
  for (const char* name : {"Hero", "Hero_ride", "HeroNu", "HeroNu_ride", "HeroShan", "HeroShan_ride", "HeroFeiDao",
                           "HeroFeiDao_ride", "Humanoid", "Hopper", "Quadruped", "Floater", "BullKing", "FoxQueen"}) {
    SceneObject& body = SceneObject::Create(name);
    Animator& animator = body.Add<Animator>();
    const EventList& events = body.Add<EventList>();
    animator.SetController(AnimatorLibrary::Find(std::string("Animator/") + name));
    animator.SetTrigger(Animator::StringToHash("ImpactId"));
    // A short step starts the hit, and the long one runs it to its end, which gives the first 3.
    // Death gives the second.
    animator.Advance(0.01f);
    animator.Advance(9999);
    animator.SetBool(Animator::StringToHash("Death"), true);
    animator.Advance(9999);
    EXPECT_THAT(events.heard, ElementsAre(3, 3)) << name;
  }
  EXPECT_THAT(log.Problems(), ElementsAre());
}

}  // namespace
}  // namespace Engine
