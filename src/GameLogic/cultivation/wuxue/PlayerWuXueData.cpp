/*
 * Holds the arts of one role in m_arts and answers which of them can be listed, learnt or raised.
 * UpdateWuXueData merges a server message into them and then adds unlearnt entries from the table,
 * so later queries see both kinds. The lists hold pointers into the deque, which stay valid
 * because it only grows at its end. The red-point checks join CanLearn and CheckCanLevelUp with
 * m_seenTypes, the types whose levels have been looked at.
 */
#include "GameLogic/cultivation/wuxue/PlayerWuXueData.h"

#include <algorithm>
#include <tuple>

#include "GameLogic/app/Tr.h"
#include "GameLogic/role/ActorAttrImpactMgr.h"
#include "GameLogic/role/ActorHelper.h"
#include "GameLogic/role/Cost.h"
#include "GameLogic/role/FuncOpenMgr.h"
#include "GameProto/ResDef/WuXueActiveType.h"
#include "GameProto/Table.h"
#include "GameProto/net/CSNotifyWuXueData.h"
#include "GameProto/texts/CommonTexts.h"
#include "GameProto/texts/CultivationTexts.h"
#include "QorProtoBase/Find.h"

namespace TzGame {

using ResDef::WuXueActiveType;
using ResDef::WuXueConfigType;

namespace {

// The top level needs its own test: there NeedRoleLevel is -1, so IsRoleTooLow is false and would
// let it through.
bool HasNextLevelOpen(const WuXueInfo& info) { return info.IsActive() && !info.IsMaxLevel() && !info.IsRoleTooLow(); }

// An art learnt by collecting is listed even with an empty bag. For the others a single cost item
// is enough, though learning may take more.
bool IsWorthListing(const WuXueInfo& unlearnt) {
  const ResDef::WuXueBaseConfig& base = unlearnt.Base();
  return base.ActiveType == WuXueActiveType::DianCangActive || ActorHelper::GetItemNum(base.ActiveCostItemID) > 0;
}

}  // namespace

void PlayerWuXueData::UpdateWuXueData(const net::CSNotifyWuXueData& data) {
  for (const net::CSWuXueEntry& entry : data.WuXueList) {
    // Learn serves for a first learning and for a new level alike, so an entry already held is
    // updated in place and no id appears twice.
    auto* known = FindIn(m_arts, &WuXueInfo::WuXueID, entry.WuXueID);
    if (known != nullptr) {
      known->Learn(entry.WuXueLevel);
      continue;
    }
    WuXueInfo& added = m_arts.emplace_back(entry.WuXueID);
    added.Learn(entry.WuXueLevel);
    SetCheckLevelUpRed(added.Type(), true);
    SetCheckLevelUpRed(WuXueConfigType::WuXueNone, true);
  }
  if (data.HaveInstallData) {
    // The slots in a message replace the old ones as a whole. Without this reset an art taken out
    // of its slot would keep it, since the list names only what is installed. This must follow the
    // loop above, because UpdatePos passes over an id that m_arts does not hold yet.
    for (const WuXueInfo& art : m_arts) UpdatePos(art.WuXueID(), net::WuXueInstallPos::WUXUE_INSTALL_POS_NONE);
    for (const auto& slot : data.WuXuePosData.WuXuePosList) {
      UpdatePos(slot.WuXueID, static_cast<net::WuXueInstallPos>(slot.Pos));
    }
  }
  // This runs last, so that arts the message has just brought are found and not added a second
  // time as unlearnt.
  for (const ResDef::WuXueBaseConfig& row : Table<ResDef::WuXueBaseConfig>()) {
    const bool isLearntAlone =
        row.ActiveType == WuXueActiveType::SuiPianActive || row.ActiveType == WuXueActiveType::DianCangActive;
    if (isLearntAlone && GetWuXueInfoByWuXueID(row.WuXueID) == nullptr) m_arts.emplace_back(row.WuXueID);
  }
}

void PlayerWuXueData::UpdatePos(uint32_t wuXueId, net::WuXueInstallPos pos) {
  auto* art = FindIn(m_arts, &WuXueInfo::WuXueID, wuXueId);
  if (art != nullptr) art->UpdatePos(pos);
}

const WuXueInfo* PlayerWuXueData::GetWuXueInfoByWuXueID(uint32_t wuXueId) const {
  return FindIn(m_arts, &WuXueInfo::WuXueID, wuXueId);
}

// The result is a copy, so learning the art later does not change it.
WuXueInfo PlayerWuXueData::InfoOrUnlearnt(uint32_t wuXueId) const {
  const WuXueInfo* art = GetWuXueInfoByWuXueID(wuXueId);
  return art ? *art : WuXueInfo(wuXueId);
}

const WuXueInfo* PlayerWuXueData::GetCurEquipZhaoShiWuXueInfo(net::WuXueInstallPos pos) const {
  auto* art = FindIn(m_arts, &WuXueInfo::InstallPos, pos);
  // Asking for WUXUE_INSTALL_POS_NONE would match the first art without a slot. The second test
  // turns that into null.
  return art != nullptr && art->IsInstalled() ? art : nullptr;
}

bool PlayerWuXueData::CheckIsActive(uint32_t wuXueId) const {
  const WuXueInfo* art = GetWuXueInfoByWuXueID(wuXueId);
  return art != nullptr && art->IsActive();
}

// The pointers follow the order of m_arts; callers that show a list sort it themselves.
PlayerWuXueData::List PlayerWuXueData::GetWuXueInfosByWuXueType(WuXueConfigType type, Unlearnt unlearnt) const {
  List list;
  for (const WuXueInfo& art : m_arts) {
    if (art.Type() != type) continue;
    if (art.IsActive() || (unlearnt == Unlearnt::Include && IsWorthListing(art))) list.push_back(&art);
  }
  return list;
}

ActorAttrImpactMgr PlayerWuXueData::GetAllGongFaAttrs() const {
  ActorAttrImpactMgr sum;
  for (const WuXueInfo* art : GetWuXueInfosByWuXueType(WuXueConfigType::GongFa, Unlearnt::Skip)) {
    sum.AddAttrImpact(art->LevelRow().ImpactData);
  }
  return sum;
}

std::string PlayerWuXueData::GetWuXueTapName(WuXueConfigType type) {
  switch (type) {
    case WuXueConfigType::ZhaoShi: return Tr(TextDefine::ID_LABEL_WUXUE_ZHAOSHI);
    case WuXueConfigType::JueXue: return Tr(TextDefine::ID_LABEL_WUXUE_JUEXUE);
    case WuXueConfigType::DianCang: return Tr(TextDefine::ID_LABEL_WUXUE_DIANCANG);
    default: return Tr(TextDefine::ID_LABEL_WUXUE_GONGFA);
  }
}

void PlayerWuXueData::SortWuXueList(List& list, WuXueConfigType type) const {
  // Tuples compare from left to right and false comes before true, hence the negations. An
  // affordable level of art 30 gives (false, true, false, 30) and a learnable art 10 gives (true,
  // false, true, 10), so 30 comes first despite its higher id. The id settles ties, which matters
  // because this sort is not stable.
  std::ranges::sort(list, {}, [&](const WuXueInfo* art) {
    const bool canLevelUp = type != WuXueConfigType::DianCang && CheckCanLevelUp(*art);
    // A move counts as in line once it is learnt, even at its top level; other arts need a further
    // level that the role may reach.
    const bool isNextInLine = art->IsMove() ? art->IsActive() : HasNextLevelOpen(*art);
    return std::tuple(!canLevelUp, !CanLearn(*art), !isNextInLine, art->WuXueID());
  });
}

void PlayerWuXueData::SortZhaoShiUseList(List& list) {
  std::ranges::sort(list, {}, [](const WuXueInfo* art) {
    return std::tuple(!art->IsInstalled(), art->Type() != WuXueConfigType::DianCang, art->WuXueID());
  });
}

bool PlayerWuXueData::CheckCanActive(const WuXueInfo& info) { return !info.IsActive() && info.NextCost().IsMet(); }

bool PlayerWuXueData::CheckDianCangCanActive(const WuXueInfo& info) const {
  // CheckIsActive looks in this same object, so the required arts must be learnt by this role. An
  // empty list counts as fulfilled, as all_of gives true for it.
  return !info.IsActive() && info.Type() == WuXueConfigType::DianCang &&
         std::ranges::all_of(info.CollectSkillList(), [this](uint32_t id) { return CheckIsActive(id); });
}

// HasNextLevelOpen has to be asked too, because NextCost still gives a cost at the top level and,
// for an unlearnt art, gives the cost of learning.
bool PlayerWuXueData::CheckCanLevelUp(const WuXueInfo& info) {
  return HasNextLevelOpen(info) && info.NextCost().IsMet();
}

// DianCang arts are judged by the arts they require, the rest by their cost item.
bool PlayerWuXueData::CanLearn(const WuXueInfo& info) const {
  return info.Type() == WuXueConfigType::DianCang ? CheckDianCangCanActive(info) : CheckCanActive(info);
}

// The set holds the types that no longer call, so a true state erases. An empty set therefore
// means that every type still calls, and nothing has to be filled in at the start.
void PlayerWuXueData::SetCheckLevelUpRed(WuXueConfigType type, bool state) {
  if (state) {
    m_seenTypes.erase(type);
  } else {
    m_seenTypes.insert(type);
  }
}

bool PlayerWuXueData::CheckCanOperateByWuXueType(WuXueConfigType type) const {
  // Having looked at a type silences only its affordable levels. An art that can be learnt keeps
  // calling until it is learnt or its cost can no longer be met.
  const bool levelsCall = type != WuXueConfigType::DianCang && GetCheckLevelUpRed(type);
  return std::ranges::any_of(GetWuXueInfosByWuXueType(type, Unlearnt::Include), [&](const WuXueInfo* art) {
    return CanLearn(*art) || (levelsCall && CheckCanLevelUp(*art));
  });
}

bool PlayerWuXueData::CheckAllCanOperate() const {
  const bool isDianCangOpen = FuncOpenMgr::Instance().CheckFuncOpen(ResDef::FuncType::FUNC_TYPE_DIANCANG);
  // The page has its own key, WuXueNone, so looking at a single type does not silence it, nor the
  // other way round.
  const bool levelsCall = GetCheckLevelUpRed(WuXueConfigType::WuXueNone);
  return std::ranges::any_of(m_arts, [&](const WuXueInfo& art) {
    // While the DianCang function is closed its arts are passed over, or the red point would lead
    // to something the player cannot open.
    if (art.Type() == WuXueConfigType::DianCang && !isDianCangOpen) return false;
    return CanLearn(art) || (levelsCall && CheckCanLevelUp(art));
  });
}

}  // namespace TzGame
