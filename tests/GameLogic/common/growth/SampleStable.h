// A growth system made of the shared pieces alone, without a server: its requests are noted and granted at once.
#pragma once

#include "GameLogic/common/growth/GrowthWindow.h"
#include "GameLogic/common/growth/UnitBreakPage.h"
#include "GameLogic/common/growth/UnitLevelPage.h"
#include "GameLogic/common/growth/UnitSkillPage.h"
#include "GameLogic/common/growth/UnitSkillUI.h"
#include "GameLogic/events/IHorseLogic.h"
#include "GameLogic/ui/UISys.h"
#include "GameProto/texts/CommonTexts.h"
#include "QorProtoBase/Format.h"

namespace TzGame::SampleStable {

// Pills pay for levels and for the rising skill, iron for the ordinary break and for learning a
// skill, brocade for activation and as the special material of a break.
inline constexpr uint32_t kPill = 2003;
inline constexpr uint32_t kIron = 2004;
inline constexpr uint32_t kBrocade = 2005;
inline constexpr uint32_t kTopLevel = 30;

// The unit is what the shared pieces work with; the rest dresses it up. A skill level of 2 leaves
// one step before the top at 3.
struct Beast {
  const char* name;
  const char* icon;
  int quality;
  uint32_t modelId;
  GrowthUnit unit;
  uint32_t skillLevel = 2;
};

// Stands in for what a server would keep. Grants change it in place, and Open sets it back.
inline std::vector<Beast> g_beasts;
inline std::vector<std::string> g_requests;

// Ids start at 1 and follow the order of the list. An id of 0 or one past the end throws, as at
// checks the index.
inline Beast& BeastOf(uint32_t id) { return g_beasts.at(id - 1); }

// The grant runs before the event, so that whoever listens reads the changed beasts. Without a
// grant the request is still noted and the event still raised.
inline Delegate<void()> Request(const std::string& name, const Delegate<void()>& grant = {}) {
  return [name, grant] {
    g_requests.push_back(name);
    grant();
    IHorseLogic::OnHorseDataChange();
  };
}

inline std::vector<AttrStep> Attributes(uint32_t level, bool showsNext) {
  const auto at = [](float steps) {
    // The third of the four slots is left empty on purpose of showing that gaps are skipped. At
    // level 18 the first value is 864 and one step more gives 912, a gain of 48.
    return std::array<ResDef::ResAttrImpactData, 4>{{{2, 1, 48 * steps}, {1, 1, 690 * steps}, {}, {3, 1, steps / 500}}};
  };
  const auto steps = static_cast<float>(level);
  return showsNext ? AttrSteps(at(steps), at(steps + 1)) : AttrSteps(at(steps));
}

class LevelPage : public UnitLevelPage {
  void ShowUnit(uint32_t id) override {
    const GrowthUnit& unit = BeastOf(id).unit;
    // There is one fighting place for all beasts, so the count of fighters decides whether this
    // unit may still take it.
    const auto fighting = std::ranges::count_if(g_beasts, [](const Beast& beast) { return beast.unit.isFighting; });
    // The callbacks hold the id and look the beast up when called, so they do not depend on a
    // reference into a list that Open assigns anew.
    Fill({.unit = unit,
          .attributes = Attributes(unit.level, unit.isActive && unit.hasNextLevel),
          .source = "可于秘境与门派商店中获得",
          .freeFightPlaces = 1 - static_cast<int>(fighting),
          .noPlaceTip = TextDefine::ID_LABEL_COMM_NONE,
          .activate = Request("activate", [id] { BeastOf(id).unit.isActive = true; }),
          .levelUp = Request("level", [id] { ++BeastOf(id).unit.level; }),
          .fight = Request("fight", [id] { BeastOf(id).unit.isFighting = true; }),
          .rest = Request("rest", [id] { BeastOf(id).unit.isFighting = false; })});
  }
};

class BreakPage : public UnitBreakPage {
  void ShowUnit(uint32_t id) override {
    // A break wants level 20, and either 2 brocade or 8 iron. The page reports which material it
    // chose, and the request is made and called in one go. It has no grant, so the unit stays as
    // it is.
    Fill({.step = {BeastOf(id).unit, 20, true, Cost::Item(kBrocade, 2), Cost::Item(kIron, 8)},
          .starName = "三阶",
          .nextStarName = "四阶",
          .attributes = Attributes(9, true),
          .gift = "天赋「踏云」：受击时有一成机会闪避",
          .raiseStar = [](uint32_t materialId) { Request(Format("break {0}", materialId))(); }});
  }
};

// Built afresh from the current level at each call. At level 2 the effect reads 8% and the next
// one 12%; at level 3 there is no next effect, which marks the top.
inline UnitSkill RisingSkill(uint32_t id) {
  const uint32_t level = BeastOf(id).skillLevel;
  const auto effect = [](uint32_t at) { return Format("踏风而行，移动速度提升{0}%，并震退近身之敌", at * 4); };
  UnitSkill skill{
      .name = "踏风", .icon = "sk_speed", .level = level, .effect = effect(level), .cost = Cost::Item(kPill, 5)};
  if (level < 3) skill.nextEffect = effect(level + 1);
  return skill;
}

class SkillPage : public UnitSkillPage {
  void ShowUnit(uint32_t id) override {
    const auto offerLevelUp = [id] {
      // The dialog gets a function instead of a finished skill, together with the event to follow,
      // so it can read the skill again after each raise.
      UnitSkillUI::OfferLevelUp({[id] { return RisingSkill(id); }, IHorseLogic::OnHorseDataChange,
                                 Request("skill", [id] { ++BeastOf(id).skillLevel; }), Request("take off")});
    };
    const auto showDetail = [id] { UnitSkillUI::ShowDetail(RisingSkill(id)); };
    // Four rows for four states: a skill that can be raised, one that can be learnt for 3 iron,
    // one barred by an obstacle, and one at level 5 without a next effect.
    Fill({{.skill = RisingSkill(id), .levelUp = offerLevelUp, .tap = showDetail},
          {.skill =
               {.name = "回春", .icon = "sk_heal", .effect = "每过十息，回复少量生命", .cost = Cost::Item(kIron, 3)},
           .activate = Request("learn")},
          {.skill = {.name = "雷蹄", .icon = "sk_thunder", .effect = "落蹄之处引下天雷", .obstacle = "突破至五阶解锁"}},
          {.skill = {.name = "金身", .icon = "sk_shield", .level = 5, .effect = "开战时获得护盾"}, .levelUp = [] {}}});
  }
};

class Window : public GrowthWindow {
  void OnCreate() override {
    SetTitle("灵兽");
    ShowCurrencies();
    Pages().BindChildPage<LevelPage>(0, "培养", "mount_horse");
    Pages().BindChildPage<BreakPage>(1, "突破", "it_fire");
    Pages().BindChildPage<SkillPage>(2, "技能", "icon_book_red");
    // The pages are bound first, so that the first tab has a page to show.
    ShowTabs(0);
    Follow(IHorseLogic::OnHorseDataChange);
  }

