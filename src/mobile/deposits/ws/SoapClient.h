// Calls one operation of a SOAP service, one call at a time. Calls go to the given end point, whatever the service
// description says.
#pragma once

#include <functional>
#include <string>
#include <vector>

#include "base/ports/HttpClient.h"
#include "mobile/deposits/ws/SoapOperation.h"

namespace mobile {

class SoapClient {
public:
    using Loaded = std::function<void(base::Result<void>)>;
    using Answered = std::function<void(base::Result<std::string>)>;  // see SoapOperation::serverFault

    SoapClient(base::HttpClient& http, std::string endPoint) : mHttp(http), mEndPoint(std::move(endPoint)) {}

    // It is no longer busy when the callbacks run, and they may destroy it.
    void load(const std::string& wsdlAddress, std::string operation, std::size_t argumentCount, Loaded loaded);
    void call(const std::vector<std::string>& arguments, Answered answered);  // once it is loaded

    bool isBusy() const { return static_cast<bool>(mRequest); }
    void cancel() { mRequest.end(); }  // no callback follows; the server may still carry the call out

private:
    using Response = base::Result<base::HttpResponse>;

    void send(base::HttpRequest request, std::function<void(const Response&)> handle);

    base::HttpClient& mHttp;
    const std::string mEndPoint;
    SoapOperation mOperation;
    base::Subscription mRequest;
};

}  // namespace mobile
