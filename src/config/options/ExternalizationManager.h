// Keeps the named objects of a host application, each type in a local store of its own.
// Every operation fails for a type without a store.
#pragma once

#include <map>
#include <string>
#include <vector>

#include "config/options/IExternalizableApplication.h"
#include "config/options/UserProfile.h"

namespace config {

class ExternalizationManager {
public:
    ExternalizationManager(IExternalizableApplication& application, base::LocalStore& stores)
        : mApplication(application), mStores(stores) {}

    bool registerRepository(ExternalObjectType type,
                            std::string_view storeName);  // each type has one store and each store one type
    void finilize();                                      // writes all stores to their files

    std::vector<ExternalObjectDescriptor> getObjectDescriptors(ExternalObjectType type) const;  // by name
    std::vector<std::string> getObjectNames(ExternalObjectType type) const;

    bool saveObject(const ExternalObjectDescriptor& object);  // asks the host for the value
    bool openObject(const ExternalObjectDescriptor& object);  // passes the stored value to the host
    bool renameObject(const ExternalObjectDescriptor& from, const ExternalObjectDescriptor& to);
    bool removeObject(const ExternalObjectDescriptor& object);
    base::Value exportObject(const ExternalObjectDescriptor& object) const;
    bool importObject(const ExternalObjectDescriptor& object);  // stores the value that it carries

private:
    struct Repository {
        std::string storeName;
        UserProfile profile;
    };

    UserProfile* profile(ExternalObjectType type) const;

    IExternalizableApplication& mApplication;
    base::LocalStore& mStores;
    std::map<ExternalObjectType, std::unique_ptr<Repository>> mRepositories;
};

}  // namespace config
