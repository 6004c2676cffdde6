// Shows message boxes over the application.
//
// A box with only an OK button is a notice. It may be the only warning that an order was perhaps filled, so it is
// never lost: it survives a reconnect and a logout, and waits while a native page covers the application. Its close
// handler must therefore be guarded. Questions are closed with all other popups, and with what they are about; then
// their handler is never called.
//
// Notices take no tap and no key before they can have been read.
#pragma once

#include <functional>
#include <map>
#include <string>
#include <string_view>

#include "mobile/shell/QuestionSubject.h"
#include "ui/contracts/IAlertFactory.h"

namespace mobile {

class MobileAlertFactory final : public ui::IAlertFactory {
public:
    struct Options {
        ui::AlertResult::Flags buttons = ui::AlertResult::OK;
        std::string_view titleId = {};                                // a text id; empty for no title
        std::map<ui::AlertResult::Flags, std::string> labelIds = {};  // in place of a button's usual caption
        // The button that changes nothing, which keys press by default. 0: No, else Cancel, else the only one.
        ui::AlertResult::Flags refusal = 0;
        bool opensByItself = false;  // a question that no tap of the trader has opened
        // A new box replaces an open or waiting one of the same topic, whose handler is then never called.
        std::string topic = {};
        QuestionSubject about = {};
        CloseHandler closed = {};
    };

    // False when nothing is shown, and the handler will never be called: without a text, or for a question under a
    // native page.
    static bool show(const std::string& text, Options options);
    static bool show(const std::string& text) { return show(text, {}); }
    static void withdraw(std::string_view topic);  // closes the box of this topic without calling its handler
    // For another popup that opens by itself: it waits when notices have to.
    static void showWithNotices(std::function<void()> show, std::string topic = {});
    static void showWaitingNotices();  // once no native page covers the application
    // While the trader has to decide on something within seconds, notices wait, too.
    static void setUndisturbed(bool undisturbed);

    static void ask(std::string_view text, QuestionSubject about, CloseHandler closed);  // Yes and No
    void error(std::string text, CloseHandler closed = {}, std::string topic = {}) override;
    void information(std::string text, CloseHandler closed = {}, std::string topic = {}) override;
    void confirmation(std::string text, CloseHandler closed = {}) override;
    static void confirmationOK(const std::string& text, CloseHandler closed = {});  // its only button is Yes

private:
    static bool canShowNotices();
};

}  // namespace mobile
