/*
 * Compares two parameter trees field by field and stops at the first difference, whose text goes
 * into the caller's string. An overload of Fields lists the members of a record as a tuple of
 * references, and Comparer::Equal recurses through these tuples and through optionals, vectors and
 * arrays, down to plain values compared with ==. A member that is not in its Fields list is not
 * compared, so a new one has to be added there.
 */
#include "BattleCore/kernel/debug/QorObjectCompare.h"

#include <tuple>

#include "BattleCore/kernel/start/StartLevelParam.h"
#include "QorProtoBase/Format.h"

namespace BattleCore::QorObjectCompare {
namespace {

// The fields of each record, in the order in which they are compared.
auto Fields(const ZhaoShiBattleAttrData& r) { return std::tie(r.ZhaoShiID, r.AttrID, r.Value); }
// The cast sends the base part to the ActorAttrValues overload of Equal, which walks the
// attributes by id. Without it the tuple would hold the same ActorAttrData again and the recursion
// would not end. std::tie binds to lvalues only, so ZhaoShiAttrList has to return a reference.
auto Fields(const ActorAttrData& r) { return std::tie(static_cast<const ActorAttrValues&>(r), r.ZhaoShiAttrList()); }
auto Fields(const PlayerHorseData& r) { return std::tie(r.HorseID, r.FashionStar); }
auto Fields(const PlayerWingData& r) { return std::tie(r.WingID, r.FashionStar); }
auto Fields(const ShadowEntry& r) { return std::tie(r.SpiritID, r.SpiritLevel, r.StarLevel, r.m_attrData); }
auto Fields(const ShadowSkillEntry& r) { return std::tie(r.SkillID, r.SkillLevel); }
auto Fields(const ShadowPlayerData& r) { return std::tie(r.IsWear, r.CurShadowEntry, r.SkillList, r.FormatIdList); }
auto Fields(const PlayerSummonSkillElemData& r) { return std::tie(r.SkillType, r.Level); }
auto Fields(const PlayerSummonData& r) { return std::tie(r.StoveLevel, r.m_elemDatas); }
// Reaches into the nested entry and compares its id alone, so the entry type needs no Fields
// overload here.
auto Fields(const PlayerTianGongData& r) { return std::tie(r.CurTianGongEntry.TianGongID); }
auto Fields(const ZhaoShiEntry& r) { return std::tie(r.m_id, r.m_level, r.m_skillID); }
auto Fields(const BianShenBondEntry& r) { return std::tie(r.m_bondID, r.m_bondLv); }
auto Fields(const LongHunSkillEntry& r) { return std::tie(r.m_skillID, r.m_skillLevel); }
auto Fields(const CustomBossParam& r) { return std::tie(r.BossID, r.IsWeak, r.WeakRatio, r.BuffList); }
auto Fields(const HellMonsterExtAddParam& r) { return std::tie(r.HpAddRatio, r.CurHellLevelType); }
auto Fields(const WuXingBossParam& r) { return std::tie(r.BuffList, r.m_attrData); }
auto Fields(const GuardBlitzStartParam& r) { return std::tie(r.Difficult); }
auto Fields(const XianYuanInheritAttrData& r) { return std::tie(r.AttrID, r.AttrVal); }
auto Fields(const XianYuanStartParam& r) { return std::tie(r.XianYuanID, r.XianYuanRank, r.MonsterID, r.m_attrData); }

auto Fields(const PlayerSummonElemData& r) {
  return std::tie(r.SummonID, r.SummonLevel, r.AwakeType, r.AwakeLevel, r.AttrData, r.SummonSkillElemDatas);
}

auto Fields(const BianShenEntry& r) {
  return std::tie(r.m_bianShenType, r.m_leftBianShenCount, r.m_bianShenStarLv, r.m_isFighting, r.m_addBianShenCount,
                  r.m_maxTotalUseZhaoShiNum, r.m_allSkillIdList);
}

auto Fields(const PetCreateParam& r) {
  return std::tie(r.m_petID, r.m_quality, r.m_prefix, r.m_level, r.m_isVaried, r.m_fashionID, r.m_fashionStar,
                  r.m_attrData, r.m_normalSkillID, r.m_subSkillList, r.m_subLibSkillList);
}

auto Fields(const PlayerCreateParam& r) {
  // The order decides which of several differences is reported: a different roleId hides a
  // different HP.
  return std::tie(r.roleId, r.worldID, r.roleName, r.playerLv, r.bodyType, r.clothID, r.weaponID, r.equipSuitStar,
                  r.horse, r.wingData, r.ShadowData, r.summonData, r.TianGongData, r.m_baseAttrData, r.AutoReliveNum,
                  r.Shield, r.NoDeathCount, r.HP, r.MP, r.SelectSkillList, r.EquipBuffList, r.m_zhaoShiList,
                  r.m_petList, r.m_allZhaoShiList, r.m_fabaoList, r.m_allBianShenList, r.m_allLongHunSkillList,
                  r.m_bianshenBondList, r.m_curLongHunSkillIndex, r.m_curSummonUseIndex, r.m_curSummonUseTime,
                  r.m_curSummonFightTime, r.m_rage, r.m_rageDeclineTime, r.m_learnBianShenSkillIdList,
                  r.TotalUseZhaoShiNum, r.m_activeFiveElemSkillIdList);
}

auto Fields(const WorldBossParam& r) {
  return std::tie(r.m_currHP, r.m_maxHP, r.m_damage, r.m_curHPCount, r.m_maxHPCount, r.m_damageReduce, r.m_attrData);
}

auto Fields(const SkillEditorRunParam& r) {
  return std::tie(r.casterResID, r.weaponId, r.bodyType, r.clothesID, r.skillDispId, r.m_nextSkillId, r.needTarget);
}

auto Fields(const StartLevelParam& r) {
  return std::tie(r.LevelType, r.m_levelID, r.m_mapID, r.m_needRecordInputSet, r.m_progress, r.m_isAutoFinish,
                  r.m_playerCreateParam, r.m_worldBossParam, r.m_customBossParam, r.m_hellMonsterExtAddParam,
                  r.m_wuxingBossParam, r.m_guardBlitzParam, r.m_xianYuanStartParam, r.SkillEditorParam);
}

// An Equal that finds a difference leaves one message through Fail and returns false, and its
// callers return that false at once, so the first message is not overwritten.
class Comparer {
 public:
  explicit Comparer(std::string& error) : m_error(error) {}

