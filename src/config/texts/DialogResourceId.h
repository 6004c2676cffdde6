// The texts of dialogs. Where `ViewResourceId` has the same id, both name one text.
#pragma once

#include <string_view>

namespace config {

struct DialogResourceId {
    // Titles
    static constexpr std::string_view TitleStop = "TitleStop";
    static constexpr std::string_view TitleLimit = "TitleLimit";
    static constexpr std::string_view TitleChangeRate = "TitleChangeRate";
    static constexpr std::string_view TitleChangePswd = "TitleChangePswd";
    static constexpr std::string_view TitleClosePosition = "TitleClosePosition";
    static constexpr std::string_view TitleClosePositions = "TitleClosePositions";
    static constexpr std::string_view TitleConnectionProps = "TitleConnectionProps";
    static constexpr std::string_view TitleContinueOpt = "TitleContinueOpt";
    static constexpr std::string_view TitleEntryOrder = "TitleEntryOrder";
    static constexpr std::string_view TitleMarketOrder = "TitleMarketOrder";
    static constexpr std::string_view TitleCurrencyInfo = "TitleCurrencyInfo";
    static constexpr std::string_view TitleCurrencyList = "TitleCurrencyList";
    static constexpr std::string_view TitleDisclaimer = "TitleDisclaimer";
    static constexpr std::string_view TitleEditAlert = "TitleEditAlert";
    static constexpr std::string_view TitleMessage = "TitleMessage";
    static constexpr std::string_view TitleLogin = "TitleLogin";
    static constexpr std::string_view TitleManageConnections = "TitleManageConnections";
    static constexpr std::string_view TitleCreateSpace = "TitleCreateSpace";
    static constexpr std::string_view TitleRenameSpace = "TitleRenameSpace";
    static constexpr std::string_view TitleRemoveSpace = "TitleRemoveSpace";
    static constexpr std::string_view TitleReport = "TitleReport";
    static constexpr std::string_view TitleOptions = "TitleOptions";
    static constexpr std::string_view TitleTradingMode = "TitleTradingMode";

    // Buttons
    static constexpr std::string_view BtnOk = "BtnOk";
    static constexpr std::string_view BtnCancel = "BtnCancel";
    static constexpr std::string_view BtnYes = "BtnYes";
    static constexpr std::string_view BtnNo = "BtnNo";
    static constexpr std::string_view BtnClose = "BtnClose";
    static constexpr std::string_view BtnCloseAndContinue = "BtnCloseAndContinue";
    static constexpr std::string_view BtnApply = "BtnApply";
    static constexpr std::string_view BtnResetDefaults = "BtnResetDefaults";
    static constexpr std::string_view BtnSettings = "BtnSettings";
    static constexpr std::string_view BtnClearAll = "BtnClearAll";
    static constexpr std::string_view BtnEdit = "BtnEdit";
    static constexpr std::string_view BtnNew = "BtnNew";
    static constexpr std::string_view BtnChange = "BtnChange";
    static constexpr std::string_view BtnDelete = "BtnDelete";
    static constexpr std::string_view BtnTest = "BtnTest";
    static constexpr std::string_view BtnLogin = "BtnLogin";
    static constexpr std::string_view BtnRunReport = "BtnRunReport";
    static constexpr std::string_view BtnReset = "BtnReset";

    // Check boxes
    static constexpr std::string_view CheckLimit = "CheckLimit";
    static constexpr std::string_view CheckStop = "CheckStop";
    static constexpr std::string_view CheckTrailingStop = "CheckTrailingStop";
    static constexpr std::string_view CheckSecureConnection = "CheckSecureConnection";
    static constexpr std::string_view CheckDontAsk = "CheckDontAsk";
    static constexpr std::string_view CheckSelectAll = "CheckSelectAll";
    static constexpr std::string_view CheckAccept = "CheckAccept";
    static constexpr std::string_view CheckDontShow = "CheckDontShow";
    static constexpr std::string_view CheckSinceOpen = "CheckSinceOpen";
    static constexpr std::string_view CheckNow = "CheckNow";
    static constexpr std::string_view CheckPlaySound = "CheckPlaySound";
    static constexpr std::string_view CheckCreateLimit = "CheckCreateLimit";
    static constexpr std::string_view CheckCreateStop = "CheckCreateStop";

