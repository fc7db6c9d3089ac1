/*
 * Signs data and checks signatures with Ed25519 through OpenSSL. Sign and PublicKeyOf get their
 * key from PrivateKey and throw on failure, whereas Verify answers each failure with false. Keys
 * and contexts are held by smart pointers, so they are freed on each way out.
 */
#include "Engine/Io/Signature.h"

#include <openssl/evp.h>

#include <memory>

#include "QorProtoBase/GameError.h"

namespace Engine::Signature {
namespace {

using Key = std::unique_ptr<EVP_PKEY, decltype(&EVP_PKEY_free)>;
using Context = std::unique_ptr<EVP_MD_CTX, decltype(&EVP_MD_CTX_free)>;

constexpr std::size_t kKeyBytes = 32;
constexpr std::size_t kSignatureBytes = 64;

Key PrivateKey(ByteView bytes) {
  // OpenSSL checks the length itself and returns null for a wrong one.
  Key key(EVP_PKEY_new_raw_private_key(EVP_PKEY_ED25519, nullptr, bytes.data(), bytes.size()), EVP_PKEY_free);
  if (!key) throw GameError("a private signing key has 32 bytes");
  return key;
}

}  // namespace

bool Verify(ByteView data, ByteView signature, ByteView publicKey) {
  // Must come before the key is made, which reads kKeyBytes whatever the view holds.
  if (signature.size() != kSignatureBytes || publicKey.size() != kKeyBytes) return false;
  const Key key(EVP_PKEY_new_raw_public_key(EVP_PKEY_ED25519, nullptr, publicKey.data(), kKeyBytes), EVP_PKEY_free);
  const Context context(EVP_MD_CTX_new(), EVP_MD_CTX_free);
  // Only 1 means success; errors may be negative, so a test for non-zero would accept them. The
  // digest stays null because Ed25519 does its own hashing.
  return key && context && EVP_DigestVerifyInit(context.get(), nullptr, nullptr, nullptr, key.get()) == 1 &&
         EVP_DigestVerify(context.get(), signature.data(), signature.size(), data.data(), data.size()) == 1;
}

Bytes PublicKeyOf(ByteView privateKey) {
  Bytes publicKey(kKeyBytes);
  // Goes in as the room in the buffer and comes back as the length written.
  std::size_t length = publicKey.size();
  if (EVP_PKEY_get_raw_public_key(PrivateKey(privateKey).get(), publicKey.data(), &length) != 1) {
    throw GameError("deriving the public key failed");
  }
  return publicKey;
}

Bytes Sign(ByteView data, ByteView privateKey) {
  const Key key = PrivateKey(privateKey);
  const Context context(EVP_MD_CTX_new(), EVP_MD_CTX_free);
  Bytes signature(kSignatureBytes);
  std::size_t length = signature.size();
  if (!context || EVP_DigestSignInit(context.get(), nullptr, nullptr, nullptr, key.get()) != 1 ||
      EVP_DigestSign(context.get(), signature.data(), &length, data.data(), data.size()) != 1) {
    throw GameError("signing failed");
  }
  return signature;
}

}  // namespace Engine::Signature
