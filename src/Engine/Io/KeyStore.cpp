#include "Engine/Io/KeyStore.h"

#include <openssl/evp.h>

#include <memory>

#include "Engine/Io/Digest.h"
#include "Engine/Io/KeptRandom.h"
#include "QorProtoBase/GameError.h"

// A protected text is the prefix, then nonce, tag and enciphered bytes in hexadecimal.
namespace Engine::KeyStore {
namespace {

using Context = std::unique_ptr<EVP_CIPHER_CTX, decltype(&EVP_CIPHER_CTX_free)>;

constexpr std::string_view kPrefix = "gcm1:";
constexpr std::size_t kKeyBytes = 32;
constexpr std::size_t kNonceBytes = 12;
constexpr std::size_t kTagBytes = 16;
constexpr std::size_t kHeadBytes = kNonceBytes + kTagBytes;

enum Direction { kDecipher = 0, kEncipher = 1 };

// Works in place on the bytes behind the head; writes the tag when enciphering and checks it when deciphering.
bool Transform(Bytes& sealed, Direction direction) {
  std::uint8_t* tag = sealed.data() + kNonceBytes;
  std::uint8_t* body = sealed.data() + kHeadBytes;
  const int bodyBytes = static_cast<int>(sealed.size() - kHeadBytes);
  const Bytes& key = KeptRandom("secret.key", kKeyBytes);
  const Context context(EVP_CIPHER_CTX_new(), EVP_CIPHER_CTX_free);
  EVP_CIPHER_CTX* cipher = context.get();
  int written = 0;
  return cipher && EVP_CipherInit_ex(cipher, EVP_aes_256_gcm(), nullptr, key.data(), sealed.data(), direction) &&
         EVP_CipherUpdate(cipher, body, &written, body, bodyBytes) &&
         (direction == kEncipher || EVP_CIPHER_CTX_ctrl(cipher, EVP_CTRL_GCM_SET_TAG, kTagBytes, tag)) &&
         EVP_CipherFinal_ex(cipher, body + written, &written) > 0 &&
         (direction == kDecipher || EVP_CIPHER_CTX_ctrl(cipher, EVP_CTRL_GCM_GET_TAG, kTagBytes, tag));
}

std::optional<Bytes> SealedBytes(std::string_view stored) {
  return IsProtected(stored) ? Digest::FromHex(stored.substr(kPrefix.size())) : std::nullopt;
}

}  // namespace

std::string Protect(std::string_view secret) {
  Bytes sealed = Digest::RandomBytes(kNonceBytes);
  sealed.resize(kHeadBytes);
  sealed.insert(sealed.end(), secret.begin(), secret.end());
  if (!Transform(sealed, kEncipher)) throw GameError("protecting a secret failed");
  return std::string(kPrefix) + Digest::ToHex(sealed);
}

// Also once it is damaged: then it must not pass for a secret in clear.
bool IsProtected(std::string_view stored) {
  return stored.starts_with(kPrefix) && stored.size() >= kPrefix.size() + 2 * kHeadBytes;
}

std::optional<std::string> Unprotect(std::string_view stored) {
  std::optional<Bytes> sealed = SealedBytes(stored);
  if (!sealed || !Transform(*sealed, kDecipher)) return std::nullopt;
  return CopyText(ByteView(*sealed).subspan(kHeadBytes));
}

}  // namespace Engine::KeyStore
