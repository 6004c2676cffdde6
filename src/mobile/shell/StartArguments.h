// What the client was given at the start of this run. It is never stored.
#pragma once

#include <string>

#include "base/Context.h"
#include "base/DeviceClass.h"

namespace mobile {

struct StartArguments {
    std::string practiceBroker;  // its address; adds a practice connection for each protocol family
    base::LayoutKind layout = base::LayoutKind::phone;

    static StartArguments& instance() { return base::Context::current().get<StartArguments>(); }
};

}  // namespace mobile
