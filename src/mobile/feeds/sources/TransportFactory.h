// Makes the transports that fetch article feeds, by the name of their kind. HTTP is the only kind.
#pragma once

#include <memory>
#include <string>
#include <string_view>

#include "mobile/feeds/sources/HttpTransport.h"

namespace mobile {

class TransportFactory {
public:
    static constexpr std::string_view HTTPTransport = "httpTransport";

    static TransportFactory& getInstance();

    const std::string& defaultTransport() const { return mDefaultTransport; }
    void setDefaultTransport(std::string kind) { mDefaultTransport = std::move(kind); }

    // A new transport of the default kind. Throws if there is no such kind.
    std::unique_ptr<HttpTransport> getTransportInstance(base::HttpClient& http) const;

private:
    std::string mDefaultTransport{HTTPTransport};
};

}  // namespace mobile
