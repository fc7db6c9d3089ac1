/*
 * Gathers the same named facts twice, from the client's data managers and from the server's
 * player, and reports where they disagree. The Add functions fill both maps under identical names,
 * since the name is the only link between the sides. CompareWealth runs them for the first role
 * online and then matches the maps, so a fact that one side lacks counts as a difference too.
 */
#include "Robustness/RandomPlay/Wealth.h"

#include "GameLogic/companion/summon/SummonDataMgr.h"
#include "GameLogic/cultivation/herostate/HeroSateData.h"
#include "GameLogic/cultivation/jingmai/JingMaiSys.h"
#include "GameLogic/level/stage/ChapterGroupInfo.h"
#include "GameLogic/lottery/dongfu/DongFuXunBaoDataMgr.h"
#include "GameLogic/pet/pets/PlayerPetData.h"
#include "GameLogic/role/CurrentRole.h"
#include "GameLogic/role/PlayerEquipData.h"
#include "GameLogic/social/mail/MailDataMgr.h"
#include "GameLogic/treasure/linggen/LingGenSysMgr.h"
#include "GameProto/net/PetMessages.h"
#include "QorProtoBase/Find.h"
#include "QorProtoBase/Format.h"
#include "standin/Server.h"
#include "standin/play/Player.h"
#include "standin/services/social/Mail.h"

