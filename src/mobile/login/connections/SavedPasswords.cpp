#include "mobile/login/connections/SavedPasswords.h"

#include "base/ByteReader.h"
#include "base/ByteWriter.h"
#include "base/CrashReport.h"
#include "base/Log.h"
#include "base/ports/SecretStore.h"

namespace mobile {

namespace {

constexpr std::string_view keySuffix = ".password";  // the store has other secrets too

void writeSecret(base::SecretStore& store, const std::string& key, const std::string& secret, bool mayReset);

// A reset removes all secrets, so it is only for a store from which they cannot be read anyway.
void resetAndWriteAgain(base::SecretStore& store, const std::string& key, const std::string& secret) {
    store.checkReadable([&store, key, secret](bool readable) {
        if (readable) return;
        base::CrashReport::log("Reset the ELS and try again");
        store.removeAll({}, {}, [&store, key, secret](bool removed) {
            if (!removed) return base::Log::error("Failed to reset the ELS: the store refuses it");
            writeSecret(store, key, secret, false);
        });
    });
}

void writeSecret(base::SecretStore& store, const std::string& key, const std::string& secret, bool mayReset) {
    store.write(key, secret, [&store, key, secret, mayReset](bool written) {
        if (written) return;
        base::Log::error("Failed to save password: the store refuses it");
        if (mayReset) resetAndWriteAgain(store, key, secret);
    });
}

}  // namespace

SavedPasswords::SavedPasswords(base::SecretStore& store) : mStore(store) {
    if (!isAvailable()) base::CrashReport::log("Encrypted storage is not suppored");
}

bool SavedPasswords::isAvailable() const { return mStore.mayBeAvailable(); }

// A dot in the id would make two connections share a key: "a.b" with "c", "a" with "b.c".
std::string SavedPasswords::keyPrefix(std::string_view connectionId) {
    std::string key;
    for (const char each : connectionId) {
        if (each == '.')
            key += "%2E";
        else if (each == '%')
            key += "%25";
        else
            key += each;
    }
    return key + ".";
}

std::string SavedPasswords::key(std::string_view connectionId, std::string_view login) {
    return keyPrefix(connectionId).append(login).append(keySuffix);
}

bool SavedPasswords::contains(std::string_view connectionId, std::string_view login) const {
    return mStore.contains(key(connectionId, login));
}

base::Subscription SavedPasswords::read(std::string_view connectionId, std::string_view login,
                                        std::function<void(const std::string&)> answer) {
    return mStore.read(key(connectionId, login), [answer = std::move(answer)](std::optional<std::string> secret) {
        if (!secret) return answer({});
        base::ByteReader bytes(*secret);
        const std::string password(bytes.readBytes(bytes.readUint16()));
        if (bytes.failed()) base::Log::error("Failed to read the password from bytearray: it is cut off");
        answer(bytes.failed() ? std::string() : password);
    });
}

void SavedPasswords::save(std::string_view connectionId, std::string_view login, const std::string& password) {
    if (password.size() > 0xFFFF) return base::Log::error("Failed to save password: it is too long");
    base::ByteWriter bytes;
    bytes.writeUint16(static_cast<std::uint16_t>(password.size()));
    bytes.writeBytes(password);
    writeSecret(mStore, key(connectionId, login), std::move(bytes).bytes(), true);
}

void SavedPasswords::clear(std::string_view connectionId, std::string_view login) {
    mStore.remove(key(connectionId, login));
}

void SavedPasswords::clearConnection(std::string_view connectionId) {
    mStore.removeAll(keyPrefix(connectionId), std::string(keySuffix));
}

void SavedPasswords::clearAll() { mStore.removeAll({}, std::string(keySuffix)); }

}  // namespace mobile
