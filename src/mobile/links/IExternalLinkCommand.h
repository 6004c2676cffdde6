// Finds the address under which a link is opened.
#pragma once

#include <memory>
#include <optional>
#include <string>

#include "base/EventDispatcher.h"
#include "mobile/links/IExternalLink.h"

namespace mobile {

struct LinkCommandEvent : base::Event {
    static constexpr base::EventType<LinkCommandEvent> COMPLETE{"complete"};

    explicit LinkCommandEvent(std::string url, std::optional<std::string> error = {})
        : Event(COMPLETE), url(std::move(url)), error(std::move(error)) {}

    bool isFailed() const { return error.has_value(); }

    std::string url;  // empty on failure
    std::optional<std::string> error;
};

class IExternalLinkCommand : public base::EventDispatcher {
public:
    explicit IExternalLinkCommand(std::shared_ptr<const IExternalLink> link) : mLink(std::move(link)) {}

    const IExternalLink& link() const { return *mLink; }
    // Raises COMPLETE once, perhaps before it returns. Destroying the command cancels it.
    virtual void execute() = 0;

private:
    const std::shared_ptr<const IExternalLink> mLink;
};

}  // namespace mobile
