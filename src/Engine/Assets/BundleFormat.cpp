#include "Engine/Assets/BundleFormat.h"

#include "Engine/Io/Digest.h"
#include "QorProtoBase/BigEndian.h"
#include "QorProtoBase/GameError.h"

namespace Engine::BundleFormat {
namespace {

constexpr std::string_view kMagic = "ZBND";
constexpr uint32_t kVersion = 1;

void AppendNumber(Bytes& out, size_t number) {
  out.resize(out.size() + sizeof(uint32_t));
  StoreBigEndian(out.data() + out.size() - sizeof(uint32_t), static_cast<uint32_t>(number));
}

void AppendBlock(Bytes& out, ByteView block) {
  AppendNumber(out, block.size());
  out.insert(out.end(), block.begin(), block.end());
}

class Reader {
 public:
  explicit Reader(ByteView bytes) : m_rest(bytes) {}

  ByteView Rest() const { return m_rest; }
  ByteView Block() { return Take(Number()); }

  uint32_t Number() {
    uint32_t number = 0;
    LoadBigEndian(Take(sizeof number).data(), number);
    return number;
  }

 private:
  ByteView Take(size_t count) {
    if (count > m_rest.size()) throw GameError("the bundle is cut short");
    const ByteView taken = m_rest.first(count);
    m_rest = m_rest.subspan(count);
    return taken;
  }

  ByteView m_rest;
};

BundledFile ReadFile(Reader& reader) {
  BundledFile file;
  file.path = CopyText(reader.Block());
  for (uint32_t left = reader.Number(); left > 0; --left) file.assetNames.push_back(CopyText(reader.Block()));
  const ByteView content = reader.Block();
  file.content = Bytes(content.begin(), content.end());
  return file;
}

}  // namespace

Bytes Pack(const std::vector<BundledFile>& files) {
  Bytes body;
  AppendNumber(body, files.size());
  for (const BundledFile& file : files) {
    AppendBlock(body, AsBytes(file.path));
    AppendNumber(body, file.assetNames.size());
    for (const std::string& name : file.assetNames) AppendBlock(body, AsBytes(name));
    AppendBlock(body, file.content);
  }
  Bytes bundle = ToBytes(kMagic);
  AppendNumber(bundle, kVersion);
  AppendNumber(bundle, Digest::Crc32(body));
  bundle.insert(bundle.end(), body.begin(), body.end());
  return bundle;
}

std::vector<BundledFile> Unpack(ByteView bytes) {
  if (!AsText(bytes).starts_with(kMagic)) throw GameError("not a bundle, or enciphered with another key");
  Reader reader(bytes.subspan(kMagic.size()));
  if (reader.Number() != kVersion) throw GameError("the bundle has an unknown version");
  const uint32_t checksum = reader.Number();
  const ByteView body = reader.Rest();

  std::vector<BundledFile> files;
  for (uint32_t left = reader.Number(); left > 0; --left) files.push_back(ReadFile(reader));
  if (Digest::Crc32(body) != checksum) throw GameError("the bundle is damaged");
  return files;
}

}  // namespace Engine::BundleFormat
