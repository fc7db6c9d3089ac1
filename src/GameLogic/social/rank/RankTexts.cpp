/*
 * Words rank data for the rows and headings of the ranking window. EntryOf and OwnEntry first
 * reduce a player to a Score of two numbers, which ValueText and NoteText then read according to
 * the kind. HeadingsOf works from a table of text ids. ShowOwnPlace stands apart: it asks the
 * server itself and writes straight to a label.
 */
#include "GameLogic/social/rank/RankTexts.h"

#include "GameLogic/common/DamageCount.h"
#include "GameLogic/cultivation/herostate/HeroStateConfigDataMgr.h"
#include "GameLogic/login/WorldDirMgr.h"
#include "GameLogic/mainui/detail/RoleFacts.h"
#include "GameLogic/role/CurrentRole.h"
#include "GameLogic/role/DataCenterSys.h"
#include "GameLogic/social/menpai/MenPaiDataMgr.h"
#include "GameLogic/social/rank/PlayerRankNetMgr.h"
#include "GameLogic/ui/Tip.h"
#include "GameProto/ResDef/ChapterConfig.h"
#include "GameProto/Table.h"
#include "GameProto/texts/CommonTexts.h"
#include "GameProto/texts/ModesTexts.h"
#include "GameProto/texts/SocialTexts.h"

