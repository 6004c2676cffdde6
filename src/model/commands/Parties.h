// How the client describes itself to the trading server. Part of it names the screen that gives the next order.
#pragma once

#include <string>

namespace model {

class Parties {
public:
    static Parties& instance();

    std::string makerDomain = "example.com";  // names the maker of this client; whoever ships one sets it
    std::string applicationName = "Pelaweb";
    std::string operatingSystem;
    std::string originatorWindow;  // "DLG" for dialogs, "LST" for quick orders in a list
    std::string tradingMode;
    bool isECNExecution = false;  // applies to table groups created afterwards

    // "[DOMAIN,C,13,APPLICATION,4,d,4001,WINDOW,4004]", without the last pair while there is no window.
    std::string build() const;
};

}  // namespace model
