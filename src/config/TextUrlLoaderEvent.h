// How the load of a text ended.
#pragma once

#include <string>

#include "base/Event.h"

namespace config {

class TextUrlLoaderEvent final : public base::Event {
public:
    static constexpr base::EventType<TextUrlLoaderEvent> LOADED{"textLoaderComplete"};
    static constexpr base::EventType<TextUrlLoaderEvent> FAILED{"textLoaderFailed"};

    static constexpr int ERROR_SUCCESS = 0;
    static constexpr int ERROR_SECURITY = 1;  // the server's certificate or protocol is not to be trusted
    static constexpr int ERROR_IO = 2;

    TextUrlLoaderEvent(base::EventType<TextUrlLoaderEvent> type, std::string data, int errorCode = ERROR_SUCCESS,
                       std::string error = {})
        : Event(type), mData(std::move(data)), mErrorCode(errorCode), mError(std::move(error)) {}

    const std::string& data() const { return mData; }
    int errorCode() const { return mErrorCode; }
    const std::string& error() const { return mError; }

private:
    std::string mData;
    int mErrorCode;
    std::string mError;
};

}  // namespace config
