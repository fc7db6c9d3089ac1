/*
 * Checks the readers and writers of archives, pictures, digests, signatures and patterns. Most
 * tests make their input with the matching writer and read it back, either in memory or in a
 * temporary folder that belongs to that one test. The same input is then spoiled in one place, so
 * that the refusal can be traced to that change. Archives answer bad input with a GameError, while
 * pictures, signatures and costly patterns answer with an empty or false result.
 */
#include <gmock/gmock.h>

#include "Engine/Io/Digest.h"
#include "Engine/Io/Files.h"
#include "Engine/Io/LocalAddress.h"
#include "Engine/Io/Pictures.h"
#include "Engine/Io/Regex.h"
#include "Engine/Io/SevenZip.h"
#include "Engine/Io/Signature.h"
#include "Engine/Io/ZipArchive.h"
#include "QorProtoBase/GameError.h"
#include "Support/TempFolder.h"

namespace Engine {
namespace {

using testing::ElementsAre;
using testing::Optional;

TEST(Zip, EntriesAreReadInAnyOrderAndByAddress) {
  const TempFolder folder;
  const std::string path = folder.Path("game.pak");
  const Bytes large(3 << 20, 'x');
  WriteZip(path, {{"assets/large", large}, {"assets/plain", ToBytes("plain"), false}, {"empty", {}}});

  const ZipArchive archive(path);
  EXPECT_EQ(archive.EntryCount(), 3);
  // The last entry is read before the first, so reading must not depend on the order in the file.
  EXPECT_EQ(archive.Read(2), Bytes());
  EXPECT_TRUE(archive.Read(*archive.Find("assets/large")) == large);
  EXPECT_EQ(CopyText(LocalAddress::Read(LocalAddress::InArchive(path, "assets/plain"))), "plain");
  EXPECT_THROW(LocalAddress::Read(LocalAddress::InArchive(path, "none")), GameError);
}

TEST(Zip, ADamagedEntryIsNeverHandedOut) {
  const TempFolder folder;
  // The false stores the text as it is, so that the test can find and change it in the raw file.
  WriteZip(folder.Path("a.zip"), {{"entry", ToBytes("the content"), false}});
  const std::string sound = folder.Read("a.zip");

  // Upper case keeps the length, so sizes and offsets still fit and only the entry's checksum can
  // tell the difference.
  EXPECT_THROW(ZipArchive(folder.Write("b.zip", ReplaceAll(sound, "content", "CONTENT"))).Read(0), GameError);
  // A zip file has its directory at the end, so half a file has lost it.
  EXPECT_THROW(ZipArchive(folder.Write("c.zip", sound.substr(0, sound.size() / 2))), GameError);
}

TEST(SevenZip, ExtractsOnlyWhatIsAskedForAndNothingOutsideTheFolder) {
  const TempFolder folder;
  const std::string archive =
      folder.Write("a.7z", AsText(SevenZip::Pack({{"lib/a.so", ToBytes("code")}, {"../evil", ToBytes("!")}})));

  // The first name is in the archive but leads out of the folder, the second is not there; both
  // must end in the same kind of error.
  for (const char* entry : {"../evil", "missing"}) {
    EXPECT_THROW(SevenZip::Extract(archive, folder.Path("out"), entry, 4), GameError);
  }
  // "code" has 4 bytes, so a limit of 3 is one too small, while 4 is just enough below.
  EXPECT_THROW(SevenZip::Extract(archive, folder.Path("out"), "lib/a.so", 3), GameError);
  // The refused calls must leave no file behind, not even a partly written one.
  EXPECT_THAT(Files::List(folder.Path(), Files::Depth::Recursive), ElementsAre("a.7z"));

  SevenZip::Extract(archive, folder.Path("out"), "lib/a.so", 4);
  EXPECT_EQ(folder.Read("out/lib/a.so"), "code");
}

TEST(SevenZip, KeepsNamesThatTheLocaleCannotWrite) {
  EXPECT_EQ(SevenZip::Unpack(SevenZip::Pack({{"青崖/a.ab", {}}})).at(0).name, "青崖/a.ab");
}

TEST(SevenZip, ExtractsNamesWhoseAccentsFollowTheirLetters) {
  const TempFolder folder;
  // Each name starts with two code points that Unicode can also write as one. The file must be
  // found under the bytes given here, not under a composed form.
  for (const std::string name : {"e\u0301.ab", "\u1100\u1161.ab"}) {
    const std::string archive = folder.Write("a.7z", AsText(SevenZip::Pack({{name, ToBytes("content")}})));
    SevenZip::Extract(archive, folder.Path("out"), name, 7);
    EXPECT_EQ(folder.Read("out/" + name), "content");
  }
}

TEST(SevenZip, RefusesDamagedAndOversizedArchives) {
  // Random bytes hardly shrink, so offset 500 lies within the packed content and a cut at 600
  // takes part of it away.
  const Bytes packed = SevenZip::Pack({{"a", Digest::RandomBytes(1000)}});
  Bytes flipped = packed;
  flipped[500] ^= 1;

  EXPECT_EQ(SevenZip::Unpack(packed, 1000).size(), 1u);
  EXPECT_THROW(SevenZip::Unpack(packed, 999), GameError);
  EXPECT_THROW(SevenZip::Unpack(flipped), GameError);
  EXPECT_THROW(SevenZip::Unpack(ByteView(packed).first(600)), GameError);
  EXPECT_THROW(SevenZip::Unpack(AsBytes("<html>not found</html>")), GameError);
}

TEST(Pictures, DecodesWithinItsLimitsOnly) {
  // Two pixels of four bytes. Alpha is only 4 and 8, so the exact comparison below would fail if
  // colours were multiplied by alpha on the way.
  const Pictures::Pixels pixels{2, 1, {1, 2, 3, 4, 5, 6, 7, 8}};
  const Bytes png = Pictures::EncodePng(pixels);

  const std::optional<Pictures::Pixels> decoded = Pictures::Decode(png);
  ASSERT_TRUE(decoded);
  EXPECT_EQ(decoded->width, 2);
  EXPECT_EQ(decoded->rgba, pixels.rgba);
  EXPECT_FALSE(Pictures::Decode(png, {.maxSide = 1}));
  EXPECT_FALSE(Pictures::Decode(png, {.maxFileBytes = 10}));
  // A PNG has 8 bytes of signature and a 25-byte header chunk, so 40 bytes give the size but end
  // inside the next chunk.
  EXPECT_FALSE(Pictures::Decode(ByteView(png).first(40)));
  // This is a complete picture, but in the PGM format.
  EXPECT_FALSE(Pictures::Decode(AsBytes("P5 1 1 255 x")));
}

TEST(Digest, GivesThePublishedValues) {
  EXPECT_EQ(Digest::Md5Hex(AsBytes("abc")), "900150983cd24fb0d6963f7d28e17f72");
  EXPECT_EQ(Digest::Crc32(AsBytes("123456789")), 0xCBF43926u);
  // The second argument carries on an earlier sum: "12345", then nothing, then "6789" must give
  // the same value as the nine digits at once.
  EXPECT_EQ(Digest::Crc32(AsBytes("6789"), Digest::Crc32({}, Digest::Crc32(AsBytes("12345")))), 0xCBF43926u);
  EXPECT_EQ(Digest::Crc32({}), 0u);
}

TEST(Signature, HoldsOnlyForTheSignedBytesAndTheSignersKey) {
  const Bytes privateKey = Digest::RandomBytes(32);
  const Bytes publicKey = Signature::PublicKeyOf(privateKey);
  const Bytes signature = Signature::Sign(AsBytes("code"), privateKey);

  EXPECT_TRUE(Signature::Verify(AsBytes("code"), signature, publicKey));
  EXPECT_FALSE(Signature::Verify(AsBytes("c0de"), signature, publicKey));
  EXPECT_FALSE(Signature::Verify(AsBytes("code"), signature, Signature::PublicKeyOf(Digest::RandomBytes(32))));
  // An empty signature or key gives false and must not throw.
  EXPECT_FALSE(Signature::Verify(AsBytes("code"), {}, publicKey));
  EXPECT_FALSE(Signature::Verify(AsBytes("code"), signature, {}));
}

TEST(Regex, MatchesAndReplacesOverUtf8) {
  const Regex colour("<cid=([0-9]*)>(.*?)</cid>(!)?");
  // The optional third group takes no part in this match and comes back as an empty text, so the
  // number of groups stays the same.
  EXPECT_THAT(colour.Match("a<cid=3>红</cid>"), Optional(ElementsAre("<cid=3>红</cid>", "3", "红", "")));
  // The second tag has no digits and still matches. The last byte is not valid UTF-8 and must pass
  // through unchanged.
  EXPECT_EQ(
      colour.Replace("<cid=1>a</cid>-<cid=>b</cid>\xff", [](const auto& groups) { return std::string(groups[2]); }),
      "a-b\xff");
  // The pattern matches the empty text before 中, then the x, then the empty text at the end. After
  // an empty match the search must move on by a whole character, or it would split the three bytes
  // of 中.
  EXPECT_EQ(Regex("x*").Replace("中x", [](const auto&) { return "."; }), ".中..");
  EXPECT_THROW(Regex("("), GameError);
}

// Plain backtracking would try a number of splits that doubles with each further letter, so the
// search has to give up, and giving up counts as no match.
TEST(Regex, ACostlySearchEndsWithoutAMatch) { EXPECT_FALSE(Regex("^(a+)+$").IsMatch(std::string(200'000, 'a') + "b")); }

}  // namespace
}  // namespace Engine