namespace TzGame {
namespace {

using enum ResDef::CurrencyType;

// What one side says of the role, by name.
using Facts = std::map<std::string, int64_t>;

// Where the windows read it. None for what the server counts for itself.
std::optional<uint32_t> Held(const PlayerData& role, ResDef::CurrencyType currency) {
  // These currencies are read from members or managers of their own; the default asks the role's
  // general purse.
  switch (currency) {
    case CURRENCY_FREERELIVE: return role.FreeReliveCnt();
    case CURRENCY_EXP: return role.Exp();
    case CURRENCY_EXTRA_STMA: return role.ExtraStma();
    case CURRENCY_SPIRIT_CRYSTAL: return role.HunLingJieJing();
    case CURRENCY_XIUWEI: return HeroSateData::Instance().Data().XiuWei;
    case CURRENCY_MAILUO: return JingMaiSys::Instance().CurMaiLuo();
    case CURRENCY_LINGQI: return LingGenSysMgr::Instance().GetLingQiCount();
    case CURRENCY_LINGHUO: return SummonDataMgr::Instance().SummonStoveData().LingHuo;
    case CURRENCY_HEZUICHU: return CaveHunt().Data().ItemCnt;
    case CURRENCY_PVP_SCORE:
    case CURRENCY_ARCHERY_POINT: return std::nullopt;
    default: return role.GetMoney(currency);
  }
}

// Goes by the registered names of the enum, so a currency added to them is compared without a
// change here, through the default of Held.
void AddPurses(const PlayerData& role, const StandIn::Player& player, Facts& here, Facts& there) {
  for (const auto& [name, value] : NamesOf(ResDef::CurrencyType()).Entries()) {
    const auto currency = static_cast<ResDef::CurrencyType>(value);
    const auto held = Held(role, currency);
    // Left out on both sides: a balance entered for the server alone would be reported as missing
    // at the client.
    if (!held) continue;
    here[std::string(name)] = *held;
    there[std::string(name)] = player.Balance(currency);
  }
}

// The name holds both ids. If the client has thing 7 as kind 3 and the server as kind 4, no name
// matches, and two lines come out.
void AddGoods(const PlayerData& role, const StandIn::Player& player, Facts& here, Facts& there) {
  const auto nameOf = [](uint32_t gid, uint32_t id) { return Format("thing {0} of kind {1}", gid, id); };
  for (const GoodsInfoPtr& item : role.EquipData().GetAllBagItemDatas()) {
    here[nameOf(item->ItemGID(), item->ItemID())] = item->ItemNum();
  }
  for (const net::CSItemData& item : player.Data().BagData.ItemData) {
    there[nameOf(item.ItemGID, item.ItemID)] = item.StackCnt;
  }
  // Worn pieces are compared by level instead of amount. The prefix keeps them apart from the bag,
  // so a piece that is worn on one side only is noticed as well.
  for (const GoodsInfoPtr& piece : role.EquipData().GetEquippedData()) {
    here["level of the worn " + nameOf(piece->ItemGID(), piece->ItemID())] = piece->Level();
  }
  for (const net::CSItemData& piece : player.Data().EquipData.EquipList) {
    there["level of the worn " + nameOf(piece.ItemGID, piece.ItemID)] = piece.Detail.EquipDetail.Level;
  }
}

void AddPets(const PlayerData& role, const StandIn::Player& player, Facts& here, Facts& there) {
  // Both sides write through this one function, so their names can't drift apart. Whether a pet
  // fights becomes 1 or 0.
  const auto add = [](Facts& facts, uint32_t gid, int64_t level, ResDef::ColorQuality quality, bool isFighting) {
    facts[Format("level of pet {0}", gid)] = level;
    facts[Format("quality of pet {0}", gid)] = static_cast<int64_t>(quality);
    facts[Format("pet {0} fights", gid)] = isFighting;
  };
  for (const PetInfo* pet : role.PetData().GetAllPetInfos(PlayerPetData::Fighting::Included)) {
    add(here, pet->PetGID(), pet->PetLevel(), pet->PetQuality(), role.PetData().IsFighting(pet->PetGID()));
  }
  const auto& pets = player.Kept<net::CSPetDataRes>();
  for (const net::CSPetEntry& pet : pets.PetList) {
    // The server's entry is checked against its two fighting places, while the client answers for
    // each pet itself.
    const bool isFighting = pet.PetGID == pets.FirstFightPetGID || pet.PetGID == pets.SecondFightPetGID;
    add(there, pet.PetGID, pet.Level, pet.Quality, isFighting);
  }
}

// The server's list decides which chapters are looked at. One that the client doesn't know gets -1
// there, so with 3 stages passed on the server the line reads -1 against 3.
void AddChapters(const PlayerData& role, const StandIn::Player& player, Facts& here, Facts& there) {
  for (const net::CSChapterDataEntry& entry : player.Data().LevelData.ChapterDataList) {
    const auto difficulty = static_cast<ResDef::LevelDifficultType>(entry.Chapter.Difficult);
    const ChapterInfo* chapter = role.GetChapterInfo(entry.Chapter.ChapterID, difficulty);
    const std::string name = Format("chapter {0} at difficulty {1}", entry.Chapter.ChapterID, entry.Chapter.Difficult);
    here["stages of " + name] = chapter ? chapter->MaxPassStage : -1;
    there["stages of " + name] = entry.MaxPassStage;
    here["wins of " + name] = chapter ? chapter->PassCount : -1;
    there["wins of " + name] = entry.PassCount;
  }
}

// The client keeps those that it has once listed, also when they have expired.
void AddMails(const StandIn::Player& player, Facts& here, Facts& there) {
  const std::vector<net::CSMailListData>& listed = MailDataMgr::Instance().GetMailList();
  const auto& kept = player.Kept<StandIn::Mailbox>().mails;
  // The newest mail is the first in the client's list and the last in the server's. It is compared
  // only while it has not expired, and an empty list at the client counts as 0.
  if (!kept.empty() && kept.back().ExpireTime > player.Now()) {
    here["the newest mail"] = listed.empty() ? 0 : static_cast<int64_t>(listed.front().MailID);
    there["the newest mail"] = static_cast<int64_t>(kept.back().MailID);
  }
  for (const net::CSMailData& mail : kept) {
    const auto* entry = FindIn(listed, &net::CSMailListData::MailID, mail.MailID);
    // A mail that the client has not listed has no flag to compare.
    if (entry == nullptr) continue;
    const std::string name = Format("mail {0} was emptied", mail.MailID);
    here[name] = entry->AttachFetched;
    there[name] = mail.AttachFetched;
  }
}

}  // namespace

std::vector<std::string> CompareWealth(Playthrough& game) {
  const std::vector<StandIn::Role*> online = game.Server().RolesOnline();
  const Ref<PlayerData> role = CurrentRole();
  // An empty result means that both sides agree, so a missing role must give a line of its own.
  if (online.empty() || !role) return {"nobody is logged in"};
  const StandIn::Player player(game.Server(), *online.front());

  Facts here, there;
  // These four share one signature and can run in a loop; the mails need no client role and follow
  // by themselves.
  for (const auto add : {AddPurses, AddGoods, AddPets, AddChapters}) add(*role, player, here, there);
  AddMails(player, here, there);
  std::vector<std::string> differences;
  const auto textOf = [](const Facts& facts, const std::string& name) {
    const auto fact = facts.find(name);
    return fact != facts.end() ? std::to_string(fact->second) : "nothing";
  };
  // Enters what only the server knows, so that the single loop below sees every name of both maps.
  // A value that the client does have stays as it is. If only the server has a pet's level of 12,
  // INT64_MIN meets 12, and the line says "nothing" for the client and 12 for the server.
  for (const auto& [name, value] : there) here.try_emplace(name, INT64_MIN);
  for (const auto& [name, value] : here) {
    const auto other = there.find(name);
    if (other != there.end() && other->second == value) continue;
    const std::string shown = value == INT64_MIN ? "nothing" : std::to_string(value);
    differences.push_back(Format("{0}: the client says {1}, and the server {2}", name, shown, textOf(there, name)));
  }
  return differences;
}

}  // namespace TzGame
