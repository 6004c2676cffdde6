#include "base/LocalStore.h"

#include "base/FileStore.h"
#include "base/NumberText.h"

namespace base {

StoredValues::StoredValues(FileStore& files, std::string file) : mFiles(files), mFile(std::move(file)) { load(); }

void StoredValues::load() {
    const auto content = mFiles.read(Folder::storage, mFile);
    if (!content && !mFiles.modified(Folder::storage, mFile)) return;  // the first run
    const auto values = fromAmf3(content.value_or(std::string()));
    if (const auto map = values ? values->object<Map>() : nullptr)
        mValues = map;
    else
        mMayWrite = keepAside();
}

bool StoredValues::keepAside() {
    constexpr int most = 100;
    for (int i = 1; i <= most; ++i) {
        const auto name = mFile + ".unreadable" + (i == 1 ? "" : base::toText(i));
        if (!mFiles.modified(Folder::storage, name)) return mFiles.rename(Folder::storage, mFile, name);
    }
    return false;
}

void StoredValues::clear() {
    mValues->removeAllValues();
    mFiles.remove(Folder::storage, mFile);
    mMayWrite = true;
}

Result<void> StoredValues::flush() {
    if (!mMayWrite) return Error{1, mFile + " holds what could not be read"};
    const auto content = toAmf3(mValues);
    if (!content) return content.error();
    return mFiles.write(Folder::storage, mFile, *content);
}

std::shared_ptr<StoredValues> LocalStore::open(std::string_view name) {
    auto& values = mOpened[std::string(name)];
    if (!values) values = std::make_shared<StoredValues>(mFiles, std::string(name) + ".store");
    return values;
}

}  // namespace base
