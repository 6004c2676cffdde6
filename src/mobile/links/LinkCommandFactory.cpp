/*
 * Picks a command by the start of the link's address. An address with the login prefix gets a
 * command that first asks an external server for the real address, and others get one that opens
 * the address directly. Nothing is sent until the caller executes the command.
 */
#include "mobile/links/LinkCommandFactory.h"

#include "mobile/links/OpenLinkCommand.h"
#include "mobile/links/QOMBLoginLinkCommand.h"
#include "model/FXDataModel.h"
#include "model/TradingProperties.h"
#include "net/session/ITradingSession.h"

namespace mobile {

std::unique_ptr<IExternalLinkCommand> LinkCommandFactory::createCommand(std::shared_ptr<const IExternalLink> link,
                                                                        net::ITradingSession& session,
                                                                        std::string_view connectionName,
                                                                        base::HttpClient& http) {
    if (!link->url().starts_with(QOMBLoginLinkCommand::urlPrefix))
        return std::make_unique<OpenLinkCommand>(std::move(link));

    const auto& properties = session.dataModel().properties();
    // The names are those that the address may hold between percent signs, such as "%SID%". Their
    // values are read now, so the command needs no access to the session later.
    base::FormFields parameters{{"SID", session.sessionId()},
                                {"DB", properties.getPropertyStr("CONNECTION_NAME", connectionName)},
                                {"IB", "BRIXA"},
                                {"QOMB_IB", properties.getPropertyStr("QOMB_IB_NAME")}};
    return std::make_unique<QOMBLoginLinkCommand>(std::move(link), std::move(parameters), http);
}

}  // namespace mobile