  template <class T>
  bool Equal(const T& a, const T& b) {
    // Decided at compile time: a type with a Fields overload is unpacked, any other must have ==
    // and be printable by Format.
    if constexpr (requires { Fields(a); }) {
      // The index sequence is as long as the tuple: the two fields of ShadowSkillEntry give 0, 1.
      return EqualFields(Fields(a), Fields(b), std::make_index_sequence<std::tuple_size_v<decltype(Fields(a))>>());
    } else {
      return a == b || Fail(Format("value compare: {0}, {1}", a, b));
    }
  }

  template <class T>
  bool Equal(const std::optional<T>& a, const std::optional<T>& b) {
    if (a.has_value() != b.has_value()) return Fail("null compare");
    // Two empty optionals are equal, and the short circuit keeps them from being dereferenced.
    return !a || Equal(*a, *b);
  }

  template <class T>
  bool Equal(const std::vector<T>& a, const std::vector<T>& b) {
    // Checked first because EqualItems takes its bound from the first list alone. Lists of 2 and 3
    // items stop here with "list count compare: 2, 3".
    if (a.size() != b.size()) return Fail(Format("list count compare: {0}, {1}", a.size(), b.size()));
    return EqualItems(a, b);
  }

  template <class T, size_t Size>
  bool Equal(const std::array<T, Size>& a, const std::array<T, Size>& b) {
    // The size is part of the type, so there is no count to check.
    return EqualItems(a, b);
  }

  // Not a template, so it is preferred to the generic Equal for arguments of exactly this type.
  bool Equal(const ActorAttrValues& a, const ActorAttrValues& b) {
    // Goes through the ids from 0 to kActorAttrIdCount - 1, so the lowest differing id is the one
    // reported.
    for (int32_t id = 0; id < kActorAttrIdCount; ++id) {
      const auto type = static_cast<ActorAttrDataType>(id);
      if (!Equal(a.GetAttr(type), b.GetAttr(type))) return false;
    }
    return true;
  }

 private:
  template <class Tuple, size_t... Index>
  bool EqualFields(const Tuple& a, const Tuple& b, std::index_sequence<Index...>) {
    // The fold over && runs from left to right and stops at the first false, which is what keeps
    // the order given in Fields.
    return (Equal(std::get<Index>(a), std::get<Index>(b)) && ...);
  }

  template <class List>
  bool EqualItems(const List& a, const List& b) {
    for (size_t i = 0; i < a.size(); ++i) {
      if (!Equal(a[i], b[i])) return false;
    }
    return true;
  }

  // Returns false in every case, so that a check can report and leave in one return statement.
  bool Fail(std::string text) {
    m_error = std::move(text);
    return false;
  }

  // Belongs to the caller of Compare and must outlive this object.
  std::string& m_error;
};

}  // namespace

bool Compare(const StartLevelParam& param1, const StartLevelParam& param2, std::string& error) {
  // Clears what an earlier comparison left, so the string is empty after a true result.
  error.clear();
  return Comparer(error).Equal(param1, param2);
}

}  // namespace BattleCore::QorObjectCompare
