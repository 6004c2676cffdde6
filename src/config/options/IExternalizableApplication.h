// The host whose objects an ExternalizationManager stores. Only the host knows what the stored values mean.
#pragma once

#include "config/options/ExternalObjectDescriptor.h"

namespace config {

class IExternalizableApplication {
public:
    virtual ~IExternalizableApplication() = default;

    virtual base::Value writeObjectToExternal(
        const ExternalObjectDescriptor& object) = 0;  // absent: nothing to store
    virtual bool readObjectFromExternal(const ExternalObjectDescriptor& object, const base::Value& value) = 0;
    virtual bool isExternalValid(const ExternalObjectDescriptor& object, const base::Value& value) const = 0;
};

}  // namespace config
