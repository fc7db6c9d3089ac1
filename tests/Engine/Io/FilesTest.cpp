/*
 * Checks file access, preferences, protected texts and the device id on real temporary folders.
 * The first tests call the file functions directly with paths of their own. The later ones point
 * the engine's folders at a temporary one, and the stores then keep their files in its data
 * folder. Changing the folders stands for another run or another device.
 */
#include "Engine/Io/Files.h"

#include <fcntl.h>
#include <gmock/gmock.h>
#include <sys/stat.h>
#include <unistd.h>

#include <filesystem>

#include "Engine/Host/Device.h"
#include "Engine/Io/Folders.h"
#include "Engine/Io/KeyStore.h"
#include "Engine/Io/Preferences.h"
#include "QorProtoBase/GameError.h"
#include "Support/TempFolder.h"

namespace Engine {
namespace {

using testing::ElementsAre;

TEST(Files, APathMayLeadThroughAFileOrAMissingFolder) {
  const TempFolder folder;
  folder.Write("game.pak", "package");

  // The path is tidied as text before the system sees it, since game.pak is a file and could not
  // be passed through. It comes down to data/ab/x.ab, and the missing folders are made.
  Files::Write(folder.Path("game.pak/../data/download/../ab//x.ab"), AsBytes("bundle"));

  EXPECT_EQ(folder.Read("data/ab/x.ab"), "bundle");
  EXPECT_TRUE(Files::Exists(folder.Path("missing/../data/ab/x.ab")));
  EXPECT_THAT(Files::List(folder.Path(), Files::Depth::Recursive), ElementsAre("data/ab/x.ab", "game.pak"));
  EXPECT_THAT(Files::List(folder.Path() + "/"), ElementsAre("game.pak"));
}

TEST(Files, AFailedWriteLeavesTheOldContent) {
  const TempFolder folder;
  const std::string file = folder.Write("root.bytes", "old");
  // A folder takes the name that Write uses for its unfinished copy, so the write fails before the
  // old file is touched.
  Files::CreateFolder(file + ".writing");

  EXPECT_THROW(Files::Write(file, AsBytes("new")), GameError);

  EXPECT_EQ(folder.Read("root.bytes"), "old");
}

TEST(Files, LinksAndDevicesStayWhatTheyAre) {
  const TempFolder folder;
  folder.Write("real", "old");
  std::filesystem::create_symlink("real", folder.Path("link"));
  // Replacing the file by a rename would turn the link into a plain file and leave the old text in
  // its target.
  Files::Write(folder.Path("link"), AsBytes("new"));
  EXPECT_EQ(folder.Read("real"), "new");
  EXPECT_TRUE(std::filesystem::is_symlink(folder.Path("link")));

  const std::string pipe = folder.Path("pipe");
  ASSERT_EQ(::mkfifo(pipe.c_str(), 0600), 0);
  // The reader is opened first and without waiting. A pipe with no reader would hold up the write
  // that follows.
  const int reader = ::open(pipe.c_str(), O_RDONLY | O_NONBLOCK);
  Files::Write(pipe, AsBytes("sound"));
  char heard[8] = {};
  EXPECT_EQ(::read(reader, heard, sizeof heard), 5);
  ::close(reader);
}

TEST(Files, AFolderHasOneUserAtATime) {
  const TempFolder folder;
  std::optional<Files::FolderLock> first(folder.Path("data"));
  // The lock holds even against the same process, and it ends with its object.
  EXPECT_THROW(Files::FolderLock{folder.Path("data")}, GameError);
  first.reset();
  EXPECT_NO_THROW(Files::FolderLock{folder.Path("data")});
}

TEST(Files, MissingFilesAndFoldersAreToldApart) {
  const TempFolder folder;
  // A folder does not count as a file. Reading or listing what is missing throws, whereas deleting
  // it is fine because the result is already there.
  EXPECT_FALSE(Files::Exists(folder.Path()));
  EXPECT_FALSE(Files::TryRead(folder.Path()));
  EXPECT_THROW(Files::Read(folder.Path("none")), GameError);
  EXPECT_THROW(Files::List(folder.Path("none")), GameError);
  EXPECT_NO_THROW(Files::Delete(folder.Path("none")));
  EXPECT_NO_THROW(Files::DeleteFolder(folder.Path("none")));
}

TEST(Files, NamesThatLeaveTheirFolderAreUnsafe) {
  // Two dots are harmless as part of a longer name. They are refused as a whole step of the path,
  // with either kind of slash.
  for (const char* name : {"x.ab", "lib/arm64/code.so", "a..b", "..a"}) {
    EXPECT_TRUE(Files::IsSafeRelativeName(name)) << name;
  }
  for (const char* name : {"", "/etc/passwd", "..", "a/../../b", "a/..", "a\\..\\b", "C:x", "a//b", "a/"}) {
    EXPECT_FALSE(Files::IsSafeRelativeName(name)) << name;
  }
  // The length is given because the text would otherwise end at the zero byte.
  EXPECT_FALSE(Files::IsSafeRelativeName(std::string("a\0b", 3)));
}

class StoredData : public testing::Test {
 protected:
  StoredData() { Folders::Set(Folders::Inside(m_folder.Path())); }
  TempFolder m_folder;
};

TEST_F(StoredData, PreferencesOutliveTheRunOnceFlushed) {
  // Tab and line break also separate the fields and entries of the preferences file, so they have
  // to be escaped there and restored on reading.
  const std::string awkward = "tab\tline\nslash\\n 汉字";
  Preferences::SetInt("level", -7);
  Preferences::SetString(awkward, awkward);
  Preferences::SetString("gone", "x");
  Preferences::DeleteKey("gone");
  Preferences::Flush();
  Preferences::SetInt("unflushed", 1);

  Preferences::Reload();

  EXPECT_EQ(Preferences::GetInt("level"), -7);
  EXPECT_EQ(Preferences::GetString(awkward), awkward);
  // A number asked for as a string counts as missing and gives the default.
  EXPECT_EQ(Preferences::GetString("level", "other kind"), "other kind");
  EXPECT_FALSE(Preferences::HasKey("gone"));
  EXPECT_FALSE(Preferences::HasKey("unflushed"));
}

TEST_F(StoredData, ADamagedLineCostsOnlyItsOwnPreference) {
  // A line holds kind, key and value with tabs between them. The value x is no number, so a is
  // dropped, and b is still read after the rubbish and the empty line.
  m_folder.Write("data/preferences.txt", "i\ta\tx\nrubbish\n\ni\tb\t2\n");
  EXPECT_FALSE(Preferences::HasKey("a"));
  EXPECT_EQ(Preferences::GetInt("b"), 2);
}

TEST_F(StoredData, ASecretOpensOnlyUnchangedAndWithItsOwnKey) {
  const std::string stored = KeyStore::Protect("密码123");
  // Protecting the same text twice gives different results, so equal secrets cannot be told by
  // comparing what is stored.
  EXPECT_NE(stored, KeyStore::Protect("密码123"));
  EXPECT_EQ(KeyStore::Unprotect(stored), "密码123");
  EXPECT_EQ(KeyStore::Unprotect(KeyStore::Protect("")), "");
  EXPECT_FALSE(KeyStore::IsProtected("gcm1:clear"));

  std::string changed = stored;
  // The last digit is exchanged for a different one whatever it was, so the text keeps its form
  // but no longer opens.
  changed.back() = changed.back() == '0' ? '1' : '0';
  EXPECT_FALSE(KeyStore::Unprotect(changed));
  changed.back() = 'x';
  EXPECT_FALSE(KeyStore::Unprotect(changed));
  // Damaged text still counts as protected, which keeps it apart from plain text.
  EXPECT_TRUE(KeyStore::IsProtected(changed));

  using std::filesystem::perms;
  EXPECT_EQ(std::filesystem::status(m_folder.Path("data/secret.key")).permissions(),
            perms::owner_read | perms::owner_write);

  // Another data folder has another key, so the text from the first does not open there.
  const TempFolder otherDevice;
  Folders::Set(Folders::Inside(otherDevice.Path()));
  EXPECT_FALSE(KeyStore::Unprotect(stored));
}

TEST_F(StoredData, TheDeviceIdTravelsWithTheDataFolder) {
  const std::string id = Device::UniqueId();
  const TempFolder nextRun;
  // Asking for the id has written it to this file. With the file copied, the next run finds it and
  // makes no new one.
  nextRun.Write("data/device.id", m_folder.Read("data/device.id"));
  Folders::Set(Folders::Inside(nextRun.Path()));
  EXPECT_EQ(Device::UniqueId(), id);
  EXPECT_EQ(id.size(), 32u);
}

}  // namespace
}  // namespace Engine
