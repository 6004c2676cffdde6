#include "mobile/deposits/pages/SavedBankAccount.h"

#include "base/ByteReader.h"
#include "base/ByteWriter.h"
#include "base/CrashReport.h"
#include "base/StringUtils.h"

namespace mobile {
namespace {

void logRefusedChange(bool succeeded) {
    if (!succeeded) base::CrashReport::log("Failed to encrypt/clear bank account: the store refuses it");
}

}  // namespace

// The secret is "ROUTING_ACCOUNT" after its length in two bytes.
base::Subscription SavedBankAccount::read(std::function<void(std::optional<BankAccount>)> done) const {
    return mStore.read(mKey, [done](std::optional<std::string> secret) {
        if (!secret) return done({});
        base::ByteReader bytes(*secret);
        const auto numbers = base::StringUtils::split(bytes.readBytes(bytes.readUint16()), '_');
        if (bytes.failed() || numbers.size() != 2) {
            base::CrashReport::log("Failed to decrypt bank account: it is cut off");
            return done({});
        }
        done(BankAccount{.routingNumber = std::string(numbers[0]), .accountNumber = std::string(numbers[1])});
    });
}

void SavedBankAccount::save(const BankAccount& account) const {
    const auto text = account.routingNumber + "_" + account.accountNumber;
    base::ByteWriter bytes;
    bytes.writeUint16(static_cast<std::uint16_t>(text.size()));
    bytes.writeBytes(text);
    mStore.write(mKey, std::move(bytes).bytes(), logRefusedChange);
}

void SavedBankAccount::remove() const { mStore.remove(mKey, logRefusedChange); }

}  // namespace mobile
