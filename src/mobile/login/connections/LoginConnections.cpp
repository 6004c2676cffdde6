#include "mobile/login/connections/LoginConnections.h"

#include <algorithm>

#include "base/Context.h"
#include "base/Map.h"
#include "base/NumberText.h"
#include "base/ObservableList.h"
#include "base/Record.h"
#include "base/StringUtils.h"
#include "config/ApplicationFeature.h"
#include "config/options/OptionId.h"
#include "config/options/Options.h"
#include "mobile/login/connections/SavedPasswords.h"
#include "mobile/shell/OptionsController.h"
#include "mobile/shell/StartArguments.h"
#include "mobile/shell/TradingApplication.h"

namespace mobile {

using config::OptionId;
using config::Options;

namespace {

// An address that is typed without a scheme is one of the web.
std::string withScheme(const std::string& typed) {
    const std::string address(base::StringUtils::trim(typed));
    return address.empty() || address.find("://") != std::string::npos ? address : "http://" + address;
}

}  // namespace

LoginConnections& LoginConnections::instance() { return base::Context::current().get<LoginConnections>(); }

// The machine is a part of the id, so that no password goes to another broker than the one that it was saved for.
// The port is not: it is another one in each run.
std::vector<base::ItemRef> LoginConnections::makePractice() {
    const auto& address = StartArguments::instance().practiceBroker;
    if (address.empty()) return {};
    const auto host = address.substr(address.rfind('/') + 1);
    const auto logins = Options::getMap(OptionId::PracticeLogins);
    std::vector<base::ItemRef> connections;
    for (const std::string name : {"Practice", "Practice vorn", "Practice vorn2"}) {
        const auto id = name + " " + host.substr(0, host.find(':'));
        const auto names = logins ? logins->getValue(id).object<base::Item>() : nullptr;
        connections.push_back(std::make_shared<base::Record>(
            base::Record{{"id", id},
                         {"label", name},
                         {"name", name},
                         {"url", address + "/Hosts.jsp"},
                         {"testUrl", address + "/"},
                         {"kwdEndPoint", address + "/deposits"},
                         {"kwdDB", "Practice"},
                         {"login", names ? names->get("login") : base::Value("")},
                         {"loginList", names ? names->get("loginList") : base::Value()}}));
    }
    return connections;
}

std::shared_ptr<base::ObservableList> LoginConnections::list() const {
    auto entries = mPractice;
    if (const auto stored = Options::getMap(OptionId::Connections)) {
        for (const auto& id : stored->keys()) {
            const auto entry = stored->getValue(id).object<base::Item>();
            if (!entry) continue;
            entry->set("id", id);
            entries.push_back(entry);
        }
    }
    return std::make_shared<base::ObservableList>(std::move(entries));
}

std::string LoginConnections::usualId() const {
    return mUsedPractice ? mUsedPractice->get("id").toText() : Options::getString(OptionId::DefaultConnection);
}

std::string LoginConnections::demoId() const {
    return mPractice.empty() ? "Demo" : mPractice[0]->get("id").toText();
}

std::optional<std::string> LoginConnections::findId(const std::string& name) const {
    if (const auto stored = Options::getMap(OptionId::Connections); stored && stored->containsKey(name))
        return name;
    for (const auto& practice : mPractice) {
        if (practice->get("label").toText() == name) return practice->get("id").toText();
    }
    return std::nullopt;
}

// A connection keeps its id when it gets another label, and must not be replaced by one with the old label.
std::string LoginConnections::idForNew(const std::string& label) {
    const auto stored = Options::getMap(OptionId::Connections);
    std::string id = label;
    for (int number = 2;; id = label + " " + base::toText(number++)) {
        const auto holder = stored->getValue(id).object<base::Item>();
        if (!holder || holder->get("label").toText() == label) return id;
    }
}

bool LoginConnections::isBuiltIn(std::string_view id) {
    const auto builtIn = Options::getDefaultMap(OptionId::Connections);
    return builtIn && builtIn->containsKey(id);
}

void LoginConnections::remove(const std::string& id) {
    Options::getMap(OptionId::Connections)->removeValue(id);
    forgetPasswords(id);
    TradingApplication::instance().options().save();
}

void LoginConnections::forgetPasswords(const std::string& id) {
    SavedPasswords(TradingApplication::instance().ports().secrets).clearConnection(id);
}

// Those of the built-in connections are the broker's own, whatever was stored.
LoginConnections::Hosts LoginConnections::hostsOf(const base::Item& connection) {
    const auto builtIn = Options::getDefaultMap(OptionId::Connections);
    const auto own = builtIn ? builtIn->getValue(connection.get("id").toText()).object<base::Item>() : nullptr;
    const base::Item& source = own ? *own : connection;
    const bool fallback =
        !TradingApplication::instance().isFeatureDisabled(config::ApplicationFeature::HostsFallback);
    return {withScheme(source.get("url").toText()), fallback ? withScheme(source.get("urlAlt").toText()) : "",
            own != nullptr};
}

void LoginConnections::remember(base::Item& connection, const std::string& login) {
    const bool isPractice = std::ranges::any_of(mPractice, [&](auto& each) { return each.get() == &connection; });
    mUsedPractice = isPractice ? &connection : nullptr;
    if (!isPractice) Options::setValue(OptionId::DefaultConnection, connection.get("id"));
    connection.set("login", login);
    auto names = connection.get("loginList").object<base::ValueList>();
    if (!names) connection.set("loginList", names = std::make_shared<base::ValueList>());
    if (std::ranges::find(names->items, base::Value(login)) == names->items.end()) names->items.emplace_back(login);
    storeLoginNames(connection);
}

void LoginConnections::forgetLoginNames(base::Item& connection) {
    connection.set("login", "");
    connection.set("loginList", std::make_shared<base::ValueList>());
    storeLoginNames(connection);
}

void LoginConnections::storeLoginNames(const base::Item& connection) const {
    if (std::ranges::any_of(mPractice, [&](auto& each) { return each.get() == &connection; })) {
        Options::getMap(OptionId::PracticeLogins)
            ->setValue(connection.get("id").toText(),
                       std::make_shared<base::Record>(base::Record{{"login", connection.get("login")},
                                                                   {"loginList", connection.get("loginList")}}));
    }
    TradingApplication::instance().options().save();
}

std::vector<std::string> loginNamesOf(const base::Item& connection) {
    std::vector<std::string> names;
    const auto last = connection.get("login").toText();
    if (!last.empty()) names.push_back(last);
    if (const auto all = connection.get("loginList").object<base::ValueList>()) {
        for (const auto& name : all->items) {
            if (name.toText() != last) names.push_back(name.toText());
        }
    }
    return names;
}

}  // namespace mobile
