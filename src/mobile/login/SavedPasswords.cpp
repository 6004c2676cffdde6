/*
 * Keeps one password per connection and login in the secret store, under keys such as
 * "a%2Eb.c.password" for connection "a.b" and login "c". The stored value is a 16-bit length
 * followed by the password's bytes, so that read can tell a cut-off value from a whole one. Saving
 * and clearing do nothing while the store is unavailable.
 */
#include "mobile/login/SavedPasswords.h"

#include "base/ByteReader.h"
#include "base/ByteWriter.h"
#include "base/CrashReport.h"
#include "base/ports/SecretStore.h"

namespace mobile {

// A dot in the id would make two connections share a key: "a.b" with "c", "a" with "b.c".
std::string SavedPasswords::keyPrefix(std::string_view connectionId) {
    // The percent sign is escaped too, else the connections "a.b" and "a%2Eb" would share a
    // prefix. The dot at the end keeps clearConnection for "a" from matching the keys of "ab".
    std::string prefix;
    for (const char each : connectionId) {
        if (each == '.')
            prefix += "%2E";
        else if (each == '%')
            prefix += "%25";
        else
            prefix += each;
    }
    return prefix + ".";
}

std::string SavedPasswords::key(std::string_view connectionId, std::string_view login) {
    return keyPrefix(connectionId).append(login).append(".password");
}

bool SavedPasswords::isAvailable() const {
    if (!mStore.available()) base::CrashReport::log("Encrypted storage is not suppored");
    return mStore.available();
}

base::Subscription SavedPasswords::read(std::string_view connectionId, std::string_view login,
                                        std::function<void(const std::string&)> answer) {
    // Called for its log entry alone; the store is asked in either case.
    isAvailable();
    return mStore.read(key(connectionId, login), [answer = std::move(answer)](std::optional<std::string> secret) {
        // A missing secret and a cut-off one both answer with an empty string, so the caller can't
        // tell them apart.
        if (!secret) return answer({});
        base::ByteReader bytes(*secret);
        const std::string password(bytes.readBytes(bytes.readUint16()));
        if (bytes.failed()) base::CrashReport::log("Failed to read the password from bytearray: it is cut off");
        answer(bytes.failed() ? std::string() : password);
    });
}

void SavedPasswords::save(std::string_view connectionId, std::string_view login, const std::string& password) {
    if (!isAvailable()) return;
    // The length must fit in the 16 bits written below: 65535 bytes still do, while 65536 would be
    // stored as 0.
    if (password.size() > 0xFFFF) return base::CrashReport::log("Failed to save password: it is too long");
    base::ByteWriter bytes;
    bytes.writeUint16(static_cast<std::uint16_t>(password.size()));
    bytes.writeBytes(password);
    mStore.write(key(connectionId, login), std::move(bytes).bytes(), [](bool written) {
        if (!written) base::CrashReport::log("Failed to save password: the store refuses it");
    });
}

void SavedPasswords::clear(std::string_view connectionId, std::string_view login) {
    if (mStore.available()) mStore.remove(key(connectionId, login));
}

void SavedPasswords::clearConnection(std::string_view connectionId) {
    if (mStore.available()) mStore.removeAll(keyPrefix(connectionId));
}

void SavedPasswords::clearAll() {
    // Every key begins with the empty prefix.
    if (mStore.available()) mStore.removeAll({});
}

}  // namespace mobile
