#include "base/Digests.h"

#define CRYPTOPP_ENABLE_NAMESPACE_WEAK 1
#include <cryptopp/md2.h>
#include <cryptopp/md5.h>
#include <cryptopp/sha.h>

namespace base {
namespace {

template <class Hash>
std::string digest(std::string_view bytes) {
    std::string result(Hash::DIGESTSIZE, '\0');
    Hash().CalculateDigest(reinterpret_cast<CryptoPP::byte*>(result.data()),
                           reinterpret_cast<const CryptoPP::byte*>(bytes.data()), bytes.size());
    return result;
}

}  // namespace

std::string sha1(std::string_view bytes) { return digest<CryptoPP::SHA1>(bytes); }

std::string md5(std::string_view bytes) { return digest<CryptoPP::Weak::MD5>(bytes); }

std::string md2(std::string_view bytes) { return digest<CryptoPP::Weak::MD2>(bytes); }

std::string toHex(std::string_view bytes) {
    constexpr std::string_view digits = "0123456789abcdef";
    std::string text;
    text.reserve(bytes.size() * 2);
    for (const char byte : bytes) {
        text += digits[static_cast<unsigned char>(byte) >> 4];
        text += digits[byte & 15];
    }
    return text;
}

}  // namespace base