    // Choices
    static constexpr std::string_view RadioSell = "RadioSell";
    static constexpr std::string_view RadioBuy = "RadioBuy";
    static constexpr std::string_view RadioStop = "RadioStop";
    static constexpr std::string_view RadioLimit = "RadioLimit";
    static constexpr std::string_view RadioOff = "RadioOff";
    static constexpr std::string_view RadioBidAlert = "RadioBidAlert";
    static constexpr std::string_view RadioAskAlert = "RadioAskAlert";
    static constexpr std::string_view RadioDefault = "RadioDefault";
    static constexpr std::string_view RadioOneClick = "RadioOneClick";
    static constexpr std::string_view RadioDoubleClick = "RadioDoubleClick";

    // Labels
    static constexpr std::string_view LbPerc = "LbPerc";
    static constexpr std::string_view LbOrderId = "LbOrderId";
    static constexpr std::string_view LbRate = "LbRate";
    static constexpr std::string_view LbTicket = "LbTicket";
    static constexpr std::string_view LbOrderType = "LbOrderType";
    static constexpr std::string_view LbTimeInForce = "LbTimeInForce";
    static constexpr std::string_view LbAccount = "LbAccount";
    static constexpr std::string_view LbAmountK = "LbAmountK";
    static constexpr std::string_view LbAmount = "LbAmount";
    static constexpr std::string_view LbSymbol = "LbSymbol";
    static constexpr std::string_view LbSellBuy = "LbSellBuy";
    static constexpr std::string_view LbStop = "LbStop";
    static constexpr std::string_view LbLimit = "LbLimit";
    static constexpr std::string_view LbStopLimit = "LbStopLimit";
    static constexpr std::string_view LbRateMinMove = "LbRateMinMove";
    static constexpr std::string_view LbOrderPresets = "LbOrderPresets";
    static constexpr std::string_view LbLimitAmount = "LbLimitAmount";
    static constexpr std::string_view LbStopAmount = "LbStopAmount";
    static constexpr std::string_view LbLogin = "LbLogin";
    static constexpr std::string_view LbPswd = "LbPswd";
    static constexpr std::string_view LbConnection = "LbConnection";
    static constexpr std::string_view LbForgotPswd = "LbForgotPswd";
    static constexpr std::string_view LbOldPswd = "LbOldPswd";
    static constexpr std::string_view LbNewPswd = "LbNewPswd";
    static constexpr std::string_view LbConfirmPswd = "LbConfirmPswd";
    static constexpr std::string_view LbConnectionNames = "LbConnectionNames";
    static constexpr std::string_view LbConnectionName = "LbConnectionName";
    static constexpr std::string_view LbURL = "LbURL";
    static constexpr std::string_view LbParams = "LbParams";
    static constexpr std::string_view LbSpaceName = "LbSpaceName";
    static constexpr std::string_view LbSpaceIcon = "LbSpaceIcon";
    static constexpr std::string_view LbCheckViews = "LbCheckViews";
    static constexpr std::string_view LbMaxSymbols = "LbMaxSymbols";
    static constexpr std::string_view LbFrom = "LbFrom";
    static constexpr std::string_view LbTo = "LbTo";
    static constexpr std::string_view LbFormat = "LbFormat";
    static constexpr std::string_view LbVersion = "LbVersion";  // {0} the version
    static constexpr std::string_view LbCopyright = "LbCopyright";
    static constexpr std::string_view LbCopyMsg = "LbCopyMsg";
    static constexpr std::string_view LbAlertType = "LbAlertType";
    static constexpr std::string_view LbSent = "LbSent";
    static constexpr std::string_view LbSubject = "LbSubject";
    static constexpr std::string_view LbWhatToDo = "LbWhatToDo";
    static constexpr std::string_view LbContinueChoice1 = "LbContinueChoice1";
    static constexpr std::string_view LbContinueChoice2 = "LbContinueChoice2";
    static constexpr std::string_view LbMode = "LbMode";
    static constexpr std::string_view LbDscr = "LbDscr";
    static constexpr std::string_view LbSelectCategory = "LbSelectCategory";
    static constexpr std::string_view LbGroup = "LbGroup";
    static constexpr std::string_view LbOption = "LbOption";
    static constexpr std::string_view LbName = "LbName";
    static constexpr std::string_view LbParameters = "LbParameters";

    // Others
    static constexpr std::string_view GridRates = "GridRates";
    static constexpr std::string_view TxtClickOnce = "TxtClickOnce";
    static constexpr std::string_view StrRate = "StrRate";
    static constexpr std::string_view StrStop = "StrStop";
    static constexpr std::string_view StrLimit = "StrLimit";
    static constexpr std::string_view StrDHeader = "StrDHeader";
};

}  // namespace config
