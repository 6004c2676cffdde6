// Shows messages above everything else. Without a text nothing is shown and the handler is never called.
//
// A message replaces an earlier one of the same topic that the trader has not dismissed; the handler of that one is
// never called either.
#pragma once

#include <functional>
#include <string>

#include "ui/contracts/AlertResult.h"

namespace ui {

class IAlertFactory {
public:
    using CloseHandler = std::function<void(AlertResult::Flags pressed)>;

    virtual ~IAlertFactory() = default;

    virtual void error(std::string text, CloseHandler closed = {}, std::string topic = {}) = 0;  // OK
    virtual void information(std::string text, CloseHandler closed = {},
                             std::string topic = {}) = 0;                       // OK; nothing has failed
    virtual void confirmation(std::string text, CloseHandler closed = {}) = 0;  // Yes and No
};

}  // namespace ui
