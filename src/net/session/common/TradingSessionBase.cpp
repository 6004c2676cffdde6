#include "net/session/common/TradingSessionBase.h"

#include "base/TimeZoneManager.h"
#include "model/TradingProperties.h"
#include "model/offer/Offer.h"
#include "model/tables/AccountTableGroup.h"
#include "model/tables/ITableGroupManager.h"
#include "net/session/HostLoader.h"

namespace net {

using std::chrono::seconds;

namespace {

constexpr base::EventType<base::Event> tradingStatusChange{"tradingStatusChange"};  // for the status listeners

}  // namespace

TradingSessionBase::TradingSessionBase(base::Loop& loop, ITradingPlatform& platform)
    : mLoop(loop),
      mPlatform(platform),
      mDataModel(loop),
      mReconnector(*this, loop),
      mServerTime(base::TimeZoneManager::instance().deviceTime()),
      mPriceAge(loop, mDataModel),
      mPriceChannel(loop, *this, mPriceAge) {
    mDataModel.setServerClock([this] { return serverTimeUTC(); });
}

TradingSessionBase::~TradingSessionBase() = default;

void TradingSessionBase::connect(const ConnectionParams& trading,
                                 const std::optional<ConnectionParams>& chartTerminal,
                                 const std::optional<ConnectionParams>& priceTerminal, bool) {
    model::Offer::setExpirationTimeout({});  // an earlier session may have ended without a logout
    mConnection = trading;
    mChartTerminal = chartTerminal;
    mPriceTerminal = priceTerminal;
}

void TradingSessionBase::login(std::shared_ptr<AuthenticationParams> credentials) {
    mDisconnecting = false;
    mCredentials = std::move(credentials);
    mDataModel.clearTables();
    // A table that arrives with the login's answer is not requested, so nothing else would make it ready again.
    for (const auto& table : mDataModel.mainGroup().tables())
        setTableStatus(table->type(), model::TableStatus::Ready);
    mDataModel.properties().resetProperties();

    const auto& zones = base::TimeZoneManager::instance();
    const auto utc = zones.convertLocalTimeZoneToUTC(mLoop.wallClock());
    startServerClock(zones.convertUTCToTimeZone(utc, mDataModel.properties().serverTimeZone()));
    mHasServerTime = false;
}

void TradingSessionBase::logout() {
    ++mLogouts;
    mDisconnecting = true;
    mPriceAge.stop();
    mServerTime = serverTime();
    mServerTimeToldAt.reset();
    // Off first: stopping reports the lost channels, which would start another reconnect.
    mReconnector.setEnabled(false);
    if (mReconnector.isReconnecting()) mReconnector.stop();
}

void TradingSessionBase::onConnectFailed() {
    if (mHosts && ++mConnectFailures % FAILURES_OF_AN_ADDRESS == 0)
        mNewHosts = mHosts->loadAgain([this] { readNewAddresses(); });
}

// A server that the new descriptor lacks keeps its address.
void TradingSessionBase::readNewAddresses() {
    const auto& hosts = *mNewHosts;
    if (hosts.isFailed()) return;
    const auto read = [&hosts](auto& known, HostType type, const TradingSessionDesc* session = nullptr) {
        if (!known) return;
        if (auto moved = hosts.readConnectionParams(known->connectionName(), type, session))
            known = std::move(moved);
    };
    read(mConnection, HostType::Trading, selectedSession() ? &*selectedSession() : nullptr);
    read(mChartTerminal, HostType::Chart);
    read(mPriceTerminal, HostType::Price);
}

void TradingSessionBase::forceReconnect() {
    const int withThisOne = mLogouts + 1;
    logout();
    if (mLogouts != withThisOne || !isReconnectSupported() || !mConnection || !mCredentials) return;
    mReconnector.setEnabled(true);
    mReconnector.reconnect();
}

const std::optional<TradingSessionDesc>& TradingSessionBase::selectedSession() const {
    static const std::optional<TradingSessionDesc> none;
    return none;
}

base::Subscription TradingSessionBase::addQuoteListener(std::string_view instrument,
                                                        IMarketQuoteListener* listener) {
    return mQuoteListeners.add(instrument, listener);
}

base::Subscription TradingSessionBase::addStatusListener(ITransportStatusListener* listener) {
    return subscribe(tradingStatusChange, [this, listener](base::Event&) {
        listener->onTransportStatusChanged(tradingChannelStatus());
    });
}

base::CivilTime TradingSessionBase::serverTime() const {
    if (!mServerTimeToldAt) return mServerTime;
    return serverClockAfter(mServerTime, std::chrono::floor<seconds>(mLoop.now() - *mServerTimeToldAt));
}

base::CivilTime TradingSessionBase::serverClockAfter(base::CivilTime reading, base::Loop::Milliseconds time) const {
    return base::TimeZoneManager::instance().convertUTCToTimeZone(serverClockToUTC(reading, time) + time,
                                                                  mDataModel.properties().serverTimeZone());
}

// In autumn the clock shows one hour twice. The device's clock decides which of the two is meant.
base::CivilTime TradingSessionBase::serverClockToUTC(base::CivilTime reading, base::Loop::Milliseconds age) const {
    const auto& zones = base::TimeZoneManager::instance();
    const auto zone = mDataModel.properties().serverTimeZone();
    const auto first = zones.convertTimeZoneToUTC(reading, zone), second = first + std::chrono::hours(1);
    if (zones.convertUTCToTimeZone(second, zone) != reading) return first;
    const auto device = zones.convertLocalTimeZoneToUTC(mLoop.wallClock()) - age;
    return std::chrono::abs(device - second) < std::chrono::abs(device - first) ? second : first;
}

void TradingSessionBase::setServerTime(base::CivilTime time) {
    mHasServerTime = true;
    startServerClock(time);
}

std::optional<base::CivilTime> TradingSessionBase::serverTimeUTC() const {
    const auto zone = mDataModel.properties().serverTimeZone();
    if (!hasServerTime() || !base::TimeZoneManager::isKnown(zone)) return std::nullopt;
    return serverClockToUTC(serverTime(), base::Loop::Milliseconds(0));
}

void TradingSessionBase::startServerClock(base::CivilTime time) {
    mServerTime = time;
    if (!mDisconnecting) mServerTimeToldAt = mLoop.now();
}

PriceTarget TradingSessionBase::priceTarget() {
    auto target = PriceTarget::offersOf(mDataModel, mQuoteListeners);
    target.heard = [this] { mPriceAge.heard(); };
    target.reaction = mPriceServerReaction;
    return target;
}

void TradingSessionBase::setPriceStreamMode(std::optional<PriceStreamMode> mode) {
    if (std::exchange(mPriceStreamMode, mode) != mode && mPriceChannel.isStarted()) startPrices();
}

void TradingSessionBase::onPriceChannelOpening() {
    updatePriceStatus(TransportStatus::Connecting);
    increaseLoginProgress("StConnectPrice");
}

// By a reconnect. While one is under way, or where there is none, the channel looks for its server alone. It also
// does while an order is unanswered, because a reconnect closes the line on which the answer comes.
bool TradingSessionBase::restoresLostPrices() {
    if (!mReconnector.enabled() || priceChannelStatus() != TransportStatus::Initialized) return false;
    if (hasUnansweredCommands()) return false;
    updatePriceStatus(TransportStatus::Disconnected);
    return true;
}

void TradingSessionBase::setUserKind(model::UserKind kind) {
    mUserKind = kind;
    mDataModel.setUserKind(kind);
}

void TradingSessionBase::updateTradingStatus(TransportStatus status, const std::string& text, int code) {
    if (status == TransportStatus::AuthenticationFailed) mDisconnecting = true;
    if (tradingChannelStatus() == status) return;
    mTradingStatus = status;
    updateStatus(text, code);
    updateTradingLinkedStatus(status, text, code);
}

void TradingSessionBase::updateTradingLinkedStatus(TransportStatus status, const std::string& text, int code) {
    updateChartStatus(status, text, code);
}

void TradingSessionBase::updateChartStatus(TransportStatus status, const std::string& text, int code) {
    if (chartChannelStatus() == status) return;
    mChartStatus = status;
    raiseStatusUpdate(text, code);
}

void TradingSessionBase::updatePriceStatus(TransportStatus status, const std::string& text, int code) {
    if (priceChannelStatus() == status) return;
    mPriceStatus = status;
    raiseStatusUpdate(text, code);
}

void TradingSessionBase::raiseStatusUpdate(const std::string& text, int code) {
    constexpr auto initialized = TransportStatus::Initialized;
    if (mTradingStatus == initialized && mChartStatus == initialized && mPriceStatus == initialized) {
        mReconnector.setEnabled(isReconnectSupported());
    }
    dispatchSessionEvent(statusUpdate, text, code);
}

void TradingSessionBase::updateStatus(const std::string& text, int code) {
    raiseStatusUpdate(text, code);
    dispatch(base::Event(tradingStatusChange));
}

void TradingSessionBase::onChannelDisconnected(const std::string& reason) {
    const bool isRestored = mReconnector.enabled();
    if (mDisconnecting || (isRestored && reason.empty())) return;
    mDisconnecting = !isRestored;
    TradingSessionEvent event(serverFault, reason.empty() ? "The connection was dropped" : reason);
    event.isServersText = !reason.empty();
    event.isHarmless = isRestored;
    dispatch(event);
}

void TradingSessionBase::dispatchSessionEvent(base::EventType<TradingSessionEvent> type, const std::string& text,
                                              int code) {
    dispatch(TradingSessionEvent(type, text, code));
}

void TradingSessionBase::dispatchCommandEvent(base::EventType<TradingCommandEvent> type,
                                              std::shared_ptr<model::ITradingCommand> command) {
    dispatch(TradingCommandEvent(type, std::move(command)));
}

void TradingSessionBase::dispatchServerFault(const std::string& text, int code, bool isServersText) {
    dispatch(TradingSessionEvent(serverFault, text, code, isServersText));
}

void TradingSessionBase::dispatchFailure(const model::TradingError& error) {
    dispatchServerFault(error.message, 0, error.kind == model::TradingError::Kind::refused);
}

void TradingSessionBase::dispatchUnreadableMessage() {
    TradingSessionEvent event(serverFault);
    event.isHarmless = true;
    dispatch(event);
}

void TradingSessionBase::dispatchWrongUserType() { dispatchServerFault("Wrong user type.", 3); }

void TradingSessionBase::initLoginProgress(int total) {
    mLoginStep = 0;
    mLoginTotal = total;
}

void TradingSessionBase::increaseLoginProgress(std::string_view step) {
    if (step == mLastLoginStep) return;
    mLastLoginStep = step;
    ++mLoginStep;
    dispatchSessionEvent(loginProgress, mLastLoginStep);
    dispatch(LoginStepsEvent(mLoginStep, mLoginTotal));
}

void TradingSessionBase::setTableStatus(model::TableType type, model::TableStatus status,
                                        const std::optional<std::string>& accountId) {
    const auto set = [&](const model::TableGroup& group) {
        if (auto* table = group.getTable(type)) table->setStatus(status);
    };
    if (!accountId) set(mDataModel.mainGroup());
    const auto groups = mDataModel.tableGroupManager().detailedGroups();
    for (const auto& group : groups) {
        const auto* ofAccount = dynamic_cast<const model::AccountTableGroup*>(group.get());
        if (!accountId || (ofAccount && ofAccount->accountId() == *accountId)) set(*group);
    }
}

}  // namespace net
