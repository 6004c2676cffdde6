#include "model/commands/CommandType.h"

#include <array>

namespace model {

std::string_view code(CommandType type) {
    static constexpr std::array<std::string_view, 15> codes{"Private",
                                                            "OpenTrade",
                                                            "CloseTrade",
                                                            "CreateStopLimit",
                                                            "ChangeOrder",
                                                            "DeleteOrder",
                                                            "CreateEntry",
                                                            "AddToOCO",
                                                            "RemoveFromOCO",
                                                            "CreateNetCloseOrder",
                                                            "CreateNetEntryOrder",
                                                            "ChangePassword",
                                                            "ChangeSubscription",
                                                            "AcceptOrder",
                                                            "SendMessage"};
    return codes[static_cast<std::size_t>(type)];
}

}  // namespace model
