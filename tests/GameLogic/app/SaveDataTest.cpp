/*
 * Checks how client records are stored in the preferences as JSON text and read back, including
 * damaged text, a full disk, a new installation and a change of role. Loaded puts a text under a
 * fixed key and initialises a record from it, while other tests go through the ClientSaveData
 * store and its real keys. A change lives in memory until Save is called. Reload drops what the
 * preferences hold in memory, so that what follows is read from the disk.
 */
#include "Engine/Io/Preferences.h"
#include "GameLogic/app/save/SaveRecords.h"
#include "GameLogic/common/activity/NewActivityRedSaveData.h"
#include "GameLogic/role/DataCenterSys.h"
#include "GameLogic/social/menpai/GongfaSaveData.h"
#include "GameProto/texts/LoginTexts.h"
#include "Support/FullDisk.h"
#include "Support/GameLogic/HeadlessGame.h"

namespace TzGame {
namespace {

using namespace Engine::Preferences;
using testing::ElementsAre;
using testing::EndsWith;

class SaveData : public HeadlessGame {
 protected:
  // A record as the next run would find it.
  template <class Record>
  static Record Loaded(std::string_view storedText) {
    SetString("record", storedText);
    Record record;
    // The record keeps this key, so a later Save writes to the same place.
    record.Init("record");
    return record;
  }
};

TEST_F(SaveData, NothingIsWrittenBeforeSaveOrForAnEmptyRecord) {
  const std::string key = ClientSaveData::GetDataKey<SystemSaveData>();
  const auto& settings = ClientSaveData::Instance().GetSaveData<SystemSaveData>();
  EXPECT_FALSE(HasKey(key));
  settings.Save();
  EXPECT_EQ(GetString(key), R"({"settingParams":"1,1,1,50,50,1,0,0,0,0,0,0"})");

  // The unreadable text leaves the record empty, and an empty record is not written, so the old
  // text survives.
  Loaded<NewActivityRedSaveData>("not a record").Save();
  EXPECT_EQ(GetString("record"), "not a record");
}

// Short lists are filled up to twelve with zeros, not with defaults: the sixth value becomes 0
// although its default is 1. Longer lists keep their extra value. One bad entry such as "loud"
// rejects the whole list, so that settings never come out half read.
TEST_F(SaveData, StoredSettingsArePaddedAndUnreadableOnesLeaveTheDefaults) {
  const std::vector<int> defaults = SystemSaveData().settingParams;
  const std::pair<const char*, std::vector<int>> cases[] = {
      {R"({"settingParams":"1,0,1,20,30"})", {1, 0, 1, 20, 30, 0, 0, 0, 0, 0, 0, 0}},
      {R"({"settingParams":"1,2,3,4,5,6,7,8,9,10,11,12,13"})", {1, 2, 3, 4, 5, 6, 7, 8, 9, 10, 11, 12, 13}},
      {R"({"settingParams":"0,loud"})", defaults},
      {R"({"settingParams":7})", defaults},
      {R"({"settingParams":""})", defaults},
      {"{broken", defaults},
  };
  for (const auto& [text, settings] : cases) EXPECT_EQ(Loaded<SystemSaveData>(text).settingParams, settings) << text;
}

TEST_F(SaveData, AFullDiskIsToldOnceAndCostsNothing) {
  StartGame();
  auto& settings = ClientSaveData::Instance().GetSaveData<SystemSaveData>();
  {
    const FullDisk full;
    // Two saves fail, but the player is told once.
    for (const int volume : {20, 30}) {
      settings.settingParams[SystemSaveData::kMusicVolume] = volume;
      settings.Save();
    }
  }
  EXPECT_THAT(TakeTips(), ElementsAre(Text(TextDefine::ID_TIPS_SETTINGS_NOT_SAVED)));
  // The disk has room again, and the last value, 30, was kept in memory, so this save writes it
  // without further changes.
  settings.Save();
  Reload();
  EXPECT_EQ(GetString(ClientSaveData::GetDataKey<SystemSaveData>()),
            R"({"settingParams":"1,1,1,30,50,1,0,0,0,0,0,0"})");
}

TEST_F(SaveData, ValuesComeBackAsTheyWereSaved) {
  auto activities = Loaded<NewActivityRedSaveData>("");
  activities.m_recordDic["7412"] = -2;
  activities.Save();
  // Negative values are stored as unsigned 32-bit numbers: -2 becomes 4294967296 - 2 = 4294967294
  // and must turn back into -2.
  EXPECT_EQ(GetString("record"), R"({"7412":4294967294})");
  EXPECT_EQ(Loaded<NewActivityRedSaveData>(GetString("record")).m_recordDic.at("7412"), -2);

  const auto actor = Loaded<ActorSaveData>(R"({"CurCustomBossID":3})");
  EXPECT_EQ(actor.CurCustomBossID, 3);
  // A field missing from a stored record reads as 0, unlike the -1 of a record that was never
  // stored.
  EXPECT_EQ(actor.LastSelectChapterID, 0);

  // This is 2^53 + 1, the first whole number that a double cannot hold, so ids must not pass
  // through floating point.
  const char* const wideRoleId = R"({"Gongfa_m_haveShowRedNote":9007199254740993})";
  const auto sectNote = Loaded<GongfaSaveData>(wideRoleId);
  EXPECT_EQ(sectNote.m_haveShowRedNoteRoleID, 9'007'199'254'740'993);
  // Clears the old text, so that the comparison proves that Save wrote it.
  SetString("record", "");
  sectNote.Save();
  EXPECT_EQ(GetString("record"), wideRoleId);
}

// The program may have been moved, or be a second one on the device.
TEST_F(SaveData, ANewInstallationBeginsWithTheRecordThatWasSavedLast) {
  const auto keyOfPlace = [](int place) { return ToText(place) + std::string(32, 'a') + "SystemSaveData"; };
  // The last one written is neither the highest nor the last by key, so it can win by time of
  // saving alone.
  for (const int volume : {10, 30, 20}) {
    SetString(keyOfPlace(volume), Format(R"({"settingParams":"1,0,1,{0},30"})", volume));
  }
  Flush();
  Reload();
  EXPECT_EQ(ClientSaveData::Instance().GetSaveData<SystemSaveData>().settingParams[SystemSaveData::kMusicVolume], 20);
  // The record is copied to this installation's key at once, and the source stays where it was.
  EXPECT_TRUE(HasKey(ClientSaveData::GetDataKey<SystemSaveData>()));
  EXPECT_TRUE(HasKey(keyOfPlace(20))) << "the other installation has lost its own";
}

TEST_F(SaveData, EachRoleHasARecordOfItsOwn) {
  StartGame();
  ClientSaveData& store = ClientSaveData::Instance();
  // Without a role there is no key for a role's record, so asking for one is an error.
  EXPECT_THROW(store.GetSaveData<ActorSaveData>(), GameError);

  LogIn({.RoleID = 1});
  store.GetSaveData<ActorSaveData>().LastSelectChapterID = 4;
  DataCenterSys::Instance().CleanClientData();
  // The id does not fit into 32 bits and must appear in the key in full. The new role gets a fresh
  // record with -1, not the 4 that the first role left in memory.
  LogIn({.RoleID = 5'000'000'000});
  EXPECT_THAT(ClientSaveData::GetDataKey<ActorSaveData>(), EndsWith("ActorSaveData5000000000"));
  EXPECT_EQ(store.GetSaveData<ActorSaveData>().LastSelectChapterID, -1);
}

}  // namespace
}  // namespace TzGame
