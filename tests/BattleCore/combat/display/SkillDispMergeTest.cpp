/*
 * Checks how sub-skills are merged into a main skill's display data. The main skill is parsed and
 * cloned first, because the merge writes into its target; the clone drops certain fields, and the
 * first test pins down which ones. Later tests merge one or more sub-skills into the same copy,
 * one after the other, so the results show both what a merge does and how merges add up. Damage
 * ratios, lists of directions, effect places and shot numbers are the state that carries over from
 * one merge to the next.
 */
#include "BattleCore/combat/display/SkillDispMerge.h"

#include <gmock/gmock.h>

#include "BattleCore/combat/display/SkillDispData.h"
#include "BattleCore/combat/display/SkillDispLoader.h"
#include "GameProto/BattleCore/SubSkillAttrConfig.h"
#include "Support/QorFixLib/Numbers.h"

namespace BattleCore {
namespace {

using testing::ElementsAre;

// The main skill passes through the clone here as well, so the tests below merge into data that
// has already lost what a copy loses. The two empty strings ask for no other looks.
SkillDispData CopyOfMainSkill(std::string_view json) {
  return SkillDispMerge::CloneSkillDisp(ParseSkillDispData(json, "main"), "", "");
}

// A sub-skill that halves the damage and quarters the five-element damage.
void MergeSubSkill(SkillDispData& main, std::string_view json, int32_t addCount = 1) {
  // The row supplies the strength of the change. The ratios are powers of two, so repeated
  // products stay exact in fixed point and can be compared with EXPECT_EQ.
  SubSkillAttrConfig row;
  row.AddCount = addCount;
  row.DamageRatio = 0.5_fp;
  row.FiveEleDamageRatio = 0.25_fp;
  SkillDispMerge::MergeDispData(main, row, ParseSkillDispData(json, "sub"));
}

// Each value in the text differs from its default, so a field that shows the default afterwards
// was lost, and one that shows the text's value was copied. A field that is newly copied, or newly
// dropped, changes the result of this test.
TEST(SkillDispMerge, TheCopyLosesExactlyWhatTheServersCopyLoses) {
  const SkillDispData copy = CopyOfMainSkill(R"({
    "m_allElemAnimation": [{"m_prepareAnim": true, "m_needAimToTargetDir": false, "m_animatorTime": {"m_durTime": 2}}],
    "m_allElemBullet": [{
      "m_bulletData": {"m_bulletType": "RayBullet", "m_bulletEffect2": {"m_templatePath": "b"}, "m_shootRange": 9,
                       "m_fireGroup": {"m_fixedDir": [0, 1], "m_fixDirDamageRatio": [3], "m_fixDirParallelBulletNum": [2]}},
      "m_impactData": {"m_damageIndex": 2, "m_impcatMinInteravl": 5, "m_shootId": 4}}],
    "m_allElemShootPoint": [{"m_disableImpact": true, "m_shareFireInterval": 1}],
    "m_allElemLightChain": [{"m_chainData": {"m_position": {"m_moveType": "FollowActor"}}}],
    "m_allRuleEvent": [{"m_selfTriggerEvent": {"m_delayStartTime": 1, "m_coolTime": 2, "m_intervalTime": 3}}],
    "m_allElemTranslate": [{"m_transParam": {"m_maxDis": 3}}],
    "m_allElemRotate": [{}]})");

  const SkillElemAnimation& animation = copy.m_allElemAnimation.at(0);
  // Both flags are lost, in opposite directions: m_prepareAnim falls back to false and
  // m_needAimToTargetDir to true.
  EXPECT_TRUE(animation.m_isMasterElement && animation.m_needAimToTargetDir && !animation.m_prepareAnim);
  EXPECT_EQ(animation.m_animatorTime.m_durTime, 2);

  const SkillElemBullet& bullet = copy.m_allElemBullet.at(0);
  EXPECT_EQ(bullet.m_bulletData.m_bulletType, SkillBulletType::FlyBullet);
  EXPECT_EQ(bullet.m_bulletData.m_bulletEffect2.m_templatePath, "");
  EXPECT_EQ(bullet.m_bulletData.m_shootRange, 9);
  // The lists are filled up to the number of directions. With two directions, the ratios [3]
  // become [3, 1] and the bullet counts [2] become [2, 0], so an added ratio is neutral.
  EXPECT_THAT(bullet.m_bulletData.m_fireGroup.m_fixDirDamageRatio, ElementsAre(3, 1));
  EXPECT_THAT(bullet.m_bulletData.m_fireGroup.m_fixDirParallelBulletNum, ElementsAre(2, 0));
  EXPECT_EQ(bullet.m_impactData.m_damageIndex, 0);
  EXPECT_EQ(bullet.m_impactData.m_impcatMinInteravl, FP::EN1);
  // The shot number has to survive, since other elements refer to a shot by it.
  EXPECT_EQ(bullet.m_impactData.m_shootId, 4);

