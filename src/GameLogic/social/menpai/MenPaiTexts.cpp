// The sect's log and its NPCs, in words.
#include "GameLogic/app/LocalizationManager.h"
#include "GameLogic/app/QorUtil.h"
#include "GameLogic/app/Tr.h"
#include "GameLogic/common/names/JoinedWords.h"
#include "GameLogic/common/names/UICommonCfg.h"
#include "GameLogic/common/rewards/BootyHelper.h"
#include "GameLogic/role/ActorHelper.h"
#include "GameLogic/social/menpai/MenPaiCfgMgr.h"
#include "GameLogic/social/menpai/MenPaiDataMgr.h"
#include "GameLogic/social/menpai/MenPaiSys.h"
#include "GameProto/net/MenPaiEventType.h"
#include "GameProto/texts/SocialTexts.h"
#include "QorProtoBase/Format.h"

namespace TzGame {

using ResDef::MenPaiNpcFuncType;

namespace {

constexpr std::string_view kPartnerColour = "#f34f2f";

// Behind a sign, where Latin letters want a blank.
std::string_view Gap() { return LocalizationManager::Instance().NeedTranslate() ? " " : ""; }

// With a blank it reads "Li: Hello", without one "Li:Hello".
std::string Said(std::string_view name, std::string_view text) { return Format("{0}:{1}{2}", name, Gap(), text); }

// One greeting for each NPC of the sect that the role is in now; the event itself is not
// consulted.
std::vector<std::string> Welcomes() {
  std::vector<std::string> welcomes;
  for (const auto* npc : MenPaiCfgMgr::GetMenPaiNpcCfgs(MenPaiDataMgr::Instance().GetCurMenPaiId())) {
    welcomes.push_back(Said(npc->Name, npc->welcomeText));
  }
  return welcomes;
}

// "流云锦x2,铜钱x500", each name in the colour of its quality.
std::string NamesOf(const net::CSBootyAwardList& rewards) {
  std::string names;
  for (const net::CSBootyAwardItem& reward : rewards.AwardItem) {
    const BootyBaseShowData shown = BootyHelper::GetBaseShowData(reward);
    // A reward without a name to show is left out. The comma below depends on the text so far and
    // not on the position, so a reward skipped at the front leaves no stray comma.
    if (shown.ItemName.empty()) continue;
    if (!names.empty()) names += Format(",{0}", Gap());
    names += CountedName(UICommonCfg::GetColorDesc(shown.ItemName, shown.Quality), reward.AwardItemCnt);
  }
  return names;
}

}  // namespace

// What Param1 holds depends on the type: an office level, a task, a talk line or an NPC; Param2 is
// read only for a gift. An unknown type, or an entry whose config row is not found, gives an empty
// list, so a caller can't count on a first line. Only a joining can give several.
std::vector<std::string> MenPaiSys::GetEventString(const net::CSMenPaiEventEntry& event, bool colourNpcName) const {
  const auto nameOf = [colourNpcName](const ResDef::MenPaiNpcConfig& npc) {
    return colourNpcName ? Format("<color={0}>{1}</color>", kPartnerColour, npc.Name) : npc.Name;
  };

  using enum net::MenPaiEventType;
  switch (static_cast<net::MenPaiEventType>(event.MenPaiEventType)) {
    case MENPAI_EVENT_JOIN_MENPAI: return Welcomes();
    case MENPAI_EVENT_OFFICE_UP: {
      // The event is read only for the level, so the title comes from the present sect.
      const uint32_t sectId = MenPaiDataMgr::Instance().GetCurMenPaiId();
      return {Tr(TextDefine::ID_LABEL_MENPAI_EVENT_UP_OFFICE, ActorHelper::GetSelfName(),
                 MenPaiCfgMgr::GetOfficeName(sectId, event.Param1))};
    }
    case MENPAI_EVENT_TASK_FINISH: {
      const auto* task = Table<ResDef::MenPaiTaskConfig>().Get(event.Param1);
      if (task == nullptr) return {};
      return {Tr(TextDefine::ID_LABEL_MENPAI_EVENT_TASK, ActorHelper::GetSelfName(), task->TaskName)};
    }
    case MENPAI_EVENT_NPC_TALK:
    case MENPAI_EVENT_NPC_QINGAN: {
      const auto* line = Table<ResDef::MenPaiTalkConfig>().Get(event.Param1);
      // The speaker is found through his line, as the event names only the line. One null test
      // below covers both lookups, since a missing line leaves the NPC null too.
      const auto* npc = line ? Table<ResDef::MenPaiNpcConfig>().Get(line->MenPaiNpcID) : nullptr;
      if (npc == nullptr) return {};
      return {Said(nameOf(*npc), line->Text)};
    }
    case MENPAI_EVENT_NPC_GIFT: {
      const auto* npc = Table<ResDef::MenPaiNpcConfig>().Get(event.Param1);
      const auto* gift = Table<ResDef::MenPaiNpcGiftConfig>().Get(event.Param2);
      if (npc == nullptr || gift == nullptr) return {};
      // The gift's own text is the pattern: {0} takes the NPC's name, coloured if asked for, and
      // {1} the list of what came with it.
      return {Format(gift->Text, nameOf(*npc), NamesOf(event.BootyList))};
    }
    default: return {};
  }
}

// Unlike the log above, this makes up a new saying: one line is drawn by weight from those the NPC
// has for the occasion. Types other than talk and greeting have none and give an empty text, and
// the name is never coloured.
std::string MenPaiSys::GetEventString(uint32_t npcId, MenPaiNpcFuncType type) const {
  using enum MenPaiNpcFuncType;
  if (type != MENPAI_NPC_FUNC_TYPE_TALK && type != MENPAI_NPC_FUNC_TYPE_QINGAN) return {};
  const auto drawn = QorUtil::RandomItem(MenPaiCfgMgr::GetNpcTalkCfgs(npcId, type), 1,
                                         &ResDef::MenPaiTalkConfig::Weight, QorUtil::PutBack::No);
  // The draw comes back as a list, which is empty when the NPC has no line. Only a non-empty one
  // leads to the lookup, so front() below is reached with a line in hand.
  const auto* npc = drawn.empty() ? nullptr : Table<ResDef::MenPaiNpcConfig>().Get(npcId);
  return npc ? Said(npc->Name, drawn.front()->Text) : "";
}

}  // namespace TzGame
