#include "base/Encryption.h"

#include <cryptopp/aes.h>
#include <cryptopp/gcm.h>
#include <cryptopp/osrng.h>

namespace base {
namespace {

constexpr std::size_t nonceSize = 12, tagSize = 16;

CryptoPP::byte* bytesOf(std::string& text) { return reinterpret_cast<CryptoPP::byte*>(text.data()); }
const CryptoPP::byte* bytesOf(std::string_view text) {
    return reinterpret_cast<const CryptoPP::byte*>(text.data());
}

std::string randomBytes(std::size_t size) {
    std::string bytes(size, '\0');
    CryptoPP::AutoSeededRandomPool().GenerateBlock(bytesOf(bytes), size);
    return bytes;
}

}  // namespace

std::string newEncryptionKey() { return randomBytes(encryptionKeySize); }

// The nonce, the tag and the encrypted text.
std::string encrypt(std::string_view text, std::string_view name, std::string_view key) {
    std::string result = randomBytes(nonceSize);
    result.resize(nonceSize + tagSize + text.size());
    auto* bytes = bytesOf(result);
    CryptoPP::GCM<CryptoPP::AES>::Encryption cipher;
    cipher.SetKeyWithIV(bytesOf(key), key.size(), bytes, nonceSize);
    cipher.EncryptAndAuthenticate(bytes + nonceSize + tagSize, bytes + nonceSize, tagSize, bytes, nonceSize,
                                  bytesOf(name), name.size(), bytesOf(text), text.size());
    return result;
}

std::optional<std::string> decrypt(std::string_view bytes, std::string_view name, std::string_view key) {
    if (key.size() != encryptionKeySize || bytes.size() < nonceSize + tagSize) return std::nullopt;
    const auto *nonce = bytesOf(bytes), *tag = nonce + nonceSize, *encrypted = tag + tagSize;
    std::string text(bytes.size() - nonceSize - tagSize, '\0');
    CryptoPP::GCM<CryptoPP::AES>::Decryption cipher;
    cipher.SetKeyWithIV(bytesOf(key), key.size(), nonce, nonceSize);
    const bool isIntact = cipher.DecryptAndVerify(bytesOf(text), tag, tagSize, nonce, nonceSize, bytesOf(name),
                                                  name.size(), encrypted, text.size());
    return isIntact ? std::optional(std::move(text)) : std::nullopt;
}

}  // namespace base
