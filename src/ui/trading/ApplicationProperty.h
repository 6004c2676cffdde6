// The switches of the trading dialogs that a build of the application may set.
#pragma once

#include <string_view>

namespace ui {

// Only a holder of names: its members are static, so no object of it is needed.
struct ApplicationProperty {
    // A type of its own keeps a plain string from being passed by mistake where a Key is expected.
    // It holds just a view, so copying it is cheap, and the literals below live as long as the
    // program.
    struct Key {
        std::string_view name;
    };

    // The text of a key repeats the name of its constant, but the compiler does not compare the
    // two. Whoever renames one must change the other as well, since the text is all that a Key
    // carries at run time.
    static constexpr Key TimeInForceEnabled{"TimeInForceEnabled"};
    // Static constexpr members are implicitly inline, so many sources can include this header
    // without a separate definition of each key.
    static constexpr Key TrailingStopEnabled{"TrailingStopEnabled"};
    static constexpr Key EntryTrailingStopEnabled{"EntryTrailingStopEnabled"};
    static constexpr Key FullDayExpirationSupport{"FullDayExpirationSupport"};
    static constexpr Key MarketFOKExecutionEnabled{"MarketFOKExecutionEnabled"};
    static constexpr Key RangeExecutionEnabled{"RangeExecutionEnabled"};
    static constexpr Key LimitExecutionEnabled{"LimitExecutionEnabled"};
    static constexpr Key VWAPEnabled{"VWAPEnabled"};
    static constexpr Key SweepExecutionEnabled{"SweepExecutionEnabled"};
    static constexpr Key ECNExecution{"ECNExecution"};  // "true": day orders in place of good-till-date ones

    // Reserved: nothing in this application reads them.
    static constexpr Key AccountHidden{"AccountHidden"};
    // The place of a key in this list has no meaning, because a Key stores no number. Keys can be
    // moved or added without changing the others.
    static constexpr Key PricePanel{"PricePanel"};
    static constexpr Key PricePanelFull{"PricePanelFull"};
    static constexpr Key MarketDepthEnabled{"MarketDepthEnabled"};
    static constexpr Key SlippageEnabled{"SlippageEnabled"};
    static constexpr Key AccountColors{"AccountColors"};
    static constexpr Key ApplicationWidth{"ApplicationWidth"};
    static constexpr Key StatusBarVisible{"StatusBarVisible"};
    static constexpr Key TitleBarVisible{"TitleBarVisible"};
    static constexpr Key LoginDialogEnabled{"LoginDialogEnabled"};
    static constexpr Key SubscriptionLimitDefault{"SubscriptionLimitDefault"};
    static constexpr Key ShowSymbolInfo{"ShowSymbolInfo"};
    static constexpr Key LoginDialog{"LoginDialog"};
    static constexpr Key RestorePasswordURL{"RestorePasswordURL"};
    static constexpr Key ApplicationId{"ApplicationId"};
    static constexpr Key EntryOrdersEnabled{"EntryOrdersEnabled"};
    static constexpr Key DefaultAmountUnitSize{"DefaultAmountUnitSize"};
    static constexpr Key ResearchLinkId{"ResearchLinkId"};
    static constexpr Key ApplyNowLinkId{"ApplyNowLinkId"};
    static constexpr Key ChatLinkId{"ChatLinkId"};
    static constexpr Key ShowChatButton{"ShowChatButton"};
    static constexpr Key Locales{"Locales"};
    static constexpr Key Skin{"Skin"};
    static constexpr Key HiddenTradingModes{"HiddenTradingModes"};
    static constexpr Key HiddenTitle{"HiddenTitle"};
    static constexpr Key TitleIndicatorLayout{"TitleIndicatorLayout"};
    static constexpr Key OpenTokenAuthentication{"OpenTokenAuthentication"};
    static constexpr Key DeploymentConfig{"DeploymentConfig"};
    // Keys are told apart by their text alone, so a new one needs a text that is not in use above.
    static constexpr Key PELAWEBExecution{"PELAWEBExecution"};
};

}  // namespace ui
