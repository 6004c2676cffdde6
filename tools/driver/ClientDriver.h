// Runs the whole client on the given ports and uses it like a trader: by taps, drags and typing on what is visible.
// Tests, `script/shot` and the benchmarks all drive the client through this class.
//
//     client.startWithSession();
//     client.tapText("EUR/USD");
//     client.tapText("BtnSubmit"_text);
//
// A step that a trader could not take (the text is not on the screen, something covers it) throws.
#pragma once

#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "base/Context.h"
#include "driver/TextLiteral.h"
#include "mobile/Client.h"
#include "stage/fakes/StageDriver.h"
#include "ui/lists/DetailedListItemRenderer.h"

namespace driver {

class ClientDriver : public stage::StageDriver {
public:
    using Texts = std::vector<std::string>;
    using Row = ui::DetailedListItemRenderer;

    // Deposits work only with the second address. The practice broker answers at any.
    static constexpr std::string_view usualBroker = "http://broker", loopbackBroker = "http://127.0.0.1";

    // The ports must outlive this object. Their loop is `loop`, and their network leads to a practice broker.
    // A phone starts in portrait, a tablet in landscape.
    ClientDriver(base::SimulatedLoop& loop, const base::Ports& ports,
                 base::LayoutKind layout = base::LayoutKind::phone, std::string_view brokerAddress = usualBroker);
    virtual ~ClientDriver();

    // ---- the application's life

    void start();
    void restart();  // destroys the client and creates a new one on the same ports, not yet started
    void acceptAgreement();
    void chooseConnection(std::string_view label);  // on the login page
    void logIn(std::string_view login = "trader", std::string_view password = "practice");
    void startWithSession(std::string_view connection = "Practice");  // the steps above, until rates are shown
    void logOut();

    // ---- what a trader does; each step waits until the screen is still

    void turn();  // from portrait to landscape or back
    void tapText(std::string_view text);
    void tapControl(std::string_view id);
    void tapAt(const stage::DisplayObject& text);  // for texts in lists, which pass taps on to their row
    void check(std::string_view checkBoxId);
    void enter(std::string_view fieldId, std::string_view text);       // replaces the text, by the keyboard
    void typeNumber(std::string_view fieldId, std::string_view text);  // over the old number, by the number pad
    void showLastTabs();                                               // scrolls the tabs of the main screen
    void showTab(std::string_view caption);                            // scrolls them until this one is in view

    // ---- what a trader sees

    bool sees(std::string_view text) const { return findText(text) != nullptr; }
    Texts cutTexts() const;          // the visible texts that do not fit their label
    Texts overlappingTexts() const;  // as in OverlappingTexts.h
    std::vector<Row*> rows() const;  // of all visible lists, from top to bottom
    static std::string textOf(const Row& row, int fieldId);
    std::string figure(std::string_view caption) const;  // the value under a caption of the account bar

    // Adds the visible objects of a type to `found`, without looking inside them.
    template <class T>
    static void collect(stage::DisplayObject& object, std::vector<T*>& found) {
        if (!object.visible()) return;
        if (auto* wanted = dynamic_cast<T*>(&object)) return found.push_back(wanted);
        for (const auto& child : object.children()) collect(*child, found);
    }

protected:
    mobile::Client& client() { return *mClient; }
    virtual void resizeScreen(base::Size size) { (*this)->resize(size); }

private:
    void waitUntilStill();
    void quit();

    const base::Ports mPorts;
    const base::LayoutKind mLayout;
    const std::string mBrokerAddress;
    std::optional<base::Context> mContext;
    std::optional<mobile::Client> mClient;
};

}  // namespace driver
