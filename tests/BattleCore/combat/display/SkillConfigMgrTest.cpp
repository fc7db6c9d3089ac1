/*
 * Checks the lookups on top of the configuration tables: rows chosen by stack or by two keys, the
 * duration derived from a skill's animations, and the loading of skill displays. The tests fill
 * the tables first and then query the shared managers.
 */
#include "BattleCore/combat/display/SkillConfigMgr.h"

#include "BattleCore/combat/SkillFixture.h"
#include "BattleCore/combat/display/SkillDispConfigMgr.h"

namespace BattleCore {
namespace {

class SkillConfigs : public SkillFixture {};

TEST_F(SkillConfigs, ASubSkillTakesTheRowOfTheHighestStackReachedAndRowsMustRise) {
  // The second row for stack 3 does not rise, so it is reported and dropped, and 30 stays in
  // force. Stack 0 lies below the first row and still gets it, 4 falls back to 3, and 7 to 5.
  driver.tables.PutJson<SubSkillAttrConfig>(R"([
    {"SkillID": 1, "StackNum": 1, "AddCount": 10}, {"SkillID": 2, "StackNum": 9}, {"SkillID": 1, "StackNum": 3, "AddCount": 30},
    {"SkillID": 1, "StackNum": 3, "AddCount": 31}, {"SkillID": 1, "StackNum": 5, "AddCount": 50}])");
  const SkillConfigMgr& configs = SkillConfigMgr::Instance();
  EXPECT_TRUE(Logged("重复SubSkillId[1] 叠加次数[3]"));

  for (const auto& [stack, addCount] : {std::pair(0, 10), {3, 30}, {4, 30}, {7, 50}}) {
    EXPECT_EQ(configs.GetSubSkillAttrConfig(1, stack)->AddCount, addCount) << stack;
  }
  EXPECT_EQ(configs.GetSubSkillAttrConfig(3, 1), nullptr);
}

TEST_F(SkillConfigs, RowsWithTwoKeysAreFoundByBothInTheirOrder) {
  driver.tables.PutJson<RandomSkillConfig>(R"([
    {"ChapterID": 1, "Difficult": 2}, {"ChapterID": 2, "Difficult": 1}, {"ChapterID": 1, "Difficult": 2}])");
  driver.tables.PutJson<WuXueLevelUpConfig>(R"([{"ID": 1, "Level": 2}])");
  SkillConfigMgr& configs = SkillConfigMgr::Instance();

  // Rows that agree in both keys are all kept, unlike the sub skill rows above.
  EXPECT_EQ(configs.GetRandomSkillCfgList(1, 2).size(), 2u);
  EXPECT_TRUE(configs.GetRandomSkillCfgList(2, 2).empty());
  EXPECT_NE(configs.GetWuXueLevelUpCfg(1, 2), nullptr);
  EXPECT_EQ(configs.GetWuXueLevelUpCfg(2, 1), nullptr);
}

TEST_F(SkillConfigs, TheBaseDurationIsThatOfTheMainAnimation) {
  const std::string prepare = R"({"m_prepareAnim": true, "m_animatorTime": {"m_durTime": 2}})";
  // A lone animation counts even if it is a prepare one. Among several, the first that is not a
  // prepare one decides, so 3 wins over the empty one after it, and two prepare ones give 0.
  const std::pair<std::string, FP> cases[] = {{prepare, 2},
                                              {prepare + R"(, {"m_animatorTime": {"m_durTime": 3}}, {})", 3},
                                              {prepare + "," + prepare, 0},
                                              {"", 0}};
  for (uint32_t i = 0; i < std::size(cases); ++i)
    ActiveSkill(i + 1, R"("m_allElemAnimation": [)" + cases[i].first + "]");
  Battle();

  for (uint32_t i = 0; i < std::size(cases); ++i) {
    EXPECT_EQ(SkillConfigMgr::Instance().GetSkillBaseDurTime(i + 1), cases[i].second) << cases[i].first;
  }
  EXPECT_EQ(SkillConfigMgr::Instance().GetSkillBaseDurTime(99), 0);
  EXPECT_TRUE(Logged("get config BattleCore.SkillBaseConfg fail id 99!"));
}

TEST_F(SkillConfigs, ADisplayIsAskedForUntilItComesAndKeptFromThenOn) {
  SkillDispConfigMgr& displays = SkillDispConfigMgr::Instance();
  EXPECT_EQ(displays.GetSkillDispData(7), nullptr);
  driver.PutSkillDisp(7, "{}");
  const SkillDispData* loaded = displays.GetSkillDispData(7);
  EXPECT_NE(loaded, nullptr);
  // Data that cannot be parsed shows that the second request does not load again. The failed
  // request at the start, in contrast, must not be remembered.
  driver.PutSkillDisp(7, "broken");
  EXPECT_EQ(displays.GetSkillDispData(7), loaded);
}

}  // namespace
}  // namespace BattleCore