  EXPECT_FALSE(copy.m_allElemShootPoint.at(0).m_disableImpact);
  EXPECT_EQ(copy.m_allElemShootPoint.at(0).m_shareFireInterval, 0);
  EXPECT_EQ(copy.m_allElemLightChain.at(0).m_chainData.m_position.m_moveType, SkillLightChainPosMoveType::WorldStatic);
  const SkillRuleEventSelfTrigger& rule = copy.m_allRuleEvent.at(0).m_selfTriggerEvent;
  // Of the three times only the interval is copied; the delay and the cooldown return to 0.
  EXPECT_THAT((std::array{rule.m_delayStartTime, rule.m_coolTime, rule.m_intervalTime}), ElementsAre(0, 0, 3));
  EXPECT_EQ(copy.m_allElemTranslate.at(0).m_transParam.m_maxDis, 0);
  // Elements that turn the caster are not copied at all, not even an empty one.
  EXPECT_TRUE(copy.m_allElemRotate.empty());
}

// The bullet look goes to the first bullet alone, while the hit look is also found on the second
// effect, so the two replacements must not share one rule.
TEST(SkillDispMerge, LooksReplaceTheFirstBulletsAndEveryEffects) {
  const SkillDispData original =
      ParseSkillDispData(R"({"m_allElemBullet": [{}, {}], "m_allElemEffect": [{}, {}]})", "");
  const SkillDispData copy = SkillDispMerge::CloneSkillDisp(original, "bullet", "hit");

  EXPECT_EQ(copy.m_allElemBullet.at(0).m_bulletData.m_bulletEffect.m_templatePath, "bullet");
  EXPECT_EQ(copy.m_allElemBullet.at(1).m_bulletData.m_bulletEffect.m_templatePath, "");
  EXPECT_EQ(copy.m_allElemEffect.at(1).m_effectInfo.m_templatePath, "hit");
}

TEST(SkillDispMerge, ModifiersChangeOnlyTheMainSkillsOwnBulletsAndTheirRatiosMultiply) {
  SkillDispData main = CopyOfMainSkill(R"({"m_allElemBullet": [{
    "m_triggleStart": {"m_eventType": "TimeEvent", "m_eventTime": 1}, "m_bulletData": {"m_seqTimeBulletInterval": 0.5}}]})");
  // The sub-skill's first bullet names index 0, which the main skill already has, and is not
  // appended. The second one is new and becomes the second element of the main list.
  MergeSubSkill(main, R"({"m_allElemBullet": [{"m_elemIndex": 0}, {"m_impactData": {"m_shootId": 7}}],
                          "m_allSubElemBullet": [{"m_changeType": "HitThrough"}]})");
  MergeSubSkill(main, R"({"m_allSubElemBullet": [{"m_changeType": "AddBulletHitScene"},
                                                 {"m_changeType": "AddSeqBulletCount"}]})",
                2);

  // One own bullet and one added bullet; the size must be certain before the list is indexed.
  ASSERT_EQ(main.m_allElemBullet.size(), 2u);
  const SkillElemBullet& own = main.m_allElemBullet[0];
  EXPECT_EQ(own.m_bulletData.m_hitActorType, SkillBulletHitActorType::HitThrough);
  EXPECT_EQ(own.m_bulletData.m_sceneReflectCount, 2);
  EXPECT_EQ(own.m_bulletData.m_seqTimeBulletNum, 2);
  EXPECT_EQ(own.m_triggleStop.m_eventType, SkillTriggleEvent::TimeEvent);
  // The stop has to leave time for the sequence: it starts at 1, two more volleys at 0.5 each end
  // at 2, and 0.05 remains as a margin.
  EXPECT_THAT(own.m_triggleStop.m_eventTime, IsNear(2.05_fp));
  // Three modifiers hit this bullet across two merges, and each multiplies: 0.5 * 0.5 * 0.5 = 1/8,
  // and 0.25 * 0.25 * 0.25 = 1/64 for the five-element damage.
  EXPECT_EQ(own.m_impactData.m_damageRatio, FP::One / 8);
  EXPECT_EQ(own.m_impactData.m_fiveEleDamageRatio, FP::One / 64);

  const SkillElemBullet& added = main.m_allElemBullet[1];
  EXPECT_EQ(added.m_impactData.m_shootId, 7);
  // The bullet came in with the first merge and was already in the list during the second, yet
  // neither modifier of that second merge scaled it.
  EXPECT_EQ(added.m_impactData.m_damageRatio, 1);
}