namespace TzGame::RankTexts {
namespace {

using Kind = net::CSRankIDCommonList;
using enum net::CSRankIDCommonList;
using namespace TextDefine;

// Holds ids and not texts, so that the table can be constant and Tr is applied at each call.
struct HeadingIds {
  Kind kind;
  TextId list;
  TextId column;
};

// Searched by kind, so the order of the rows is free. A kind without a row gets empty headings.
constexpr HeadingIds kHeadings[] = {
    {RANKID_PLAYER_LEVEL, ID_LABEL_RANK_TITLE_LEVEL, ID_LABEL_RANK_LV},
    {RANKID_PLAYER_FIGHT, ID_LABEL_RANK_TITLE_FIGHT, ID_LABEL_RANK_FIGHTVALUE},
    {RANKID_PLAYER_JINGJIE, ID_LABEL_RANK_TITLE_STATE, ID_LABEL_HEROSTATE_JINGJIE},
    {RANKID_PLAYER_GUANKA_EASY, ID_LABEL_RANK_TITLE_EASY, ID_LABEL_RANK_TITLE_PROGRESS},
    {RANKID_PLAYER_GUANKA_HARD, ID_LABEL_RANK_TITLE_HARD, ID_LABEL_RANK_TITLE_PROGRESS},
    {RANKID_PLAYER_XY, ID_LABEL_RANK_TITLE_XY, ID_LABEL_RANK_TAB_CHANGE_LEVEL},
    {RANKID_CARD_SCORE, ID_LABEL_RANK_TAB_CARDSCORE, ID_LABEL_QYL_YUANFENSCORE},
    {RANKID_WORLD_BOSS, ID_LABEL_RANK_TAB_SJG, ID_LABEL_RANK_TITLE_TOTAL_ATK},
    {RANKID_PLAYER_HORSE, ID_LABEL_RANK_TITLE_HORSE_TITLE, ID_LABEL_RANK_TITLE_HORSE_FIGHT},
    {RANKID_PVP_SCORE, ID_LABEL_PVP_RANK_TITLE_TAB, ID_LABEL_PVP_DUANWEI_SCORE},
    {RANKID_PLAYER_MIJING, ID_LABEL_RANK_TITLE_MIJING_TITLE, ID_LABEL_RANK_TITLE_MIJING_TOTAL_SCORE},
    {RANKID_PLAYER_SPIRIT, ID_LABEL_RANK_SPIRIT_TITLE, ID_LABEL_RANK_FIGHTVALUE},
    {RANKID_PLAYER_GUARD_BLITZ, ID_LABEL_RANK_SHOUWEISHANJI_RANK_TITLE, ID_LABEL_RANK_SHOUWEISHANJI_RANK},
    {RANKID_PLAYER_SUMMON, ID_LABEL_RANK_SUMMON_RANK_TITLE, ID_LABEL_RANK_SUMMON_FIGHT_VALUE},
};

// What an entry is ranked by; what the two mean depends on the kind.
struct Score {
  int64_t first = 0;
  int64_t second = 0;
};

// Values that are not there count as 0: an empty list gives 0 and 0, {7} gives 7 and 0, and {7, 3,
// 9} gives 7 and 3.
Score ScoreOf(const List<int32_t>& values) {
  return {values.empty() ? 0 : values[0], values.size() < 2 ? 0 : values[1]};
}

// Negative values become 0 first, since the cast to unsigned would turn -1 into
// 18446744073709551615.
std::string Millions(int64_t value) {
  return TextConfigMgr::Instance().GetMillionFormatStr(static_cast<uint64_t>(std::max<int64_t>(value, 0)));
}

// Here the first number is the chapter and the second the level in it. The same chapter number can
// stand for both difficulties, so the lookup needs the two together.
std::string ChapterText(TextId pattern, ResDef::LevelDifficultType difficulty, Score score) {
  const auto* chapter = Table<ResDef::ChapterConfig>().Find(score.first, difficulty);
  if (chapter == nullptr) return Tr(ID_LABEL_XY_NO_RANK);
  return Tr(pattern, chapter->Name) + " " + Tr(ID_LABEL_RANK_NUM_LEVEL, score.second);
}

std::string ValueText(Kind kind, Score score) {
  switch (kind) {
    case RANKID_PLAYER_LEVEL: return Format("LV.{0}", score.first);
    case RANKID_PLAYER_JINGJIE: return HeroStateConfigDataMgr::RealmName(static_cast<uint32_t>(score.first));
    case RANKID_PLAYER_GUANKA_EASY:
      return ChapterText(ID_LABEL_RANK_EASY_AND_LEVEL, ResDef::LevelDifficultType::DifficultNormal, score);
    case RANKID_PLAYER_GUANKA_HARD:
      return ChapterText(ID_LABEL_RANK_HARD_AND_LEVEL, ResDef::LevelDifficultType::DifficultElite, score);
    case RANKID_PLAYER_XY: return Tr(ID_LABEL_RANK_NUM_LEVEL, score.first);
    // The one kind whose two numbers are joined into a single amount.
    case RANKID_WORLD_BOSS: return Millions(DamageOf(score.first, score.second));
    case RANKID_PLAYER_SPIRIT:
    case RANKID_PLAYER_GUARD_BLITZ:
    case RANKID_PLAYER_SUMMON:
    case RANKID_PLAYER_THEME_ACT:
    case RANKID_PLAYER_CONSUME_ACT:
    case RANKID_PLAYER_CROSS_SVR_CONSUME_ACT:
    case RANKID_PLAYER_CHARGE_ACT:
    case RANKID_PLAYER_CROSS_SVR_CHARGE_ACT: return std::to_string(score.first);
    // A kind not listed above lands here, as RANKID_PLAYER_FIGHT and RANKID_PLAYER_HORSE do; one
    // that needs its plain number must be added to the cases.
    default: return Millions(score.first);
  }
}

// Ranked matches span the worlds, so their rows name the world where the others name the sect.
std::string NoteText(Kind kind, Score score, const std::string& sectName) {
  if (kind != RANKID_PVP_SCORE) return Tr(ID_LABEL_RANK_MENPAI, sectName.empty() ? Tr(ID_LABEL_COMM_NONE) : sectName);
  // For this kind the second number is the world's id. An unknown world leaves the note empty.
  const WorldInfo* world = DataCenterSys::Instance().DirMgr().GetWorldInfo(static_cast<int>(score.second));
  return world ? world->name : "";
}

}  // namespace

Headings HeadingsOf(Kind kind) {
  const auto* found = std::ranges::find(kHeadings, kind, &HeadingIds::kind);
  return found == std::end(kHeadings) ? Headings{} : Headings{Tr(found->list), Tr(found->column)};
}

RankEntry EntryOf(Kind kind, const net::CSPlayerRankData& player, int place) {
  const net::CSRoleBaseShowData& base = player.BaseData;
  Score score = ScoreOf(player.SpecParam);
  // These three kinds take their number from the base data in place of SpecParam, and the second
  // number falls back to 0. A level of 60 thus reads LV.60.
  if (kind == RANKID_PLAYER_LEVEL) score = {base.Level};
  if (kind == RANKID_PLAYER_FIGHT) score = {base.FightVal};
  if (kind == RANKID_PLAYER_JINGJIE) score = {base.JinJie};

  RankEntry entry = {place, base, ValueText(kind, score), NoteText(kind, score, RoleFacts::SectName(base.MenPaiID))};
  if (kind == RANKID_PVP_SCORE) entry.tap = [] { Tip(ID_LABEL_PVP_RANK_DETAIL_TIP); };
  return entry;
}

RankEntry OwnEntry(Kind kind, const net::CSSelfInfo* self) {
  Score score = self ? ScoreOf(self->SpecParam) : Score{};
  // The level comes from the role itself, so the row is right even before the answer. The other
  // kinds show a score of 0 until then, and fight value and realm are read from SpecParam here,
  // unlike in EntryOf.
  if (kind == RANKID_PLAYER_LEVEL && CurrentRole()) score = {CurrentRole()->Level()};
  // Place 0 stands for no place. The card score is written out in full here, while EntryOf sends
  // it through Millions.
  return {.place = self ? self->Ranking : 0,
          .value = kind == RANKID_CARD_SCORE ? std::to_string(score.first) : ValueText(kind, score),
          .note = NoteText(kind, score, MenPaiDataMgr::Instance().GetCurMenPaiName())};
}

void ShowOwnPlace(const TextHandle& label, Kind kind) {
  // The answer comes after this function has returned, so the label is captured by value.
  const auto showPlace = [label](const net::CSGetPlayerRankRes& list) {
    const int place = list.SelfData.Ranking;
    label.text(place != 0 ? std::to_string(place) : Tr(ID_LABEL_RANK_NONUM));
  };
  label.text(Tr(ID_LABEL_RANK_NONUM));
  // One entry is enough, as only SelfData is read. The form with a callback keeps this short list
  // from replacing a full one in PlayerRankDataMgr.
  PlayerRankNetMgr::Instance().PlayerRankReq(kind, /*topCount=*/1, showPlace);
}

}  // namespace TzGame::RankTexts
