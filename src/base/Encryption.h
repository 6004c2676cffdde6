// Encrypts small texts so that only the owner of a key can read or change them (AES-256 in GCM).
#pragma once

#include <cstddef>
#include <optional>
#include <string>
#include <string_view>

namespace base {

inline constexpr std::size_t encryptionKeySize = 32;
std::string newEncryptionKey();

// The name is not part of the result, but the result can be decrypted only with the same name.
std::string encrypt(std::string_view text, std::string_view name, std::string_view key);

// Nothing if the bytes are damaged, or belong to another key or name.
std::optional<std::string> decrypt(std::string_view bytes, std::string_view name, std::string_view key);

}  // namespace base
