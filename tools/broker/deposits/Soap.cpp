/*
 * Turns SOAP calls into commands and records into SOAP answers. Both directions nest one XML
 * document inside another: a call carries its command document as the text of an element, and an
 * answer carries its result document the same way, so each message is parsed or written in two
 * layers. Command::read unwraps a call, recordsAnswer wraps a result, and returnAnswer only shapes
 * its values into records for recordsAnswer. Results and faults share one envelope builder.
 * Nothing is kept between calls.
 */
#include "broker/deposits/Soap.h"

#include "base/XmlNode.h"

namespace broker::deposits {
namespace {

using base::XmlNode;

constexpr std::string_view envelopeNamespace = "http://schemas.xmlsoap.org/soap/envelope/",
                           serviceNamespace = "urn:practice:backoffice";

// Ends inside the opening quote of the location attribute. serviceDescription adds the address,
// closes that quote and then the elements still open here, so a change to the last line must be
// matched there.
constexpr std::string_view descriptionUpToTheAddress = R"(<?xml version="1.0" encoding="utf-8"?>
<definitions xmlns="http://schemas.xmlsoap.org/wsdl/" xmlns:soap="http://schemas.xmlsoap.org/wsdl/soap/"
    xmlns:xs="http://www.w3.org/2001/XMLSchema" xmlns:tns="urn:practice:backoffice"
    targetNamespace="urn:practice:backoffice">
  <types>
    <xs:schema elementFormDefault="qualified" targetNamespace="urn:practice:backoffice">
      <xs:element name="getObject"><xs:complexType><xs:sequence>
        <xs:element name="command" type="xs:string"/>
        <xs:element name="options" type="xs:string"/>
      </xs:sequence></xs:complexType></xs:element>
      <xs:element name="getObjectResponse"><xs:complexType><xs:sequence>
        <xs:element name="getObjectResult" type="xs:string"/>
      </xs:sequence></xs:complexType></xs:element>
    </xs:schema>
  </types>
  <message name="In"><part name="parameters" element="tns:getObject"/></message>
  <message name="Out"><part name="parameters" element="tns:getObjectResponse"/></message>
  <portType name="BackOffice">
    <operation name="getObject"><input message="tns:In"/><output message="tns:Out"/></operation>
  </portType>
  <binding name="BackOfficeSoap" type="tns:BackOffice">
    <soap:binding transport="http://schemas.xmlsoap.org/soap/http" style="document"/>
    <operation name="getObject">
      <soap:operation soapAction="urn:practice:backoffice#getObject"/>
      <input><soap:body use="literal"/></input>
      <output><soap:body use="literal"/></output>
    </operation>
  </binding>
  <service name="Deposits"><port name="Soap" binding="tns:BackOfficeSoap"><soap:address location=")";

base::HttpResponse xmlResponse(int status, std::string body) {
    return {status, {{"Content-Type", "text/xml; charset=utf-8"}}, std::move(body)};
}

// Declares the prefix "s" on the envelope. Content that uses this prefix, as the fault does, has a
// meaning only inside it.
base::HttpResponse enveloped(int status, base::XmlNodeRef content) {
    const auto envelope = XmlNode::element("s:Envelope");
    envelope->setAttribute("xmlns:s", envelopeNamespace);
    envelope->add("s:Body")->add(std::move(content));
    return xmlResponse(status, envelope->toText());
}

}  // namespace

// Each lookup runs only if the one before found something, so a malformed envelope, a missing
// element and a wrong namespace all end at the one check of `head`. The envelope's elements are
// looked up by namespace and not by prefix, so a client may choose its own prefixes.
std::optional<Command> Command::read(std::string_view envelope) {
    const auto root = XmlNode::parse(envelope);
    const auto body = root ? (*root)->child(envelopeNamespace, "Body") : nullptr;
    const auto call = body ? body->child(serviceNamespace, "getObject") : nullptr;
    const auto argument = call ? call->child(serviceNamespace, "command") : nullptr;
    // The command is a document of its own, sent as text, and needs a second parse. Without an
    // argument this parses empty text, which is no XML document.
    const auto document = XmlNode::parse(argument ? argument->text() : "");
    const auto head = document ? (*document)->child("ESQ_COMMAND") : nullptr;
    if (!head) return std::nullopt;

    Command command{.name = head->childText("NAME")};
    // The parameters are siblings of ESQ_COMMAND under the root, not its children. If a name
    // occurs twice, the later value wins.
    for (const auto& param : (*document)->elements("", "PARAMS"))
        command.params[param->childText("NAME")] = param->childText("VALUE");
    return command;
}

// A caller can't tell a missing parameter from an empty one here; that takes a look into `params`.
std::string Command::operator[](std::string_view param) const {
    const auto found = params.find(param);
    return found == params.end() ? "" : found->second;
}

// The address goes into an XML attribute as it stands, so it must not contain a bare ampersand or
// double quote.
base::HttpResponse serviceDescription(const std::string& endPoint) {
    return xmlResponse(
        200, std::string(descriptionUpToTheAddress) + endPoint + "\"/></port></service>\n</definitions>\n");
}

base::HttpResponse recordsAnswer(const std::vector<AnswerRecord>& records) {
    const auto document = XmlNode::element("DsResult");
    document->setAttribute("xmlns", "urn:practice:backoffice:data");
    for (const auto& record : records) {
        const auto element = document->add(record.name);
        for (const auto& [name, text] : record.values) element->add(name)->addText(text);
    }
    const auto response = XmlNode::element("getObjectResponse");
    response->setAttribute("xmlns", serviceNamespace);
    // The description declares the result as a string, so the records go in as text and not as
    // child elements. A client parses this text once more. With no records it is an empty
    // DsResult.
    response->add("getObjectResult")->addText(document->toText());
    return enveloped(200, response);
}

// A pair such as ID and 7 becomes a RETURN record with the NAME ID and the VALUE 7. The order of
// the values is kept.
base::HttpResponse returnAnswer(const Values& values) {
    std::vector<AnswerRecord> records;
    for (const auto& [name, text] : values)
        records.push_back({"RETURN", {{"NAME", std::string(name)}, {"VALUE", text}}});
    return recordsAnswer(records);
}

// SOAP 1.1 over HTTP wants status 500 for a fault, even where the code blames the client.
base::HttpResponse faultAnswer(std::string_view text) {
    const auto fault = XmlNode::element("s:Fault");
    fault->add("faultcode")->addText("s:Client");
    fault->add("faultstring")->addText(text);
    return enveloped(500, fault);
}

}  // namespace broker::deposits
