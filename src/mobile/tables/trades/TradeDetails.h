// The labels of a position's row, in lists, on pages and above dialogs.
#pragma once

namespace mobile {

namespace TradeDetails {
enum Id {
    Symbol = 0,
    Side = 1,
    Time = 2,
    OpenRate = 3,
    Amount = 4,
    PL = 5,       // in pips
    GrossPL = 6,  // in money or pips, as the trader chose
    Ticket = 7,
    AccountLabel = 8,
    Account = 9,
    CloseLabel = 10,
    Close = 11,  // the rate at which it would close now
    RollLabel = 12,
    Roll = 13,
    PLLabel = 14,
    GrossPLLabel = 15,
    StopRate = 16,
    LimitRate = 17,
    OpenInfo = 18,  // these are of closed positions: time and rate
    CloseInfo = 19,
    TicketLabel = 20,
    OpenInfoShort = 21,
    CloseInfoShort = 22,
    Arrow = 23,
    CommLabel = 24,
    Comm = 25
};
}

}  // namespace mobile
