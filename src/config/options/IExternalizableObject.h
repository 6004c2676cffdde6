// An object that writes its content into a plain record and reads it back.
#pragma once

#include <memory>

#include "base/Record.h"

namespace config {

class IExternalizableObject {
public:
    virtual ~IExternalizableObject() = default;

    virtual std::shared_ptr<base::Record> writeToExternal() const = 0;
    virtual bool readFromExternal(const base::Record& record) = 0;
    virtual bool isExternalValid(const base::Record& record) const = 0;
};

}  // namespace config