  std::vector<UnitLook> ListUnits() override {
    std::vector<GrowthUnit> units;
    for (const Beast& beast : g_beasts) units.push_back(beast.unit);
    std::vector<UnitLook> looks;
    // The listing may leave units out or reorder them, so the icon and quality are found by the
    // unit's id and not by its position.
    for (const GrowthUnit& unit : ListedUnits(units)) {
      UnitLook& look = looks.emplace_back(LookOfUnit(unit, kPill, unit.CanActivate() || unit.CanLevelUp()));
      look.icon = BeastOf(unit.id).icon;
      look.quality = static_cast<ResDef::ColorQuality>(BeastOf(unit.id).quality);
    }
    return looks;
  }

  void ShowUnit(uint32_t id) override {
    Model().ShowModel(BeastOf(id).modelId);
    ShowName(BeastOf(id).name, "三阶");
    // Follows the level, so a granted level shows at once: 36828 at level 27.
    ShowFight(1364 * BeastOf(id).unit.level);
  }
};

// The first fights, the third is at its top level, the fourth wants a role of level 999, and the last four are not
// active; the very last is not listed until its brocade is held.
inline Window& Open() {
  // At the top level there is no next level and the cost stays empty; below it a step costs 20
  // pills and 500 gold.
  const auto owned = [](uint32_t id, uint32_t level, uint32_t needRoleLevel = 0) {
    const Cost step{kPill, 20, ResDef::CurrencyType::CURRENCY_GOLD, 500};
    return GrowthUnit{id, level, true, id == 1, level < kTopLevel, level < kTopLevel ? step : Cost{}, needRoleLevel};
  };
  // The activation costs as many brocade as the id says, 5 to 8, so each further brocade makes one
  // more beast ready.
  const auto locked = [](uint32_t id, uint32_t listedFrom = 0) {
    return GrowthUnit{
        .id = id, .hasNextLevel = true, .cost = Cost::Item(kBrocade, id), .listedFromRoleLevel = listedFrom};
  };
  g_requests.clear();
  // Set before the window is shown, since its pages and its strip read the beasts from here.
  g_beasts = {{"踏云灵鹿", "mount_deer", 5, 201, owned(1, 27)},     {"啸风虎", "pet_tiger", 4, 202, owned(2, 18)},
              {"青丘灵狐", "pet_fox", 4, 231, owned(3, kTopLevel)}, {"赤羽凤", "pet_phoenix", 6, 232, owned(4, 5, 999)},
              {"沧海幼龙", "pet_dragon", 6, 233, locked(5)},        {"玄甲龟", "pet_turtle", 3, 231, locked(6)},
              {"捣药玉兔", "pet_rabbit", 3, 231, locked(7)},        {"云间鹤", "mount_crane", 4, 232, locked(8, 999)}};
  return *UISys::Mgr().ShowWindow<Window>();
}

}  // namespace TzGame::SampleStable
