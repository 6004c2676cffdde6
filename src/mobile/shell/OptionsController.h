// The application's side of the options: opens their stores and applies each change to the objects that depend on
// it.
#pragma once

#include <memory>
#include <string_view>
#include <vector>

#include "base/Subscription.h"
#include "config/options/HalfPipFormat.h"

namespace base {
struct Ports;
class LocalStore;
}  // namespace base
namespace config {
class IProfile;
class OptionChangeEvent;
class SelectorBasedProfile;
class UserProfile;
}  // namespace config
namespace net {
class ITradingSession;
}
namespace ui {
class RateFormatter;
class SymbolAmountFormatter;
}  // namespace ui

namespace mobile {

class StorageNotice;
class TradingApplication;

struct OptionGroupId {
    static constexpr std::string_view Mobile = "mobile";
};
struct OptionCategoryId {
    static constexpr std::string_view Hidden = "hidden", General = "general", ChartView = "chartView";
};
struct StartupPage {
    static constexpr int Login = 0, Rates = 1;
};

class OptionsController {
public:
    // Registers all options that come with the client and loads what was stored.
    OptionsController(TradingApplication& application, const base::Ports& ports);
    ~OptionsController();

    // Call these at a login, in this order; select the account before the last one.
    void setupConnection(std::shared_ptr<net::ITradingSession> session);
    void releaseConnection();
    void setupUser(std::string_view login, std::string_view database);
    void setupConnectedViewConfig();

    void save();
    base::LocalStore& stores() const { return *mStores; }
    void tellOfLostData() const;            // that could not be read at the start
    void tellOfUnreadableValue() const;     // one of the common options, which was kept under another name
    config::IProfile& userOptions() const;  // values of this login and database alone
    const std::string& user() const;        // names both; stays after a logout

    std::vector<int> getAccountLabels() const;  // the figures of the account bar, by their codes
    std::optional<config::HalfPipFormat> halfPipFormat() const;
    std::shared_ptr<ui::RateFormatter> createDefaultRateFormatter() const;

private:
    void onChange(const config::OptionChangeEvent& event);
    void applyPLMode();
    void applyDateFormat();
    void applyAmountModes(ui::SymbolAmountFormatter& entered, ui::SymbolAmountFormatter& shown, bool byTrader);
    void applyHistorySize();
    void applyRateFormatter();
    void labelListValues();

    TradingApplication& mApplication;
    const std::shared_ptr<StorageNotice> mStorageNotice;
    std::unique_ptr<base::LocalStore> mStores;
    std::shared_ptr<config::UserProfile> mCommon;
    std::shared_ptr<config::SelectorBasedProfile> mUserOptions;
    std::shared_ptr<net::ITradingSession> mSession;
    base::Subscription mChanges;
};

}  // namespace mobile
