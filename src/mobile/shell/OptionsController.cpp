/*
 * Opens the stored options at the start and carries their values to the objects that use them: the
 * session's data model, the formatters of the view configuration and the rate formatter of the
 * dialogs. The same apply methods serve the login and later changes, which reach onChange through
 * one listener. Steps that need a session are skipped without one, so an option changed while
 * logged out is applied at the next login. Values for one login and database lie in a second
 * profile, picked by its selector.
 */
#include "mobile/shell/OptionsController.h"

#include "base/LocalStore.h"
#include "base/Map.h"
#include "base/NumberText.h"
#include "base/Record.h"
#include "base/Resources.h"
#include "base/StringUtils.h"
#include "base/XmlNode.h"
#include "base/ports/Ports.h"
#include "chart/options/ChartOptions.h"
#include "config/options/ListOptionConstraints.h"
#include "config/options/OptionId.h"
#include "config/options/Options.h"
#include "config/options/SelectorBasedProfile.h"
#include "mobile/screens/IViewFactory.h"
#include "mobile/shell/AccountDetails.h"
#include "mobile/shell/StorageNotice.h"
#include "mobile/shell/TradingApplication.h"
#include "mobile/shell/ViewConfig.h"
#include "model/CalculationSettings.h"
#include "model/FXDataModel.h"
#include "model/TradingProperties.h"
#include "model/access/IFeatureAccessController.h"
#include "net/session/HistorySize.h"
#include "net/session/ITradingSession.h"
#include "ui/format/DateViewFormatter.h"
#include "ui/format/RateFormatter.h"
#include "ui/format/SymbolAmountFormatter.h"
#include "ui/trading/DialogEnvironment.h"
#include "ui/trading/SymbolSortOrder.h"

