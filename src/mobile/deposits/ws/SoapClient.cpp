/*
 * Fetches a service description, picks one operation from it and then posts calls of that
 * operation. `load` must have succeeded before `call`, which writes its request from the
 * `mOperation` stored there. Both pass through the private `send`, which keeps the running request
 * in `mRequest` and so decides what `isBusy` and `cancel` see.
 */
#include "mobile/deposits/ws/SoapClient.h"

#include "base/NumberText.h"

namespace mobile {
namespace {

base::Error unexpectedStatus(const base::HttpResponse& response) {
    return {0, "HTTP status " + base::toText(response.status)};
}

}  // namespace

void SoapClient::load(const std::string& wsdlAddress, std::string operation, std::size_t argumentCount,
                      Loaded loaded) {
    send({.url = wsdlAddress}, [this, operation, argumentCount, loaded](const Response& response) {
        if (!response) return loaded(response.error());
        if (response->status != 200) return loaded(unexpectedStatus(*response));
        const auto described = SoapOperation::read(response->body, operation);
        if (!described) return loaded(described.error());
        // A changed signature is found here, before `writeCall` pairs values with names by
        // position.
        if (described->arguments.size() != argumentCount)
            return loaded(base::Error{0, "The operation " + operation + " takes other arguments"});
        // Stored only after all checks, so a failed load leaves the operation as it was.
        mOperation = *described;
        loaded({});
    });
}

void SoapClient::call(const std::vector<std::string>& arguments, Answered answered) {
    base::HttpRequest request{
        .method = "POST",
        .url = mEndPoint,
        .headers = {{"Content-Type", "text/xml; charset=utf-8"}, {"SOAPAction", '"' + mOperation.action + '"'}},
        .body = mOperation.writeCall(arguments)};
    send(std::move(request), [answered](const Response& response) {
        if (!response) return answered(response.error());
        auto result = SoapOperation::readAnswer(response->body);
        // A fault is let through in spite of its status, so the caller gets the server's text and
        // not just "HTTP status 500".
        const bool isFault = !result && result.error().code == SoapOperation::serverFault;  // comes with status 500
        answered(response->status == 200 || isFault ? std::move(result) : unexpectedStatus(*response));
    });
}

void SoapClient::send(base::HttpRequest request, std::function<void(const Response&)> handle) {
    mRequest = mHttp.send(std::move(request), [this, handle](Response response) {
        const auto keptHandler = handle;  // ending the request may destroy this closure
        mRequest.end();
        // Nothing may touch `this` after this call, as the handler may have destroyed the client.
        keptHandler(response);
    });
}

}  // namespace mobile
