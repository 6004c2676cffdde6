/*
 * Keeps one client at a time and turns a trader's steps into taps, typing and simulated time.
 * restart builds the context and the client and hands the client's stage to the base driver; start
 * has to follow before a step can find anything on a screen. A step looks up its target among the
 * visible objects, taps it and usually lets time pass, so that the next step meets the changed
 * screen. The reading methods walk the same visible tree or examine a snapshot of it.
 */
#include "driver/ClientDriver.h"

#include <algorithm>
#include <stdexcept>

#include "driver/OverlappingTexts.h"
#include "stage/FocusManager.h"
#include "stage/styles/ByDevice.h"
#include "stage/text/TextInput.h"
#include "ui/controls/numbers/NumpadButton.h"
#include "ui/controls/numbers/NumpadKey.h"
#include "ui/controls/tabs/TabControl.h"
#include "ui/lists/DetailedList.h"
#include "ui/lists/StyleableTextLabel.h"

namespace driver {

ClientDriver::ClientDriver(base::SimulatedLoop& loop, const base::Ports& ports, base::LayoutKind layout,
                           std::string_view brokerAddress)
    : StageDriver(loop), mPorts(ports), mLayout(layout), mBrokerAddress(brokerAddress) {
    restart();
}

ClientDriver::~ClientDriver() { quit(); }

void ClientDriver::start() {
    mClient->start();
    settle();
}

// Also serves the constructor, where quit finds both optionals empty. The context must exist
// before the client is created, and the stage gets its size here, before start.
void ClientDriver::restart() {
    quit();
    mContext.emplace();
    mClient.emplace(mPorts, mobile::StartArguments{.practiceBroker = mBrokerAddress, .layout = mLayout});
    auto& stage = mClient->stage();
    drive(std::static_pointer_cast<stage::Stage>(stage.shared_from_this()));
    stage.resize(stage::byDevice<stage::Size>(
        {.phone = {{320, 480}, {480, 800}, {640, 1136}}, .tablet = {{1024, 768}, {480, 800}, {2048, 1536}}}));
}

// Takes down in the reverse order of restart: the driver ends while the stage still exists, and
// the client goes before the context it was created in.
void ClientDriver::quit() {
    end();
    mClient.reset();
    mContext.reset();
}

void ClientDriver::acceptAgreement() {
    // Each text is looked up just before its tap, so the second BtnAccept is searched for on the
    // screen that the first one left.
    for (const auto& text : {"LbAcceptEULA"_text, "BtnAccept"_text, "BtnAccept"_text}) tap(visibleText(text));
    settle();
}

void ClientDriver::chooseConnection(std::string_view label) {
    // A label that is visible anywhere counts as chosen, for example in the closed combo box, and
    // the list is then not opened.
    if (sees(label)) return;
    tapControl("connectionsCombo");
    tapAt(visibleText(label));
    advance(500);  // until the list has closed
}

void ClientDriver::logIn(std::string_view login, std::string_view password) {
    enter("loginEdit", login);
    enter("passwordEdit", password);
    // A plain tap, without waiting for the session; startWithSession gives it 2000 ms.
    tap(visibleText("BtnLogin"_text));
}

void ClientDriver::startWithSession(std::string_view connection) {
    start();
    acceptAgreement();
    chooseConnection(connection);
    logIn();
    advance(2000);
}

void ClientDriver::logOut() {
    tapControl("logoutButton");
    tapText("BtnYes"_text);
    advance(1000);
}

void ClientDriver::turn() {
    resizeScreen({(*this)->height(), (*this)->width()});
    frame();
    waitUntilStill();
}

void ClientDriver::tapText(std::string_view text) {
    tap(visibleText(text));
    waitUntilStill();
}

void ClientDriver::tapControl(std::string_view id) {
    tap(control(id));
    waitUntilStill();
}

void ClientDriver::tapAt(const stage::DisplayObject& text) {
    // Aims at the middle of what is painted, converted to stage coordinates, instead of handing
    // the object itself to tap.
    tap(text.localToGlobal(text.paintedBounds().center()));
    waitUntilStill();
}

void ClientDriver::check(std::string_view checkBoxId) {
    const auto& box = control(checkBoxId);
    // Taps 10 units from the left edge at half height, so a long caption does not move the point.
    tap(box.localToGlobal({10, box.height() / 2}));
    waitUntilStill();
}

void ClientDriver::enter(std::string_view fieldId, std::string_view text) {
    tap(control(fieldId));
    // The focus after the tap decides which input is filled, so the id may belong to a control
    // that passes the focus to an inner input.
    auto* input = dynamic_cast<stage::TextInput*>((*this)->focus().focused());
    if (!input) throw std::runtime_error(std::string(fieldId) + " takes no text");
    // With everything selected, the typed text replaces the old one.
    input->selectAll();
    type(text);
}

void ClientDriver::typeNumber(std::string_view fieldId, std::string_view text) {
    // Collects the visible keys anew for each tap, so no key pointer is kept while the screen
    // changes. A character without a key throws.
    const auto tapKey = [this](const auto& isWanted) {
        std::vector<ui::NumpadButton*> keys;
        collect(**this, keys);
        const auto key = std::ranges::find_if(keys, isWanted);
        if (key == keys.end()) throwMissing("such key");
        tap(**key);
    };
    tapControl(fieldId);
    // "1.5" becomes taps on the keys labelled "1", "." and "5". The whole label must match, so a
    // key "10" is not taken for "1".
    for (const char each : text) tapKey([&](auto* key) { return key->label() == std::string(1, each); });
    tapKey([](auto* key) { return key->keyCode() == ui::NumpadKey::DONE.keyCode; });
    waitUntilStill();
}

void ClientDriver::showLastTabs() {
    // Each tap scrolls further until the button hides. Without such a button nothing happens.
    for (auto* more = find<stage::Component>("scrollRightButton"); more && more->visible();) {
        tap(*more);
        advance(1000);
    }
}

// Scrolls without selecting the tab. Visible bars are all searched, and an unknown caption is no
// error.
void ClientDriver::showTab(std::string_view caption) {
    std::vector<ui::TabControl*> bars;
    collect(**this, bars);
    for (auto* bar : bars) {
        const auto& tabs = *bar->dataProvider();
        for (const auto& tab : tabs.items())
            if (tab->get("label").toText() == caption) bar->ensureVisible(static_cast<int>(tabs.indexOf(tab)));
    }
    advance(1000);
}

// Unlike `settle`, this accepts a screen that never becomes still, such as one with a busy indicator.
void ClientDriver::waitUntilStill() {
    // Steps of 16 ms, so at most 125 of them, which is 2000 ms.
    for (int waited = 0; loop.wantsFrame() && waited < 2000; waited += 16) advance(16);
}

std::vector<ClientDriver::Row*> ClientDriver::rows() const {
    std::vector<ui::DetailedList*> lists;
    collect(**this, lists);
    std::vector<Row*> found;
    for (auto* list : lists) collect(*list, found);
    // Lists are collected one after the other, so only sorting by the position on the stage gives
    // the order seen on the screen. Rows at the same height come in no fixed order.
    std::ranges::sort(found, {}, [](const Row* row) { return row->localToGlobal({}).y; });
    return found;
}

std::string ClientDriver::textOf(const Row& row, int fieldId) {
    const auto* label = row.getLabel(fieldId);
    return label && label->visible() ? label->text() : "";
}

std::string ClientDriver::figure(std::string_view caption) const {
    const auto texts = everything();
    const auto bar = std::ranges::find(texts, "Account");  // it may have been scrolled out of view
    // The search starts at "Account" so that an equal caption earlier on the screen is not taken.
    // From "Account", "Balance", "100" the caption "Balance" gives "100"; a missing caption, or
    // one with no text after it, gives an empty string.
    const auto found = std::find(bar == texts.end() ? texts.begin() : bar, texts.end(), caption);
    return found == texts.end() || found + 1 == texts.end() ? "" : *(found + 1);
}

ClientDriver::Texts ClientDriver::cutTexts() const {
    Texts cut;
    // The empty vector passed in only tells the lambda which label class to collect.
    const auto addCut = [&]<class Label>(std::vector<Label*> labels) {
        collect(**this, labels);
        for (const auto* label : labels)
            if (label->isTruncated()) cut.push_back(label->text());
    };
    addCut(std::vector<stage::Label*>());
    addCut(std::vector<ui::StyleableTextLabel*>());
    return cut;
}

ClientDriver::Texts ClientDriver::overlappingTexts() const {
    const auto screen = (*this)->snapshot();
    return screen ? driver::overlappingTexts(*screen->image.picture) : Texts();
}

}  // namespace driver