namespace mobile {

using config::OptionId;
using config::Options;

namespace {

constexpr std::string_view commonProfile = "Common", commonStore = "AmbrelProfile", userStore = "AmbrelUserOptions";

ui::AmountMode amountModeOf(std::string_view option) {
    // An unknown code counts as lots. applyAmountModes writes codes that must agree with this
    // mapping.
    switch (Options::getInt(option)) {
        case 2:
            return ui::AmountMode::PointTrade;
        case 1:
            return ui::AmountMode::PointVisual;
        default:
            return ui::AmountMode::Lot;
    }
}

std::shared_ptr<ui::SymbolAmountFormatter> defaultAmountFormatter(const model::FXDataModel& model) {
    // Each call makes new formatters, because amounts that are entered and amounts that are shown
    // can have different modes at the same time.
    auto formatter = std::make_shared<ui::SymbolAmountFormatter>(model);
    formatter->setForexFormatter(std::make_shared<ui::AmountFormatter>(ui::AmountFormat::ShortAmount));
    formatter->setCFDFormatter(std::make_shared<ui::AmountFormatter>(ui::AmountFormat::FullAmount));
    return formatter;
}

void setAmountMode(ui::SymbolAmountFormatter& formatter, ui::AmountMode mode) {
    formatter.forexFormatter()->setAmountMode(mode);
    formatter.CFDFormatter()->setAmountMode(mode);
}

// Fills the placeholder in the texts of a list's choices.
void labelChoices(std::string_view option, const std::string& text, bool all) {
    auto* descriptor = Options::getOptionDescriptor(option);
    auto* choices =
        descriptor ? dynamic_cast<config::ListOptionConstraints*>(descriptor->constraints().get()) : nullptr;
    // An option that is not registered, or that is no list, gives 0 and the loop does nothing.
    // Without `all` only the first choice gets the text, and the minimum keeps an empty list at 0.
    const std::size_t count = !choices ? 0
                              : all    ? choices->valueCount()
                                       : std::min<std::size_t>(1, choices->valueCount());
    for (std::size_t i = 0; i < count; ++i) choices->setValueLabelParams(i, {text});
}

// The connections that come with the client are always there, also if an earlier version has deleted them. All are
// copied, because the trader's are changed in place and the default must stay as it is.
void completeConnections() {
    const auto connections = std::make_shared<base::Map>();
    // The trader's map comes first and an id that is already there is not replaced, so the
    // trader's entry wins. With A and B stored and A and C as defaults, the result has the stored
    // A and B and the default C.
    for (const auto& source :
         {Options::getMap(OptionId::Connections), Options::getDefaultMap(OptionId::Connections)}) {
        if (!source) continue;
        for (const auto& id : source->keys()) {
            const auto entry = source->getValue(id).object<base::Record>();
            // An entry that is no record is left out. If it was the trader's, the default with the
            // same id takes its place.
            if (entry && !connections->containsKey(id))
                connections->setValue(id, std::make_shared<base::Record>(entry->fields()));
        }
    }
    Options::setValue(OptionId::Connections, connections);
}

}  // namespace

OptionsController::OptionsController(TradingApplication& application, const base::Ports& ports)
    : mApplication(application),
      mStorageNotice(std::make_shared<StorageNotice>(ports.files, ports.loop)),
      mStores(std::make_unique<base::LocalStore>(ports.files,
                                                 [notice = std::weak_ptr(mStorageNotice)](const auto& failure) {
                                                     // The store's callback holds the notice weakly, so
                                                     // it does not prolong the notice's life, and a
                                                     // failure that comes after its end is dropped.
                                                     if (const auto existing = notice.lock())
                                                         existing->report(failure);
                                                 })),
      mCommon(std::make_shared<config::UserProfile>(*mStores, commonStore)),
      mUserOptions(std::make_shared<config::SelectorBasedProfile>(*mStores, userStore)) {
    Options::registerProfile(commonProfile, mCommon);
    for (const auto& file : ports.resources.list("options")) {
        // A file that cannot be read counts as empty text, and one that does not parse is passed
        // over, so the other files still register their options.
        if (const auto descriptor = base::XmlNode::parse(ports.resources.read(file).value_or(""));
            descriptor.ok()) {
            Options::registerOptions(*descriptor.value());
        }
    }
    // Runs after the options are registered and before the connections are completed; completing
    // them earlier would miss the ones that the trader has stored.
    Options::loadProfile(*mCommon);
    completeConnections();
    applyHistorySize();
    // Listening begins last, so nothing that the steps above set comes through onChange. That is
    // why the history size is applied directly.
    mChanges = Options::addOptionChangedListener([this](auto& event) { onChange(event); });
}

OptionsController::~OptionsController() = default;

void OptionsController::setupConnection(std::shared_ptr<net::ITradingSession> session) {
    // Must come first, since the methods called below read the session from this member.
    mSession = std::move(session);
    applyPLMode();
    labelListValues();
    const auto& model = mSession->dataModel();
    // The colours of net stop and limit lines are offered only if the feature is fully enabled;
    // any other status hides both options.
    const bool netOrders =
        model.properties().featureAccess()->check(model::Feature::NetStopLimitOrders,
                                                  model::FeatureContext::Global()) == model::FeatureStatus::Enabled;
    for (const auto option : {OptionId::ChartNetStopLineColor, OptionId::ChartNetLimitLineColor}) {
        if (auto* descriptor = Options::getOptionDescriptor(option)) descriptor->setVisible(netOrders);
    }
    applyRateFormatter();
    // The constructor's call had no session and could set only the shared value; this one also
    // reaches the data model.
    applyHistorySize();
}

void OptionsController::releaseConnection() { mSession.reset(); }

void OptionsController::labelListValues() {
    // Takes the rate that the session has at this moment, so 1500 becomes "1.5". It goes into the
    // first choice of each refresh list, while the account currency goes into all the amount
    // choices.
    const auto seconds = base::toFixed(mSession->priceRefreshRate() / 1000.0, 1);
    labelChoices(OptionId::RefreshRateCell, seconds, false);
    labelChoices(OptionId::RefreshRateWiFi, seconds, false);
    labelChoices(OptionId::AmountMode, mSession->dataModel().properties().accountCurrency(), true);
}

void OptionsController::setupUser(std::string_view login, std::string_view database) {
    // Both parts form the key, so the same login on two databases keeps separate values: "trader"
    // on "Main" selects "trader:Main".
    mUserOptions->setSelector(std::string(login) + ":" + std::string(database));
}

void OptionsController::setupConnectedViewConfig() {
    auto& view = mApplication.viewConfig();
    // Needs the session from setupConnection, as there is no check for a missing one here.
    const auto& model = mSession->dataModel();
    applyDateFormat();
    view.symbolSortOrder = std::make_shared<ui::SymbolSortOrder>();
    view.symbolSortOrder->loadFromString(Options::getString(OptionId::SymbolOrder));
    view.amountFormatter = defaultAmountFormatter(model);
    view.amountViewFormatter = defaultAmountFormatter(model);
    // A login takes the stored mode for shown amounts as it is and does not derive it from the
    // mode for entered ones.
    applyAmountModes(*view.amountFormatter, *view.amountViewFormatter, false);
}

void OptionsController::save() {
    chart::ChartOptions(*mStores).save();  // a crash must not separate them from the others
    Options::saveProfile(*mCommon);
    mCommon->close();
    mUserOptions->close();
}

void OptionsController::tellOfLostData() const { mStorageNotice->show(); }

void OptionsController::tellOfUnreadableValue() const {
    // The reported name is built from the name of the common store, giving "AmbrelProfile.store",
    // so the two stay in step if the constant changes.
    mStorageNotice->report({base::StoreFailure::Kind::unreadable, std::string(commonStore) + ".store"});
}

config::IProfile& OptionsController::userOptions() const { return *mUserOptions; }
const std::string& OptionsController::user() const { return mUserOptions->selector(); }

std::vector<int> OptionsController::getAccountLabels() const {
    const auto text = Options::getString(OptionId::AccountLabels);
    // An empty option means the default figures, not an empty bar. Otherwise "1,4,7" gives the
    // codes 1, 4 and 7 in that order.
    if (text.empty()) return defaultAccountLabels();
    std::vector<int> labels;
    for (const auto& piece : base::StringUtils::split(text, ','))
        labels.push_back(base::toInt32(base::toNumber(piece)));
    return labels;
}

std::optional<config::HalfPipFormat> OptionsController::halfPipFormat() const {
    return config::halfPipFormatFromCode(Options::getInt(OptionId::HalfPipFormat));
}

std::shared_ptr<ui::RateFormatter> OptionsController::createDefaultRateFormatter() const {
    // A code that matches no format falls back to Full here, while halfPipFormat lets its callers
    // see that there was none.
    return std::make_shared<ui::RateFormatter>(halfPipFormat().value_or(config::HalfPipFormat::Full));
}

// ---- changes

void OptionsController::onChange(const config::OptionChangeEvent& event) {
    const std::string_view option = event.optionId();
    if (option == OptionId::PLMode) applyPLMode();
    if (option == OptionId::DateFormat) applyDateFormat();
    if (option == OptionId::HalfPipFormat) applyRateFormatter();
    if (option == OptionId::HistorySize) applyHistorySize();
    const auto& view = mApplication.viewConfig();
    // The formatters do not exist before the first setupConnectedViewConfig, which reads the mode
    // itself when it creates them.
    if (option == OptionId::AmountMode && view.amountFormatter && view.amountViewFormatter) {
        applyAmountModes(*view.amountFormatter, *view.amountViewFormatter, true);
    }
}

void OptionsController::applyPLMode() {
    if (!mSession) return;
    // Only the code for lots selects them; every other value, also an unknown one, means the
    // total.
    const bool lot = Options::getInt(OptionId::PLMode) == model::intValue(model::PLMode::Lot);
    mSession->dataModel().calculationSettings().setPLMode(lot ? model::PLMode::Lot : model::PLMode::Total);
}

void OptionsController::applyDateFormat() {
    if (!mSession) return;
    // The converter is replaced, not changed. Code that reads it from the view configuration at
    // each use, as NotificationRecord does, follows the new format.
    mApplication.viewConfig().dateConverter = std::make_shared<ui::DateViewFormatter>(
        mSession->dataModel(), ui::dateViewFormatFromCode(Options::getInt(OptionId::DateFormat)));
}

void OptionsController::applyAmountModes(ui::SymbolAmountFormatter& entered, ui::SymbolAmountFormatter& shown,
                                         bool byTrader) {
    const auto mode = amountModeOf(OptionId::AmountMode);
    setAmountMode(entered, mode);
    auto viewMode = amountModeOf(OptionId::AmountViewMode);
    if (byTrader) {
        // When the trader picks a mode, shown amounts follow it in simplified form. Code 1 makes
        // entered amounts PointVisual and shown ones PointTrade, and 2 is stored for the latter.
        viewMode = mode == ui::AmountMode::Lot ? ui::AmountMode::Lot : ui::AmountMode::PointTrade;
        // This write raises another change event, but onChange has no branch for this option, so
        // the call does not repeat itself.
        Options::setValue(OptionId::AmountViewMode, viewMode == ui::AmountMode::Lot ? 0 : 2);
    }
    setAmountMode(shown, viewMode);
}

void OptionsController::applyHistorySize() {
    // The shared value is set even when nobody is logged in; the data model gets the size only
    // while there is a session.
    net::HistorySize::current() = Options::getInt(OptionId::HistorySize);
    if (mSession)
        mSession->dataModel().calculationSettings().setHistorySize(Options::getInt(OptionId::HistorySize));
}

void OptionsController::applyRateFormatter() {
    // Needs no session, so a change of the half pip format reaches the dialogs' environment at
    // once.
    mApplication.viewFactory().environment()->setRateFormatter(createDefaultRateFormatter());
}

}  // namespace mobile
