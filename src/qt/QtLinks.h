// Hands links to the device's browser, mail, telephone and store.
#pragma once

#include "base/ports/Links.h"

namespace qt {

class QtLinks final : public base::Links {
public:
    bool open(std::string_view url) override;
};

}  // namespace qt
