/*
 * Turns a spirit's state and its table rows into the data that the shared level and star pages
 * display, together with the requests behind their buttons. Both pages look up the row of the
 * current level or star and the row after it, and StepsOf pairs the two into attribute lines. The
 * star page also describes the skill that comes with the star. Spirits() needs a current role, so
 * the pages can only be filled while there is one.
 */
#include "GameLogic/companion/spirit/SpiritPages.h"

#include "GameLogic/app/Tr.h"
#include "GameLogic/companion/spirit/SpiritConfigMgr.h"
#include "GameLogic/companion/spirit/SpiritData.h"
#include "GameLogic/net/Ask.h"
#include "GameLogic/role/CurrentRole.h"
#include "GameLogic/ui/Tip.h"
#include "GameProto/ResDef/SpiritRows.h"
#include "GameProto/Table.h"
#include "GameProto/net/SpiritMessages.h"
#include "GameProto/texts/CommonTexts.h"
#include "GameProto/texts/CompanionTexts.h"
#include "QorProtoBase/Format.h"

namespace TzGame {
namespace {

using ResDef::SpiritBaseConfig;
using ResDef::SpiritLevelConfig;
using ResDef::SpiritUpStarLvConfig;

const SpiritData& Spirits() { return CurrentRole()->SpiritData(); }

// What the spirit itself has, then what it gives the role. Next values lead on from those of an active one alone.
template <class Row>
std::vector<AttrStep> StepsOf(const GrowthUnit& unit, TextId ownPrefix, const Row* now, const Row* next) {
  if (now == nullptr) return {};
  if (!unit.isActive) next = nullptr;
  // Takes a pointer to member because the same pairing runs over two lists of a row, AttrList and
  // RoleAttrList. With no next row, each line gets an empty list of next values.
  const auto stepsOf = [now, next](auto Row::* list, TextId prefix) {
    return next ? AttrSteps(now->*list, next->*list, Tr(prefix)) : AttrSteps(now->*list, {}, Tr(prefix));
  };
  std::vector<AttrStep> steps = stepsOf(&Row::AttrList, ownPrefix);
  std::ranges::move(stepsOf(&Row::RoleAttrList, TextDefine::ID_LABEL_SPIRIT_ROLE), std::back_inserter(steps));
  return steps;
}

// A gift is described by a label and a value, with a bar between them.
std::string ValueOfGift(const std::string& description) {
  // For "Damage|10%" begin is 7 and the rest, "10%", is returned; a second bar would end the value
  // earlier. Without a bar, find gives npos, which wraps to 0 when 1 is added, so the whole text
  // is returned.
  const size_t begin = description.find('|') + 1;
  return description.substr(begin, description.find('|', begin) - begin);
}

// Drops the bars from the current description and appends only the value of the next one:
// "Damage|10%" followed by "Damage|12%" reads "Damage10% → 12%". At the top star there is no next
// row and the arrow is left out. A star whose skill has no row gives an empty text.
std::string GiftOf(const SpiritUpStarLvConfig& now, const SpiritUpStarLvConfig* next) {
  const auto* gift = SpiritConfigMgr::GetSpiritSkillLvUpConfig(now.SkillID);
  if (gift == nullptr) return {};
  std::string effect = gift->SKillDesc;
  std::erase(effect, '|');
  const auto* nextGift = next ? SpiritConfigMgr::GetSpiritSkillLvUpConfig(next->SkillID) : nullptr;
  const std::string rise = nextGift ? " → " + ValueOfGift(nextGift->SKillDesc) : "";
  return Tr(TextDefine::ID_LABEL_HOME_CHAT_LINE, gift->SKillName, effect + rise);
}

}  // namespace

void SpiritBasePageUI::ShowUnit(uint32_t spiritId) {
  const auto* spirit = Table<SpiritBaseConfig>().Get(spiritId);
  const GrowthUnit unit = Spirits().GetSpiritInfo(spiritId);
  const auto id = static_cast<int32_t>(spiritId);
  // The callbacks hold their own copy of the id, so they keep acting on the spirit this fill was
  // for. Only activation reports its success with a tip.
  Fill({.unit = unit,
        .attributes =
            StepsOf(unit, TextDefine::ID_LABEL_SPIRIT_NAME, Table<SpiritLevelConfig>().Get(spiritId, unit.level),
                    Table<SpiritLevelConfig>().Find(spiritId, unit.level + 1)),
        .source = spirit ? spirit->GetTipDesc : "",
        .freeFightPlaces = Spirits().GetFreeFightPlaces(),
        .noPlaceTip = TextDefine::ID_LABEL_SPIRIT_UNWEAR_OTHER_SPIRIT,
        .activate = [id] { Ask(net::CSActivateSpiritReq{id}, [] { Tip(TextDefine::ID_LABEL_QYL_ACTIVED_SUC); }); },
        .levelUp = [id] { Ask(net::CSSpiritUpLvReq{id}); },
        .fight = [id] { Ask(net::CSWearSpiritReq{id}); },
        .rest = [id] { Ask(net::CSUnWearSpiritReq{id}); }});
}

void SpiritBreakPageUI::ShowUnit(uint32_t spiritId) {
  const uint32_t starLevel = Spirits().GetSpiritStarLv(spiritId);
  const auto* now = Table<SpiritUpStarLvConfig>().Get(spiritId, starLevel);
  const auto* next = Table<SpiritUpStarLvConfig>().Find(spiritId, starLevel + 1);
  const UnitBreak step = Spirits().GetSpiritBreak(spiritId);
  // The next star's name stays empty at the top star and for a spirit that is not yet active, in
  // step with StepsOf, which then leaves out the next values.
  Fill({.step = step,
        .starName = now ? now->StarName : "",
        .nextStarName = next && step.unit.isActive ? next->StarName : "",
        .attributes = StepsOf(step.unit, TextDefine::ID_LABEL_SPIRIT_INHERIT, now, next),
        .gift = now ? GiftOf(*now, next) : "",
        .needLevelText = TextDefine::ID_LABEL_SPIRIT_NEED_LV_TO_BREAK,
        .topTip = TextDefine::ID_LABEL_SPIRIT_MAX_STAR_LV,
        .raiseStar = [spiritId](uint32_t materialId) {
          Ask(net::CSSpiritUpStarReq{static_cast<int32_t>(spiritId), materialId});
        }});
}

}  // namespace TzGame
