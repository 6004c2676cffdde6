// The command of a link that needs no login.
#pragma once

#include "mobile/links/IExternalLinkCommand.h"

namespace mobile {

class OpenLinkCommand final : public IExternalLinkCommand {
public:
    using IExternalLinkCommand::IExternalLinkCommand;

    void execute() override {
        const auto& url = link().url();
        dispatch(LinkCommandEvent(url + (url.find('?') == std::string::npos ? '?' : '&')));
    }
};

}  // namespace mobile
