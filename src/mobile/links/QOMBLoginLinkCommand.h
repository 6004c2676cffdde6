// Logs in to an external server with the trading session's id. The server answers with the address to open.
#pragma once

#include <string_view>

#include "base/FormText.h"
#include "base/ports/HttpClient.h"
#include "mobile/links/IExternalLinkCommand.h"

namespace mobile {

class QOMBLoginLinkCommand final : public IExternalLinkCommand {
public:
    static constexpr std::string_view urlPrefix = "external-login-";

    // Each parameter replaces the first "%NAME%" in the link's address.
    QOMBLoginLinkCommand(std::shared_ptr<const IExternalLink> link, base::FormFields parameters,
                         base::HttpClient& http)
        : IExternalLinkCommand(std::move(link)), mParameters(std::move(parameters)), mHttp(http) {}

    void execute() override;

private:
    std::string loginUrl() const;
    void onAnswer(const base::Result<base::HttpResponse>& answer);
    void fail(std::string detail);

    const base::FormFields mParameters;
    base::HttpClient& mHttp;
    base::Subscription mRequest;
};

}  // namespace mobile
