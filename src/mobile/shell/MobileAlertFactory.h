// Shows message boxes over the application.
#pragma once

#include <map>
#include <string>
#include <string_view>

#include "ui/contracts/IAlertFactory.h"

namespace mobile {

class MobileAlertFactory final : public ui::IAlertFactory {
public:
    struct Options {
        ui::AlertResult::Flags buttons = ui::AlertResult::OK;
        std::string_view titleId = {};                                // of the application's texts; none: no title
        std::map<ui::AlertResult::Flags, std::string> labelIds = {};  // in place of a button's usual caption
        CloseHandler closed = {};
    };

    // False when nothing is shown, and the handler will never be called: without a text, or under a native page.
    static bool show(const std::string& text, Options options);
    static bool show(const std::string& text) { return show(text, {}); }

    void error(std::string text, CloseHandler closed = {}) override;
    void confirmation(std::string text, CloseHandler closed = {}) override;
};

}  // namespace mobile
