// One SOAP 1.1 operation whose arguments and result are texts: how its calls are written and its answers read.
//
// It is read from a WSDL 1.1 document that imports nothing, in the style "rpc" or in the wrapped style "document".
#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "base/Result.h"

namespace mobile {

struct SoapOperation {
    // The code of an error whose text is the server's fault string. That may quote the request, so it must not be
    // logged. The texts of all other errors are ours.
    static constexpr int serverFault = 100;

    static base::Result<SoapOperation> read(std::string_view wsdl, std::string_view name);
    static base::Result<std::string> readAnswer(std::string_view envelope);

    std::string writeCall(const std::vector<std::string>& values) const;  // one for each of `arguments`

    std::string action;                     // for the header "SOAPAction"
    std::string element, elementNamespace;  // the body's child, which holds the arguments
    std::vector<std::string> arguments;     // the names of their elements
    bool areArgumentsQualified = false;     // they are in the namespace of `element`
    bool isEncoded = false;                 // they carry their type
};

}  // namespace mobile
