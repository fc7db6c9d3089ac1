/*
 * Wraps OpenSSL and zlib for checksums, password hashes and random bytes, and turns bytes into
 * hexadecimal text and back. Both hash functions pass their raw bytes through ToHex. A failing
 * OpenSSL call becomes a GameError, whereas malformed text in FromHex is an ordinary result
 * without a value.
 */
#include "Engine/Io/Digest.h"

#include <openssl/evp.h>
#include <openssl/rand.h>
#include <zlib.h>

#include <charconv>

#include "QorProtoBase/GameError.h"

namespace Engine::Digest {

std::string Md5Hex(ByteView data) {
  std::uint8_t digest[EVP_MAX_MD_SIZE];
  unsigned length = 0;
  if (!EVP_Digest(data.data(), data.size(), digest, &length, EVP_md5(), nullptr)) throw GameError("MD5 is unavailable");
  return ToHex({digest, length});
}

std::uint32_t Crc32(ByteView data, std::uint32_t earlier) {
  // The library takes a null pointer for a request to start anew.
  if (data.empty()) return earlier;
  return static_cast<std::uint32_t>(crc32_z(earlier, data.data(), data.size()));
}

std::string PasswordHashHex(std::string_view password, ByteView salt) {
  constexpr int kRounds = 100000;
  std::uint8_t hash[32];
  // The rounds and the hash length shape the result, so after a change of either, hashes stored
  // earlier no longer match.
  if (!PKCS5_PBKDF2_HMAC(password.data(), static_cast<int>(password.size()), salt.data(), static_cast<int>(salt.size()),
                         kRounds, EVP_sha256(), sizeof hash, hash)) {
    throw GameError("PBKDF2 is unavailable");
  }
  return ToHex(hash);
}

std::string ToHex(ByteView data) {
  constexpr std::string_view kDigits = "0123456789abcdef";
  std::string text;
  text.reserve(data.size() * 2);
  for (const std::uint8_t byte : data) {
    // The high half comes first: 0x3F gives '3', then 'f'.
    text += kDigits[byte >> 4];
    text += kDigits[byte & 0xF];
  }
  return text;
}

std::optional<Bytes> FromHex(std::string_view digits) {
  if (digits.size() % 2 != 0) return std::nullopt;
  Bytes data(digits.size() / 2);
  for (std::size_t i = 0; i < data.size(); ++i) {
    const char* pair = digits.data() + 2 * i;
    // Both characters must be digits: for "4g" the parser stops after the 4, one short of the
    // pair's end. Upper case is accepted too.
    if (std::from_chars(pair, pair + 2, data[i], 16).ptr != pair + 2) return std::nullopt;
  }
  return data;
}

Bytes RandomBytes(std::size_t count) {
  Bytes data(count);
  if (RAND_bytes(data.data(), static_cast<int>(count)) != 1) throw GameError("the system gives no random bytes");
  return data;
}

}  // namespace Engine::Digest
