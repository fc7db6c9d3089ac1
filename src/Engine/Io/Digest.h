// Checksums of bytes, and bytes as hexadecimal text.
#pragma once

#include <optional>

#include "Engine/Io/Bytes.h"

namespace Engine::Digest {

// 32 lower-case hexadecimal digits.
std::string Md5Hex(ByteView data);
// The CRC-32 of zlib and Ethernet; pass an earlier result to continue it.
std::uint32_t Crc32(ByteView data, std::uint32_t earlier = 0);

// For storing a password: 64 hexadecimal digits that are slow to compute (PBKDF2 with SHA-256).
std::string PasswordHashHex(std::string_view password, ByteView salt);

std::string ToHex(ByteView data);
std::optional<Bytes> FromHex(std::string_view digits);

// Unpredictable bytes from the operating system.
Bytes RandomBytes(std::size_t count);

}  // namespace Engine::Digest
