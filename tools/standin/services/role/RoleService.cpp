// A role's settings, the end of its guide, its attributes, and looking at others.
#include <algorithm>
#include <utility>

#include "GameProto/Params.h"
#include "GameProto/ResDef/ChapterType.h"
#include "GameProto/ResDef/DefaultAttConfig.h"
#include "GameProto/ResDef/FuncIdDef.h"
#include "GameProto/net/CSFinGuideReq.h"
#include "GameProto/net/CSHideInfoReq.h"
#include "GameProto/net/CSNotifyKvAttrData.h"
#include "GameProto/net/CSRoleDetailReq.h"
#include "GameProto/net/CSRoleDetailRes.h"
#include "GameProto/net/CSRoleModelInfoReq.h"
#include "GameProto/net/CSRoleModelInfoRes.h"
#include "GameProto/net/CSSetPersonalSignReq.h"
#include "standin/Service.h"
#include "standin/play/Transaction.h"
#include "standin/rules/WrittenText.h"
#include "standin/services/level/ChapterMode.h"
#include "standin/services/role/RoleViews.h"

namespace StandIn {
namespace {

using namespace net;

// The player is not looked at: these values are the same for each role and come from the default
// table alone.
void AddInbornAttributes(const Player&, Attributes& attributes) {
  using enum ResDef::ActorAttrDataType;
  for (const ResDef::DefaultAttConfig& row : Table<ResDef::DefaultAttConfig>()) {
    attributes.Add(MaxHp, static_cast<float>(row.MaxHP));
    attributes.Add(MaxMp, static_cast<float>(row.MaxMP));
    attributes.Add(Damage, static_cast<float>(row.Damage));
    attributes.Add(CritAtkRatio, row.CritAtkRatio);
    attributes.Add(CritAtkMulti, row.CritAtkMulti);
    attributes.Add(MoveSpeed, row.MoveSpeed);
    attributes.Add(MagicPoisonRatio, row.MagicPoisonRatio);
    attributes.Add(MagicThunderRatio, row.MagicThunderRatio);
    attributes.Add(MagicFireRatio, row.MagicFireRatio);
    attributes.Add(MagicIceRatio, row.MagicIceRatio);
    attributes.Add(BlockDamage, row.BlockDamage);
  }
}

// By the client's word or, should that be lost, with the first chapter that he starts from home.
void PassGuide(Player& player) {
  // Sets the flag and reads its old value in one step. Both the client's request and the start of
  // a chapter come here, and whichever is second finds the flag set and grants nothing.
  const bool isPassed = std::exchange(player.Base().IsFinGuide, 1) != 0;
  if (!isPassed) player.GrantBooty(IntParam(ResDef::FuncIdDef::GuideEventBootyID));
}

CSRoleDetailRes DetailOf(const Player& viewer, const Player& other) {
  const CSRoleData& data = other.Data();
  // Copies only the parts named here; what else the role data holds is not passed on. MenPaieData
  // and PvpData are missing too, so the hooks below have to supply them.
  CSRoleDetailRes answer = {.RoleData = {.BaseData = data.BaseData,
                                         .EquipData = data.EquipData,
                                         .LevelData = data.LevelData,
                                         .AttrData = data.AttrData,
                                         .JingJieData = data.JingJieData,
                                         .FashionData = data.FashionData}};
  CSPublicRoleData& shown = answer.RoleData;
  // Has to run before the test for hidden roles, because the shortened answer also takes parts
  // that only the hooks fill in.
  OnPublicData.Run(other.GetServer(), other, shown);
  // Who hides his details still sees his own in full.
  if (shown.BaseData.IsHideInfo == 0 || viewer.Id() == other.Id()) return answer;
  // What ranks and battles tell of him anyway.
  return {.RoleData = {.BaseData = shown.BaseData,
                       .LevelData = shown.LevelData,
                       .MenPaieData = shown.MenPaieData,
                       .PvpData = shown.PvpData}};
}

CSRoleModelInfoRes ModelOf(const Player& other) {
  // Cloth, weapon and wing are not set by ShowDataOf itself but by the hooks that it runs, so the
  // model is taken from its result and not from the base data. IsHideInfo plays no part here.
  const CSRoleBaseShowData shown = ShowDataOf(other);
  return {.RoleID = shown.RoleID,
          .BodyType = shown.BodyType,
          .ClothID = shown.ClothID,
          .WeaponID = shown.WeaponID,
          .WingID = shown.WingID};
}

}  // namespace

bool IsOnline(const Player& player) {
  const Role& role = player.GetRole();
  // A computer's role has no connection that could be asked, so its own flag counts. For the
  // others being in the game is not enough: the connection must exist.
  return role.isComputer ? role.isInGame : player.GetServer().IsConnected(player.Id());
}

CSRoleBaseShowData ShowDataOf(const Player& player) {
  const CSRoleBaseData& base = player.Base();
  const Role& role = player.GetRole();
  // A server that was ended before his line knows only when he came.
  const uint32_t lastSeen = std::max(static_cast<uint32_t>(base.LastLoginTime), role.lastLogoutTime);
  // LastLogoutTime is 0 for a role that is online, so a time other than 0 means that he is away.
  CSRoleBaseShowData shown = {.Uin = role.uin,
                              .RoleID = base.RoleID,
                              .WorldID = base.WorldID,
                              .BirthWorldID = base.BirthWorldID,
                              .RoleNO = base.RoleNO,
                              .RoleName = base.RoleName,
                              .Sex = base.Sex,
                              .Level = base.Level,
                              .JinJie = player.Data().JingJieData.Level,
                              .FightVal = base.FightVal,
                              .BodyType = static_cast<uint8_t>(base.BodyType),
                              .Stma = static_cast<int32_t>(base.Stma),
                              .Head = static_cast<uint16_t>(base.Head),
                              .HeadSex = base.HeadSex,
                              .HeadURL = base.HeadURL,
                              .HeadFrame = base.HeadFrame,
                              .ChatFrame = base.ChatFrame,
                              .IsBuyXaiKeLing = base.IsBuyXaiKeLing,
                              .LastLogoutTime = IsOnline(player) ? 0 : lastSeen,
                              .IsHideInfo = base.IsHideInfo};
  // The hooks come last, so they see the fields filled above and can add those that belong to
  // their features.
  OnShowData.Run(player.GetServer(), player, shown);
  return shown;
}

int UnlockedChapterId(const Player& player, int difficulty) {
  // Returns the first story entry of that difficulty, which presumes that the list holds one entry
  // for each pair of type and difficulty. Entries of other chapter types are passed over.
  for (const CSUnLockChapterInfo& unlocked : player.Data().LevelData.UnlockList) {
    const bool isStory = unlocked.ChapterType == ResDef::ChapterType::CHAPTER_TYPE_NORMAL;
    if (isStory && unlocked.Difficult == difficulty) return unlocked.ChapterID;
  }
  return 0;
}

void RegisterRoleService(Server& server) {
  // What is joined here goes into the sum that AttributesOf builds, which the Sync below sends to
  // the client as pairs.
  OnAttributes(server, AddInbornAttributes);
  Sync<CSNotifyKvAttrData>(server,
                           [](const Player& player) { return CSNotifyKvAttrData{AttributesOf(player).AsPairs()}; });

  Serve<CSFinGuideReq>(server, [](Player& player, const auto&) { PassGuide(player); });
  // The second way to PassGuide, besides the client's request above. The order of the two doesn't
  // matter, since the flag lets the reward through once.
  OnChapterStarted(server, PassGuide);
  Serve<CSSetPersonalSignReq>(server, [](Player& player, const auto& request) {
    // Checked before the text is stored, because others get to see it with the base data.
    Require(!HidesSomething(request.Sign), "签名只有一行，也不能含有看不见的字符");
    player.Base().Sign = request.Sign;
  });
  // Any number other than 0 is stored as true, which is what DetailOf tests for.
  Serve<CSHideInfoReq>(server,
                       [](Player& player, const auto& request) { player.Base().IsHideInfo = request.IsHideInfo != 0; });
  // The viewer is passed along with the role asked for, so that DetailOf can tell whether someone
  // is looking at himself.
  Serve<CSRoleDetailReq>(
      server, [](Player& player, const auto& request) { return DetailOf(player, player.Other(request.RoleID)); });
  Serve<CSRoleModelInfoReq>(server,
                            [](Player& player, const auto& request) { return ModelOf(player.Other(request.RoleID)); });
}

}  // namespace StandIn
