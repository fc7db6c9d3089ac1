/*
 * Checks a virtual file system that asks a local folder first and a zip package second, and the
 * folder and file helpers of the same library. The fixture writes the package, spoils one entry in
 * it and then registers the two drivers, whose order decides which one answers. Tests read by name
 * and compare either the content or the error text.
 */
#include <gmock/gmock.h>

#include "Engine/Io/ZipArchive.h"
#include "GameBase/services/DFileUtil.h"
#include "QorGameLib/XFileUtil.h"
#include "QorGameLib/vfs/VfsLocalFsDriver.h"
#include "QorGameLib/vfs/ZipVfsDriver.h"
#include "Support/TempFolder.h"

namespace TzGame {
namespace {

using testing::ElementsAre;
using testing::StartsWith;

class Vfs : public testing::Test {
 protected:
  Vfs() {
    Engine::WriteZip(m_package, {{"assets/ab/both.ab", Engine::ToBytes("packaged")},
                                 {"assets/ab/hidden.ab", Engine::ToBytes("packaged")},
                                 {"assets/ab/torn.ab", Engine::ToBytes("sound content"), false},
                                 {"assets/bin/y", Engine::ToBytes("y")}});
    // Both words have five letters, so the offsets in the package stay valid and only the content
    // of torn.ab stops matching its recorded checksum.
    m_folder.Write("game.pak", ReplaceAll(m_folder.Read("game.pak"), "sound", "wrong"));
    m_system.AddVfsDriver(std::make_unique<VfsLocalFsDriver>(m_folder.Path("ab/")));
    m_system.AddVfsDriver(std::make_unique<ZipVfsDriver>(m_package));
  }

  // The content, or the error text.
  std::string Read(const std::string& name) {
    std::string errInfo;
    const auto reader = m_system.OpenReader(name, errInfo);
    const std::optional<Bytes> content = reader ? reader->Read(errInfo) : std::nullopt;
    return content ? Engine::CopyText(*content) : errInfo;
  }

  TempFolder m_folder;
  // Uses m_folder in its initializer, so it must stay declared after it.
  std::string m_package = m_folder.Path("game.pak");
  VfsSystem m_system;
};

TEST_F(Vfs, TheFolderHidesThePackageOnceItsAnswersAreForgotten) {
  EXPECT_EQ(m_system.GetWWWPath("both.ab"), "jar:file://" + m_package + "!/assets/ab/both.ab");
  const std::string downloaded = m_folder.Write("ab/both.ab", "downloaded");
  // The folder was already asked for this name, and its remembered answer hides the new file until
  // the cache is cleared.
  EXPECT_EQ(Read("both.ab"), "packaged");

  m_system.ClearFileExistCache();

  EXPECT_EQ(Read("both.ab"), "downloaded");
  EXPECT_EQ(m_system.GetWWWPath("both.ab"), downloaded);
}

TEST_F(Vfs, TellsWhyAFileCannotBeRead) {
  // An empty file in the folder still hides the packaged one: the read fails instead of falling
  // through to the package.
  m_folder.Write("ab/hidden.ab", "");
  EXPECT_THAT(Read("hidden.ab"), StartsWith("read file failed, empty: "));
  EXPECT_EQ(Read("torn.ab"), "io-QorGame.ZipVfsDriver");
  // Short names are looked up below assets/ab/, so y is found only by its full path.
  EXPECT_EQ(Read("y"), "file not exist: ");
  EXPECT_EQ(Read("assets/bin/y"), "y");
  // From ab/ this path would lead to the package itself, which exists, yet it is not served.
  EXPECT_EQ(Read("../game.pak"), "file not exist: ");
  EXPECT_FALSE(ZipVfsDriver(m_folder.Path("none.pak")).IsFileExist("both.ab"));
}

TEST(XFileUtil, TellsItsHookEveryFolderThatItCreates) {
  const TempFolder folder;
  std::vector<std::string> created;
  XFileUtil::m_setImpFunc = [&](const std::string& path) { created.push_back(path); };

  EXPECT_TRUE(XFileUtil::CreateDir(folder.Path("b/c/")));
  // Both folders exist by now, so the call succeeds without telling the hook again.
  EXPECT_TRUE(XFileUtil::CreateDir(folder.Path("b/c")));

  EXPECT_THAT(created, ElementsAre(folder.Path("b"), folder.Path("b/c")));
}

TEST(XFileUtil, FailuresAreAnswersAndNeverErrors) {
  const TempFolder folder;
  const std::string file = folder.Write("file", "");
  std::string errInfo;

  EXPECT_FALSE(XFileUtil::WriteToFile(file, "below", AsBytes("x")));
  EXPECT_FALSE(XFileUtil::CreateDir(file + "/below"));
  EXPECT_TRUE(XFileUtil::DeleteDir(folder.Path("missing")));
  EXPECT_FALSE(DFileUtil::ReadFile(file, errInfo));
  EXPECT_EQ(errInfo, "read file failed, empty: " + file + ", expect size: 0");
}

}  // namespace
}  // namespace TzGame
