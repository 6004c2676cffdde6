// A link to one of the broker's sites or services. Its texts and address follow the trader's language.
#pragma once

#include <string>

namespace mobile {

class IExternalLink {
public:
    virtual ~IExternalLink() = default;

    virtual const std::string& linkId() const = 0;
    virtual const std::string& name() const = 0;
    virtual const std::string& description() const = 0;
    virtual const std::string& tooltip() const = 0;
    virtual const std::string& url() const = 0;
};

}  // namespace mobile
