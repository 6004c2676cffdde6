/*
 * Loads a set of values from its AMF3 file on opening, works on it in memory and writes it back
 * whole on flush. A file that does not decode to a Map is renamed first; if that fails, flush
 * refuses to write, so the old content survives. Sets are cached by name.
 */
#include "base/LocalStore.h"

#include "base/FileStore.h"
#include "base/NumberText.h"

namespace base {

StoredValues::StoredValues(FileStore& files, std::string file, StoreFailureHandler onFailure)
    : mFiles(files), mFile(std::move(file)), mOnFailure(std::move(onFailure)) {
    load();
}

void StoredValues::load() {
    const auto content = mFiles.read(Folder::storage, mFile);
    // A file that gives no content but does exist is no first run: it goes on to decoding and may
    // be set aside.
    if (!content && !mFiles.modified(Folder::storage, mFile)) return;  // the first run
    const auto values = fromAmf3(content.value_or(std::string()));
    if (const auto map = values ? values->object<Map>() : nullptr) {
        mValues = map;
        return;
    }
    const auto aside = keepAside();
    mMayWrite = aside.has_value();
    report(StoreFailure::Kind::unreadable, aside.value_or(mFile));
}

void StoredValues::report(StoreFailure::Kind kind, const std::string& file) const {
    if (mOnFailure) mOnFailure({kind, file});
}

std::optional<std::string> StoredValues::keepAside() const {
    constexpr int most = 100;
    for (int i = 1; i <= most; ++i) {
        const auto name = mFile + ".unreadable" + (i == 1 ? "" : base::toText(i));
        // Names already taken are skipped, so earlier copies stay: ".unreadable", then
        // ".unreadable2" up to ".unreadable100".
        if (mFiles.modified(Folder::storage, name)) continue;
        return mFiles.rename(Folder::storage, mFile, name) ? std::optional(name) : std::nullopt;
    }
    return std::nullopt;
}

void StoredValues::clear() {
    mValues->removeAllValues();
    mFiles.remove(Folder::storage, mFile);
    // Clearing gives up the old content, so flush may write again.
    mMayWrite = true;
}

Result<void> StoredValues::flush() {
    auto written = write();
    if (!written) report(StoreFailure::Kind::unsaved, mFile);
    return written;
}

Result<void> StoredValues::write() {
    if (!mMayWrite) return Error{1, mFile + " holds what could not be read"};
    const auto content = toAmf3(mValues);
    if (!content) return content.error();
    return mFiles.write(Folder::storage, mFile, *content);
}

std::shared_ptr<StoredValues> LocalStore::open(std::string_view name) {
    auto& values = mOpened[std::string(name)];
    if (!values) values = std::make_shared<StoredValues>(mFiles, std::string(name) + ".store", mOnFailure);
    return values;
}

}  // namespace base
