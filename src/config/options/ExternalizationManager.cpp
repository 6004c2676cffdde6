/*
 * Gives each object type a store of its own and translates descriptors into the keys used there. A
 * type has to be registered before its objects can be handled. Saving takes the value from the
 * host and opening hands it back, while export and import move values in and out without asking
 * the host.
 */
#include "config/options/ExternalizationManager.h"

#include <algorithm>

namespace config {

// The pointer stays valid when further types are registered, as each repository is allocated
// separately.
UserProfile* ExternalizationManager::profile(ExternalObjectType type) const {
    const auto found = mRepositories.find(type);
    return found == mRepositories.end() ? nullptr : &found->second->profile;
}

bool ExternalizationManager::registerRepository(ExternalObjectType type, std::string_view storeName) {
    // Two types in one store would collide, because a layout and a template both named "A" have
    // the same key.
    const bool taken = std::ranges::any_of(mRepositories, [&](const auto& entry) {
        return entry.first == type || entry.second->storeName == storeName;
    });
    if (taken) return false;
    mRepositories.emplace(type,
                          std::make_unique<Repository>(std::string(storeName), UserProfile(mStores, storeName)));
    return true;
}

void ExternalizationManager::finilize() {
    for (auto& [type, repository] : mRepositories) repository->profile.close();
}

std::vector<ExternalObjectDescriptor> ExternalizationManager::getObjectDescriptors(ExternalObjectType type) const {
    std::vector<ExternalObjectDescriptor> objects;
    if (const auto* stored = profile(type)) {
        for (const auto& key : stored->keys()) objects.push_back(ExternalObjectDescriptor::fromKey(type, key));
    }
    // Profiles may share a name and differ in their description; a stable sort leaves those in the
    // order of the store's keys.
    std::ranges::stable_sort(objects, {}, &ExternalObjectDescriptor::name);
    return objects;
}

// For the same reason a name can occur more than once here.
std::vector<std::string> ExternalizationManager::getObjectNames(ExternalObjectType type) const {
    std::vector<std::string> names;
    for (auto& object : getObjectDescriptors(type)) names.push_back(std::move(object.name));
    return names;
}

bool ExternalizationManager::saveObject(const ExternalObjectDescriptor& object) {
    auto* stored = profile(object.type);
    auto value = stored ? mApplication.writeObjectToExternal(object) : base::Value();
    // Without a store the value is absent as well, so the null pointer is not followed.
    return value.hasValue() && stored->setValue(object.toKey(), std::move(value));
}

// The host is not called if nothing is stored; otherwise its own answer is the result.
bool ExternalizationManager::openObject(const ExternalObjectDescriptor& object) {
    const auto value = exportObject(object);
    return value.hasValue() && mApplication.readObjectFromExternal(object, value);
}

// An object cannot change its type this way. A profile's description and flag are part of its key,
// so changing either of them is a rename too.
bool ExternalizationManager::renameObject(const ExternalObjectDescriptor& from,
                                          const ExternalObjectDescriptor& to) {
    auto* stored = profile(from.type);
    return stored && from.type == to.type && stored->renameValue(from.toKey(), to.toKey());
}

bool ExternalizationManager::removeObject(const ExternalObjectDescriptor& object) {
    auto* stored = profile(object.type);
    return stored && stored->removeValue(object.toKey());
}

base::Value ExternalizationManager::exportObject(const ExternalObjectDescriptor& object) const {
    const auto* stored = profile(object.type);
    return stored ? stored->getValue(object.toKey()) : base::Value();
}

// A descriptor without a value is refused, so an import cannot blank out a stored object.
bool ExternalizationManager::importObject(const ExternalObjectDescriptor& object) {
    auto* stored = profile(object.type);
    return stored && object.value.hasValue() && stored->setValue(object.toKey(), object.value);
}

}  // namespace config