// The first merge adds the backward direction with one bullet, the second finds it and adds two
// more, which makes 1 + 2 = 3. Its ratios shrink with both merges, to 0.5 * 0.5 and 0.25 * 0.25,
// while the forward direction keeps a ratio of 1.
TEST(SkillDispMerge, ADirectionIsListedOnceAndGrowsWithEverySubSkill) {
  SkillDispData main = CopyOfMainSkill(R"({"m_allElemBullet": [{}]})");
  const char* backward = R"({"m_allSubElemBullet": [{"m_addBulletDir": {"m_bulletDir": "DirBackward"}}]})";
  MergeSubSkill(main, backward);
  MergeSubSkill(main, backward, 2);

  const SkillBulletGroup& group = main.m_allElemBullet.at(0).m_bulletData.m_fireGroup;
  // The bullet did not ask for fixed directions; the merge has to switch the group type, and
  // forward is listed first so that the original shot remains.
  EXPECT_EQ(group.m_groupType, SkillBulletFireGroupType::DirFixed);
  EXPECT_THAT(group.m_fixedDir, ElementsAre(SkillFixedBulletDir::DirForward, SkillFixedBulletDir::DirBackward));
  EXPECT_THAT(group.m_fixDirParallelBulletNum, ElementsAre(1, 3));
  EXPECT_THAT(group.m_fixDirDamageRatio, ElementsAre(1, 0.25_fp));
  EXPECT_THAT(group.m_fixDirFiveEleDamageRatio, ElementsAre(1, 0.0625_fp));
}

// A bullet has four places for effects. The main skill fills the first with "a", then "b", "c" and
// "d" take the free ones, and "e" finds none left and is dropped.
TEST(SkillDispMerge, EffectsTakeTheFreePlacesAndNeverReplaceOne) {
  SkillDispData main =
      CopyOfMainSkill(R"({"m_allElemBullet": [{"m_bulletData": {"m_bulletEffect": {"m_templatePath": "a"}}}]})");
  for (const std::string path : {"b", "c", "d", "e"}) {
    // The raw string ends right after the opening quote of the path, so the piece behind the path
    // must begin with the closing quote.
    MergeSubSkill(main, R"({"m_allSubElemBullet": [{"m_changeType": "AddBulletEffect",
                                                    "m_addBulletEffect": {"m_templatePath": ")" +
                            path + "\"}}]}");
  }
  const SkillBulletData& data = main.m_allElemBullet.at(0).m_bulletData;
  EXPECT_EQ(data.m_bulletEffect.m_templatePath + data.m_bulletEffect2.m_templatePath +
                data.m_bulletEffect3.m_templatePath + data.m_bulletEffect4.m_templatePath,
            "abcd");
}

// A bounce is a bullet element of its own, set off by the hit of the shot it starts from. It gets
// a fresh shot number, so elements that wait for the original number would miss it unless they are
// copied for the new one.
TEST(SkillDispMerge, ABounceIsANewShotThatInheritsTheOnHitElements) {
  SkillDispData main = CopyOfMainSkill(R"({
    "m_allElemBullet": [{"m_impactData": {"m_shootId": 3}, "m_bulletData": {"m_flyBack": true}}],
    "m_allElemBuff": [{"m_triggerType": 1, "m_triggleRepeat": {"m_eventType": "ShootEvent", "m_shootId": 3}},
                      {"m_triggerType": 1, "m_triggleRepeat": {"m_eventType": "ShootEvent", "m_shootId": 4}},
                      {"m_triggerType": 1, "m_triggleRepeat": {"m_eventType": "HitSceneEvent", "m_shootId": 3}}]})");
  const char* bounce = R"({"m_allSubElemBullet": [{"m_changeType": "AddReflectTargetCount",
                                                   "m_addBulletReflectTarget": {"m_reflectDistance": 6}}]})";
  MergeSubSkill(main, bounce, 2);
  MergeSubSkill(main, bounce);

  ASSERT_EQ(main.m_allElemBullet.size(), 3u);
  const SkillElemBullet& first = main.m_allElemBullet[1];
  EXPECT_EQ(first.m_triggleRepeat.m_shootId, 3);
  // New shots are numbered from 101, and the next merge has to go on with 102, or the two bounces
  // could not be told apart.
  EXPECT_EQ(first.m_impactData.m_shootId, 101);
  EXPECT_EQ(first.m_bulletData.m_reflectEnemyCount, 2);
  EXPECT_EQ(first.m_bulletData.m_position.m_distanceEnemy, 6);
  EXPECT_FALSE(first.m_bulletData.m_flyBack);
  // The second bounce also starts from shot 3, the main skill's own, and not from the first
  // bounce.
  EXPECT_EQ(main.m_allElemBullet[2].m_triggleRepeat.m_shootId, 3);
  EXPECT_EQ(main.m_allElemBullet[2].m_impactData.m_shootId, 102);

  std::vector<int32_t> buffShots;
  for (const SkillElemBuff& buff : main.m_allElemBuff) buffShots.push_back(buff.m_triggleRepeat.m_shootId);
  // Only the first buff waits for a hit of shot 3, so it alone is copied, once for each bounce.
  // The buff for shot 4 and the one for HitSceneEvent get no copies, which leaves three originals
  // and two new entries at the end.
  EXPECT_THAT(buffShots, ElementsAre(3, 4, 3, 101, 102));
}

}  // namespace
}  // namespace BattleCore
