/*
 * Feeds JSON text to the display-data parser and checks both outcomes. One test reads a text that
 * mixes the accepted spellings of a value and compares the parsed fields, including some that the
 * text leaves out. The other runs a table of faulty texts through the throwing entry point and
 * through the one that returns null, so both have to agree on what is a mistake.
 */
#include "BattleCore/combat/display/SkillDispLoader.h"

#include <gmock/gmock.h>

#include "BattleCore/combat/display/SkillDispData.h"
#include "QorProtoBase/GameError.h"
#include "Support/QorFixLib/Numbers.h"

namespace BattleCore {
namespace {

using testing::ElementsAre;
using testing::StartsWith;
using testing::ThrowsMessage;

// Numbers may come as JSON numbers or as strings, enum values by name or by number, and comments
// are skipped.
TEST(SkillDispLoader, ReadsEveryFormOfValueAndKeepsTheDefaultsOfTheRest) {
  const SkillDispData data = ParseSkillDispData(R"({
    // a comment
    "m_allElemBullet": [{
      "m_triggleStart": {"m_eventType": 1, "m_eventTime": "0.25"},
      "m_bulletData": {
        "m_hitActorType": "HitReflect", "m_flyBack": true, "m_shootRange": 7.5, "m_sceneReflectCount": -2,
        "m_bulletEffect2": {"m_templatePath": "Effect/Fire"}, "m_position": {"m_posOffset": [1, -0.5, "2"]},
        "m_fireGroup": {"m_fixedDir": ["DirBackward", 2]}}}],
    "m_allElemEffect": [{}, {"m_position": {"m_dummyParam": {"m_pos": "DM_ACTOR_HEAD"}}}]})",
                                                "7.json");

  const SkillElemBullet& element = data.m_allElemBullet.at(0);
  const SkillBulletData& bullet = element.m_bulletData;
  // The event time is the string "0.25" in the text and still has to arrive as the exact
  // fixed-point quarter.
  EXPECT_EQ(element.StartTime(), FP::One / 4);
  EXPECT_EQ(bullet.m_hitActorType, SkillBulletHitActorType::HitReflect);
  EXPECT_TRUE(bullet.m_flyBack);
  EXPECT_EQ(bullet.m_shootRange, FP(15) / 2);
  EXPECT_EQ(bullet.m_sceneReflectCount, -2);
  EXPECT_EQ(bullet.m_bulletEffect2.m_templatePath, "Effect/Fire");
  EXPECT_EQ(bullet.m_position.m_posOffset, TSVector(1, -FP::Half, 2));
  // One list mixes a name with a number: "DirBackward" is looked up, and 2 has to arrive as
  // DirLeftRight.
  EXPECT_THAT(bullet.m_fireGroup.m_fixedDir,
              ElementsAre(SkillFixedBulletDir::DirBackward, SkillFixedBulletDir::DirLeftRight));
  // The text never mentions the speed, so this is the default, which a partly filled object must
  // not reset.
  EXPECT_EQ(bullet.m_initMoveSpeed, 10);
  // An optional part stays empty unless the text names it; the second effect names it and gets a
  // value.
  EXPECT_FALSE(data.m_allElemEffect.at(0).m_position.m_dummyParam);
  EXPECT_EQ(data.m_allElemEffect.at(1).m_position.m_dummyParam.value().m_pos, DummyPoint::DM_ACTOR_HEAD);
}

TEST(SkillDispLoader, NamesTheFileAndTheFieldOfAMistake) {
  const struct {
    const char* json;
    const char* message;
  } cases[] = {
      {"{\n]", "7.json: line 2"},
      {"[]", "7.json: the whole text must be an object"},
      {R"({"m_allElemBuff": {}})", "7.json: m_allElemBuff must be a list"},
      {R"({"m_allElemBuff": [{}, {"m_bufId": 1}]})", "7.json: m_allElemBuff[1].m_bufId is no field"},
      {R"({"m_allElemBuff": [{"m_buffId": 1.5}]})", "7.json: m_allElemBuff[0].m_buffId must be a whole number"},
      {R"({"m_allElemBuff": [{"m_canRepeatAddStack": 1}]})",
       "7.json: m_allElemBuff[0].m_canRepeatAddStack must be true"},
      {R"({"m_allElemRotate": [{"m_mode": 2}]})",
       "7.json: m_allElemRotate[0].m_mode must be one of ModeAimTarget, ModeCurve"},
      {R"({"m_allElemRotate": [{"m_rotateAimSpeed": "fast"}]})",
       "7.json: m_allElemRotate[0].m_rotateAimSpeed must be a decimal number"},
      {R"({"m_allRuleEvent": [{"m_triggerShootEvent": {"m_shootId": 256}}]})",
       "7.json: m_allRuleEvent[0].m_triggerShootEvent.m_shootId must be a whole number from 0 to 255"},
      {R"({"m_allElemShootPoint": [{"m_position": {"m_posOffset": [1, 2]}}]})",
       "7.json: m_allElemShootPoint[0].m_position.m_posOffset must be [x, y, z]"},
      {R"({"m_allElemLightChain": [{"m_impactData": {"m_damageIndex": 4}}]})",
       "7.json: m_allElemLightChain[0].m_impactData.m_damageIndex must be one of the skill's four"},
      {R"({"m_allElemBullet": [{"m_bulletData": {"m_fireGroup": {"m_fixedDir": [0, "DirMax"]}}}]})",
       "7.json: m_allElemBullet[0].m_bulletData.m_fireGroup.m_fixedDir must not"},
      {R"({"m_allSubElemBullet": [{"m_addBulletDir": {"m_bulletDir": 5}}]})",
       "7.json: m_allSubElemBullet[0].m_addBulletDir.m_bulletDir must not"},
  };
  // Only the start of each message is compared, so the rest of its wording may change without
  // breaking the test.
  for (const auto& mistake : cases) {
    EXPECT_THAT([&] { ParseSkillDispData(mistake.json, "7.json"); },
                ThrowsMessage<GameError>(StartsWith(mistake.message)));
    // The variant that doesn't throw has to turn the same mistakes into null rather than return
    // half-filled data.
    EXPECT_EQ(TryParseSkillDispData(mistake.json, "7.json"), nullptr) << mistake.json;
  }
}

}  // namespace
}  // namespace BattleCore
