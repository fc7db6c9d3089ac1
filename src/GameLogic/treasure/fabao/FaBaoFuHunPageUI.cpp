/*
 * Shows what the spirits of one treasure add up to and which of its places they fill. ShowUnit
 * works on a copy of the spirits: the two cards are filled from it first, and only then is it
 * padded with blank entries for the empty places, so blanks never reach the sums. From there on a
 * GID of 0 means an empty place. Its buttons send a request or open another window.
 */
#include "GameLogic/treasure/fabao/FaBaoFuHunPageUI.h"

#include "Engine/Ui/TapGuard.h"
#include "GameLogic/common/attributes/AttrHelper.h"
#include "GameLogic/net/Ask.h"
#include "GameLogic/role/CurrentRole.h"
#include "GameLogic/treasure/fabao/FaBaoConfigMgr.h"
#include "GameLogic/treasure/fabao/FaBaoData.h"
#include "GameLogic/treasure/fabao/FaBaoFuHunChooseUI.h"
#include "GameLogic/treasure/fabao/FabaoHunLingTipsUI.h"
#include "GameProto/net/FaBaoMessages.h"
#include "GameProto/rules/FaBaoSpirits.h"
#include "QorProtoBase/Find.h"

namespace TzGame {
namespace {

using net::CSFaBaoSpiritEntry;
using ResDef::ResAttrImpactData;
using SpiritList = std::vector<CSFaBaoSpiritEntry>;

// DataType and AddType of the sum are its key and stay fixed; only Value grows.
struct Bonus {
  std::string words;
  ResAttrImpactData sum;
};

// Bonuses of one kind are joined under the words of the first.
void AddBonus(std::vector<Bonus>& bonuses, const std::string& words, const ResAttrImpactData& impact) {
  // Both types must match, so gains of one attribute with different AddType stay on separate
  // lines. Values 30 and 20 of the same kind become one line with 50.
  const auto isSameKind = [&impact](const Bonus& bonus) {
    return bonus.sum.DataType == impact.DataType && bonus.sum.AddType == impact.AddType;
  };
  auto* known = FindIf(bonuses, isSameKind);
  if (known == nullptr) {
    bonuses.push_back({words, impact});
  } else {
    known->sum.Value += impact.Value;
  }
}

std::vector<AttrLine> BaseLines(const SpiritList& spirits) {
  std::vector<Bonus> bonuses;
  for (const CSFaBaoSpiritEntry& spirit : spirits) {
    // Taken at the spirit's present level; entries with DataType 0 are left out.
    for (const ResAttrImpactData& impact : ResDef::FaBaoSpirits::AttributesOf(spirit, spirit.Level)) {
      if (impact.DataType != 0) AddBonus(bonuses, AttrHelper::NameOf(impact.DataType), impact);
    }
  }
  std::vector<AttrLine> lines;
  for (const auto& [name, sum] : bonuses) {
    // One test is enough for the whole sum, since all that was added to it shares both types.
    const bool isPercent = AttrHelper::ShowsAsPercent(sum.DataType, sum.AddType);
    lines.push_back({name, AttrHelper::ValueText(sum.Value, isPercent)});
  }
  return lines;
}

// Those that count on every treasure.
std::vector<AttrLine> EchoLines(const SpiritList& spirits) {
  std::vector<Bonus> bonuses;
  for (const CSFaBaoSpiritEntry& spirit : spirits) {
    for (const int32_t attrId : spirit.EchoAttrList) {
      const auto* echo = Table<ResDef::FaBaoSpiritAttrConfig>().Get(attrId);
      if (echo == nullptr || echo->FaBaoType != 0) continue;
      // One echo can give several bonuses; those of different kinds get lines of their own under
      // the same words.
      for (const ResAttrImpactData& impact : echo->AttrList) {
        if (impact.DataType != 0) AddBonus(bonuses, echo->AttrDesc, impact);
      }
    }
  }
  std::vector<AttrLine> lines;
  // The number is already part of the words here, so the value of the line stays empty.
  for (const auto& [words, sum] : bonuses) lines.push_back({FaBaoHunLing::BonusText(words, sum)});
  return lines;
}

}  // namespace

void FaBaoAttrCard::Fill(const std::vector<AttrLine>& lines) {
  m_textNone.show(lines.empty());
  m_rows.fill(*this, m_tfRows, lines, [](EquipDesItem& row, const AttrLine& line) { row.Init(line.name, line.value); });
}

void FaBaoFuHunPageUI::ShowUnit(uint32_t faBaoType) {
  // Null for a treasure that is not active; the list then stays empty, both cards show that there
  // is nothing, and every place is empty.
  const net::CSFaBaoEntry* faBao = CurrentRole()->FaBaoData().GetFaBaoDataEntry(faBaoType);
  SpiritList spirits;
  if (faBao) spirits.assign(faBao->FaBaoSpiritList.begin(), faBao->FaBaoSpiritList.end());
  m_itemBase->Fill(BaseLines(spirits));
  m_itemGongMing->Fill(EchoLines(spirits));

  // The empty places come last.
  spirits.resize(
      std::max<size_t>(spirits.size(), FaBaoConfigMgr::Instance().GetFaBaoParamConfig().OneFaBaoMaxSpiritCnt));
  // With 2 spirits and a limit of 4 this makes four places, the last two blank. Should a treasure
  // hold more than the limit, the larger number wins and no spirit is cut off.
  m_places.fill(
      *this, m_hlayPlaces, spirits, [faBaoType](FaBaoFuHunCondiItem& place, const CSFaBaoSpiritEntry& spirit) {
        // The taps copy this number, as the list of spirits is local and gone once ShowUnit
        // returns.
        const uint32_t gid = spirit.GID;
        place.Fill(gid != 0 ? &spirit : nullptr);
        place.m_goNoActive.show(gid == 0);
        place.m_btnRemove.show(gid != 0);
        place.m_btnRemove.click([=] {
          Ask(net::CSFaBaoSpiritUnWearReq{static_cast<int32_t>(faBaoType), gid}, [] { TapGuard::LetBeSeen(); });
        });
        // A filled place opens the spirit's tips, an empty one the choice of a spirit for this
        // treasure.
        place.click([=] { gid != 0 ? FabaoHunLingTipsUI::Open(gid) : FaBaoFuHunChooseUI::Open(faBaoType); });
      });
}

}  // namespace TzGame
