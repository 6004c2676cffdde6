#include "net/vorn2/schema/EmbeddedSchema.h"

namespace net::vorn2 {

// The binary form has no field names, so the order and the types of the fields must equal the server's.
// An extension needs a field of its own to load; "Reserved" is that field in types that have no other.
std::string_view embeddedSchema() {
    return R"(<?xml version="1.0" encoding="UTF-8"?>
<!-- Project 10 -->
<xs:schema xmlns:xs="http://www.w3.org/2001/XMLSchema">
  <xs:include schemaLocation="VORNTransportConfig.xsd"/>
  <xs:complexType name="OrderReqAdv">
    <xs:sequence>
      <xs:element name="Desc" type="ALBMDeviceObjectDescriptor" minOccurs="0"/>
    </xs:sequence>
    <xs:attribute name="TradingSessionType" use="optional">
      <xs:simpleType>
        <xs:restriction base="xs:string"><xs:enumeration value="VESK"/><xs:enumeration value="FIX"/></xs:restriction>
      </xs:simpleType>
    </xs:attribute>
    <xs:attribute name="InitTime" type="xs:long"/>
  </xs:complexType>
  <xs:complexType name="OrderExecAdv">
    <xs:sequence>
      <xs:element name="Desc" type="ALBMDeviceObjectDescriptor" minOccurs="0"/>
    </xs:sequence>
    <xs:attribute name="InitTime" type="xs:long"/>
  </xs:complexType>
  <xs:complexType name="TradeMessage">
    <xs:attribute name="SessionId" type="xs:string" use="required"/>
    <xs:attribute name="RequestId" type="xs:string"/>
    <xs:attribute name="InitTime" type="xs:long"/>
  </xs:complexType>
  <xs:complexType name="Request"><xs:complexContent><xs:extension base="TradeMessage">
    <xs:attribute name="Connection" type="xs:string"/>
    <xs:attribute name="UserID" type="xs:string"/>
    <xs:attribute name="SourceId" type="xs:string"/>
  </xs:extension></xs:complexContent></xs:complexType>
  <xs:complexType name="Response"><xs:complexContent><xs:extension base="TradeMessage">
    <xs:attribute name="Executed" type="xs:int" use="required"/>
    <xs:attribute name="Err" type="xs:string"/>
    <xs:attribute name="FinalTime" type="xs:long"/>
  </xs:extension></xs:complexContent></xs:complexType>
  <xs:complexType name="DasMsg"><xs:complexContent><xs:extension base="TradeMessage">
    <xs:attribute name="MsgId" type="xs:long" use="required"/>
    <xs:attribute name="Fragment" type="xs:string" use="required"/>
    <xs:attribute name="Op" type="xs:string" use="required"/>
    <xs:attribute name="Type" type="xs:string" use="required"/>
    <xs:attribute name="Timestamp" type="xs:string" use="required"/>
  </xs:extension></xs:complexContent></xs:complexType>
  <xs:complexType name="Account">
    <xs:attribute name="AccountID" type="xs:int" use="required"/>
    <xs:attribute name="AccountName" type="xs:string"/>
    <xs:attribute name="Balance" type="xs:decimal"/>
    <xs:attribute name="UsedMargin" type="xs:decimal"/>
    <xs:attribute name="UsedMargin3" type="xs:decimal"/>
    <xs:attribute name="MarginCallFlag" type="xs:string"/>
    <xs:attribute name="TraderName" type="xs:string"/>
    <xs:attribute name="BaseUnitSize" type="xs:unsignedInt"/>
    <xs:attribute name="M2MEquity" type="xs:decimal"/>
    <xs:attribute name="NonTradableEquity" type="xs:decimal"/>
    <xs:attribute name="AmountLimit" type="xs:unsignedInt"/>
    <xs:attribute name="Hedging" type="xs:string"/>
    <xs:attribute name="Kind" type="xs:int"/>
    <xs:attribute name="Login" type="xs:string"/>
    <xs:attribute name="TraderLastName" type="xs:string"/>
    <xs:attribute name="MarginType" type="xs:string"/>
    <xs:attribute name="MarginReq" type="xs:decimal"/>
    <xs:attribute name="MarginReqEntry" type="xs:decimal"/>
    <xs:attribute name="LeverageProfileID" type="xs:string"/>
  </xs:complexType>
  <xs:complexType name="AccountMsg"><xs:complexContent><xs:extension base="DasMsg">
    <xs:sequence>
      <xs:element name="Accounts" type="Account" minOccurs="0" maxOccurs="unbounded"/>
    </xs:sequence>
  </xs:extension></xs:complexContent></xs:complexType>
  <xs:complexType name="OrderMsg"><xs:complexContent><xs:extension base="DasMsg">
    <xs:sequence>
      <xs:element name="Orders" type="Order" minOccurs="0" maxOccurs="unbounded"/>
    </xs:sequence>
  </xs:extension></xs:complexContent></xs:complexType>
  <xs:complexType name="Order">
    <xs:attribute name="OfferID" type="xs:int"/>
    <xs:attribute name="OrderID" type="xs:string"/>
    <xs:attribute name="AccountName" type="xs:string"/>
    <xs:attribute name="AccountID" type="xs:int"/>
    <xs:attribute name="TradeID" type="xs:string"/>
    <xs:attribute name="Status" type="xs:string"/>
    <xs:attribute name="Time" type="xs:string"/>
    <xs:attribute name="BS" type="xs:string"/>
    <xs:attribute name="Stage" type="xs:string"/>
    <xs:attribute name="Side" type="xs:int"/>
    <xs:attribute name="Lot" type="xs:int"/>
    <xs:attribute name="Rate" type="xs:decimal"/>
    <xs:attribute name="TrlRate" type="xs:decimal"/>
    <xs:attribute name="TrlMinMove" type="xs:int"/>
    <xs:attribute name="OCOBulkID" type="xs:int"/>
    <xs:attribute name="NetQuantityServer" type="xs:string"/>
    <xs:attribute name="PegOffset" type="xs:string"/>
    <xs:attribute name="PegBaseType" type="xs:int"/>
    <xs:attribute name="Lifetime" type="xs:int"/>
    <xs:attribute name="FixType" type="xs:string"/>
    <xs:attribute name="FixStatus" type="xs:string"/>
    <xs:attribute name="WorkingIndicator" type="xs:string"/>
    <xs:attribute name="ContingencyType" type="xs:int"/>
    <xs:attribute name="PrimaryOrderID" type="xs:string"/>
    <xs:attribute name="ExpireDate" type="xs:string"/>
    <xs:attribute name="GTC" type="xs:string"/>
  </xs:complexType>
  <xs:complexType name="OrderReq"><xs:complexContent><xs:extension base="Request">
    <xs:attribute name="Command" type="xs:string"/>
    <xs:attribute name="OrderType" type="xs:string"/>
    <xs:attribute name="OrderID" type="xs:string"/>
    <xs:attribute name="TradeID" type="xs:string"/>
    <xs:attribute name="AccountID" type="xs:int"/>
    <xs:attribute name="OfferID" type="xs:int"/>
    <xs:attribute name="Symbol" type="xs:string"/>
    <xs:attribute name="Side" type="xs:string"/>
    <xs:attribute name="MarketSide" type="xs:int"/>
    <xs:attribute name="Price" type="xs:decimal"/>
    <xs:attribute name="PeggedPrice" type="xs:decimal"/>
    <xs:attribute name="PeggedPriceType" type="xs:int"/>
    <xs:attribute name="Lots" type="xs:int"/>
    <xs:attribute name="Stage" type="xs:string"/>
    <xs:attribute name="TimeInForce" type="xs:string"/>
    <xs:attribute name="QuoteID" type="xs:string"/>
    <xs:attribute name="AtMarket" type="xs:int"/>
    <xs:attribute name="NetQuantity" type="xs:string"/>
    <xs:attribute name="TrailStep" type="xs:int"/>
    <xs:attribute name="TrailStepStop" type="xs:int"/>
    <xs:attribute name="StopRate" type="xs:decimal"/>
    <xs:attribute name="LimitRate" type="xs:decimal"/>
    <xs:attribute name="PeggedStopRate" type="xs:decimal"/>
    <xs:attribute name="PeggedStopType" type="xs:int"/>
    <xs:attribute name="PeggedLimitRate" type="xs:decimal"/>
    <xs:attribute name="PeggedLimitType" type="xs:int"/>
  </xs:extension></xs:complexContent></xs:complexType>
  <xs:complexType name="OrderResp"><xs:complexContent><xs:extension base="Response">
    <xs:attribute name="OrderID" type="xs:string"/>
  </xs:extension></xs:complexContent></xs:complexType>
  <xs:complexType name="TradeMsg"><xs:complexContent><xs:extension base="DasMsg">
    <xs:sequence>
      <xs:element name="Trades" type="Trade" minOccurs="0" maxOccurs="unbounded"/>
    </xs:sequence>
  </xs:extension></xs:complexContent></xs:complexType>
  <xs:complexType name="Trade">
    <xs:attribute name="TradeID" type="xs:string"/>
    <xs:attribute name="OfferID" type="xs:int"/>
    <xs:attribute name="AccountName" type="xs:string"/>
    <xs:attribute name="AccountID" type="xs:int"/>
    <xs:attribute name="Int" type="xs:decimal"/>
    <xs:attribute name="Time" type="xs:string"/>
    <xs:attribute name="Open" type="xs:decimal"/>
    <xs:attribute name="BS" type="xs:string"/>
    <xs:attribute name="Lot" type="xs:int"/>
    <xs:attribute name="Com" type="xs:decimal"/>
    <xs:attribute name="ValueDate" type="xs:string"/>
    <xs:attribute name="UsedMr" type="xs:decimal"/>
    <xs:attribute name="OpenOrderID" type="xs:string"/>
  </xs:complexType>
  <xs:complexType name="ClosedTradeMsg"><xs:complexContent><xs:extension base="DasMsg">
    <xs:sequence>
      <xs:element name="ClosedTrades" type="ClosedTrade" minOccurs="0" maxOccurs="unbounded"/>
    </xs:sequence>
  </xs:extension></xs:complexContent></xs:complexType>
  <xs:complexType name="ClosedTrade">
    <xs:attribute name="AccountName" type="xs:string"/>
    <xs:attribute name="AccountID" type="xs:int"/>
    <xs:attribute name="TradeID" type="xs:string"/>
    <xs:attribute name="OfferID" type="xs:int"/>
    <xs:attribute name="Open" type="xs:decimal"/>
    <xs:attribute name="Close" type="xs:decimal"/>
    <xs:attribute name="OpenTime" type="xs:string"/>
    <xs:attribute name="CloseTime" type="xs:string"/>
    <xs:attribute name="Lot" type="xs:int"/>
    <xs:attribute name="BS" type="xs:string"/>
    <xs:attribute name="GrossPL" type="xs:decimal"/>
    <xs:attribute name="Com" type="xs:decimal"/>
    <xs:attribute name="Int" type="xs:decimal"/>
    <xs:attribute name="ValueDate" type="xs:string"/>
  </xs:complexType>
  <xs:complexType name="LoginReq"><xs:complexContent><xs:extension base="Request">
    <xs:attribute name="Uid" type="xs:string"/>
    <xs:attribute name="Password" type="xs:string"/>
    <xs:attribute name="ApplicationCode" type="xs:string"/>
    <xs:attribute name="RemoteName" type="xs:string"/>
    <xs:attribute name="ClientTransport" type="xs:string"/>
    <xs:attribute name="PIN" type="xs:string"/>
  </xs:extension></xs:complexContent></xs:complexType>
  <xs:complexType name="LogoffReq"><xs:complexContent><xs:extension base="Request">
    <xs:attribute name="Reserved" type="xs:string"/>
  </xs:extension></xs:complexContent></xs:complexType>
  <xs:complexType name="Rule">
    <xs:attribute name="name" type="xs:string"/>
    <xs:attribute name="value" type="xs:string"/>
  </xs:complexType>
  <xs:complexType name="LeverageProfile">
    <xs:attribute name="AlpID" type="xs:int"/>
    <xs:attribute name="OfferID" type="xs:int"/>
    <xs:attribute name="UsedMargin" type="xs:decimal"/>
    <xs:attribute name="UsedMarginAware" type="xs:decimal"/>
    <xs:attribute name="MarginReqEntry" type="xs:decimal"/>
  </xs:complexType>
  <xs:complexType name="LoginResp"><xs:complexContent><xs:extension base="Response">
    <xs:attribute name="NewSession" type="xs:string"/>
    <xs:attribute name="UserKind" type="xs:string"/>
    <xs:attribute name="PriceChannel" type="xs:string"/>
    <xs:attribute name="PriceChannelType" type="xs:string"/>
    <xs:attribute name="UserID" type="xs:string"/>
    <xs:attribute name="PriceChannelBk" type="xs:string"/>
    <xs:attribute name="PriceChannelBkType" type="xs:string"/>
    <xs:sequence>
      <xs:element name="SystemRules" type="Rule" minOccurs="0" maxOccurs="unbounded"/>
      <xs:element name="Accounts" type="Account" minOccurs="0" maxOccurs="unbounded"/>
      <xs:element name="Instruments" type="Instrument" minOccurs="0" maxOccurs="unbounded"/>
      <xs:element name="Offers" type="Offer" minOccurs="0" maxOccurs="unbounded"/>
      <xs:element name="LeverageProfiles" type="LeverageProfile" minOccurs="0" maxOccurs="unbounded"/>
    </xs:sequence>
  </xs:extension></xs:complexContent></xs:complexType>
  <xs:complexType name="ReloginReq"><xs:complexContent><xs:extension base="Request">
    <xs:attribute name="LostSession" type="xs:string"/>
    <xs:attribute name="MsgId" type="xs:long"/>
  </xs:extension></xs:complexContent></xs:complexType>
  <xs:complexType name="ReloginResp"><xs:complexContent><xs:extension base="Response">
    <xs:attribute name="Reserved" type="xs:string"/>
  </xs:extension></xs:complexContent></xs:complexType>
  <xs:complexType name="HistoryPropertiesReq"><xs:complexContent><xs:extension base="Request">
    <xs:attribute name="Reserved" type="xs:string"/>
  </xs:extension></xs:complexContent></xs:complexType>
  <xs:complexType name="HistoryInstrument">
    <xs:attribute name="Name" type="xs:string"/>
    <xs:attribute name="Precision" type="xs:int"/>
    <xs:attribute name="SortOrder" type="xs:int"/>
  </xs:complexType>
  <xs:complexType name="HistoryPeriod">
    <xs:attribute name="Id" type="xs:string"/>
    <xs:attribute name="Interval" type="xs:int"/>
    <xs:attribute name="Duration" type="xs:int"/>
  </xs:complexType>
  <xs:complexType name="HistoryPropertiesResp"><xs:complexContent><xs:extension base="Response">
    <xs:sequence>
      <xs:element name="Instruments" type="HistoryInstrument" minOccurs="0" maxOccurs="unbounded"/>
      <xs:element name="Periods" type="HistoryPeriod" minOccurs="0" maxOccurs="unbounded"/>
    </xs:sequence>
  </xs:extension></xs:complexContent></xs:complexType>
  <xs:complexType name="PriceHistoryReq"><xs:complexContent><xs:extension base="Request">
    <xs:attribute name="Instrument" type="xs:string"/>
    <xs:attribute name="Period" type="xs:string"/>
    <xs:attribute name="DtFrom" type="xs:decimal"/>
    <xs:attribute name="DtTo" type="xs:decimal"/>
  </xs:extension></xs:complexContent></xs:complexType>
  <xs:complexType name="PeriodRate">
    <xs:attribute name="Date" type="xs:long"/>
    <xs:attribute name="BidOpen" type="xs:long"/>
    <xs:attribute name="BidClose" type="xs:long"/>
    <xs:attribute name="BidHigh" type="xs:long"/>
    <xs:attribute name="BidLow" type="xs:long"/>
    <xs:attribute name="AskOpen" type="xs:long"/>
    <xs:attribute name="AskClose" type="xs:long"/>
    <xs:attribute name="AskHigh" type="xs:long"/>
    <xs:attribute name="AskLow" type="xs:long"/>
  </xs:complexType>
  <xs:complexType name="PriceHistoryResp"><xs:complexContent><xs:extension base="Response">
    <xs:attribute name="BaseRate" type="xs:long"/>
    <xs:attribute name="BaseDate" type="xs:long"/>
    <xs:attribute name="Instrument" type="xs:string"/>
    <xs:attribute name="Period" type="xs:string"/>
    <xs:sequence>
      <xs:element name="Rates" type="PeriodRate" minOccurs="0" maxOccurs="unbounded"/>
    </xs:sequence>
  </xs:extension></xs:complexContent></xs:complexType>
  <xs:complexType name="Offer">
    <xs:attribute name="OfferID" type="xs:int"/>
    <xs:attribute name="AskTradable" type="xs:int"/>
    <xs:attribute name="BidTradable" type="xs:int"/>
    <xs:attribute name="Bid" type="xs:decimal"/>
    <xs:attribute name="Ask" type="xs:decimal"/>
    <xs:attribute name="Low" type="xs:decimal"/>
    <xs:attribute name="High" type="xs:decimal"/>
    <xs:attribute name="Volume" type="xs:int"/>
    <xs:attribute name="QuoteID" type="xs:string"/>
    <xs:attribute name="Time" type="xs:string"/>
  </xs:complexType>
  <xs:complexType name="Instrument">
    <xs:attribute name="OfferID" type="xs:int"/>
    <xs:attribute name="Instr" type="xs:string"/>
    <xs:attribute name="ContractCurrency" type="xs:string"/>
    <xs:attribute name="Digits" type="xs:int"/>
    <xs:attribute name="PipCost" type="xs:decimal"/>
    <xs:attribute name="ContractSize" type="xs:int"/>
    <xs:attribute name="Status" type="xs:string"/>
    <xs:attribute name="IntrS" type="xs:decimal"/>
    <xs:attribute name="IntrB" type="xs:decimal"/>
    <xs:attribute name="BidAdj" type="xs:decimal"/>
    <xs:attribute name="AskAdj" type="xs:decimal"/>
    <xs:attribute name="MMR" type="xs:decimal"/>
    <xs:attribute name="BaseUnitSize" type="xs:int"/>
    <xs:attribute name="ValueDate" type="xs:string"/>
    <xs:attribute name="DefaultSortOrder" type="xs:int"/>
    <xs:attribute name="InstrumentType" type="xs:int"/>
    <xs:attribute name="ContractMultiplier" type="xs:decimal"/>
    <xs:attribute name="Permissions" type="xs:string"/>
    <xs:attribute name="CondDistStop" type="xs:decimal"/>
    <xs:attribute name="CondDistLimit" type="xs:decimal"/>
    <xs:attribute name="CondDistStopEntry" type="xs:decimal"/>
    <xs:attribute name="CondDistLimitEntry" type="xs:decimal"/>
    <xs:attribute name="MaxQuantity" type="xs:int"/>
    <xs:attribute name="MinQuantity" type="xs:int"/>
    <xs:attribute name="TradingStatusFlag" type="xs:string"/>
    <xs:attribute name="PriceStreamName" type="xs:string"/>
  </xs:complexType>
  <xs:complexType name="GetOrders"><xs:complexContent><xs:extension base="Request">
    <xs:attribute name="Reserved" type="xs:string"/>
  </xs:extension></xs:complexContent></xs:complexType>
  <xs:complexType name="GetOrdersResp"><xs:complexContent><xs:extension base="Response">
    <xs:sequence>
      <xs:element name="Orders" type="Order" minOccurs="0" maxOccurs="unbounded"/>
    </xs:sequence>
  </xs:extension></xs:complexContent></xs:complexType>
  <xs:complexType name="GetTrades"><xs:complexContent><xs:extension base="Request">
    <xs:attribute name="Reserved" type="xs:string"/>
  </xs:extension></xs:complexContent></xs:complexType>
  <xs:complexType name="GetTradesResp"><xs:complexContent><xs:extension base="Response">
    <xs:sequence>
      <xs:element name="Trades" type="Trade" minOccurs="0" maxOccurs="unbounded"/>
    </xs:sequence>
  </xs:extension></xs:complexContent></xs:complexType>
  <xs:complexType name="GetClosedTrades"><xs:complexContent><xs:extension base="Request">
    <xs:attribute name="Reserved" type="xs:string"/>
  </xs:extension></xs:complexContent></xs:complexType>
  <xs:complexType name="GetClosedTradesResp"><xs:complexContent><xs:extension base="Response">
    <xs:sequence>
      <xs:element name="ClosedTrades" type="ClosedTrade" minOccurs="0" maxOccurs="unbounded"/>
    </xs:sequence>
  </xs:extension></xs:complexContent></xs:complexType>
  <xs:complexType name="Ping"><xs:complexContent><xs:extension base="Request">
    <xs:attribute name="Reserved" type="xs:string"/>
  </xs:extension></xs:complexContent></xs:complexType>
  <xs:complexType name="DasMsgBatch"><xs:complexContent><xs:extension base="TradeMessage">
    <xs:sequence>
      <xs:element name="AccountInst" type="AccountMsg" minOccurs="0" maxOccurs="unbounded"/>
      <xs:element name="InstrumentInst" type="InstrumentMsg" minOccurs="0" maxOccurs="unbounded"/>
      <xs:element name="OrderInst" type="OrderMsg" minOccurs="0" maxOccurs="unbounded"/>
      <xs:element name="TradeInst" type="TradeMsg" minOccurs="0" maxOccurs="unbounded"/>
      <xs:element name="ClosedTrades" type="ClosedTradeMsg" minOccurs="0" maxOccurs="unbounded"/>
      <xs:element name="MsgInst" type="DasMailMsg" minOccurs="0" maxOccurs="unbounded"/>
      <xs:element name="ECNOrderInst" type="ECNOrderMsg" minOccurs="0" maxOccurs="unbounded"/>
    </xs:sequence>
  </xs:extension></xs:complexContent></xs:complexType>
  <xs:complexType name="LogoutMsg"><xs:complexContent><xs:extension base="TradeMessage">
    <xs:attribute name="Reserved" type="xs:string"/>
  </xs:extension></xs:complexContent></xs:complexType>
  <xs:complexType name="MailMsg">
    <xs:attribute name="MailMsgID" type="xs:string"/>
    <xs:attribute name="Time" type="xs:string"/>
    <xs:attribute name="From" type="xs:string"/>
    <xs:attribute name="Type" type="xs:int"/>
    <xs:attribute name="Feature" type="xs:int"/>
    <xs:attribute name="Text" type="xs:string"/>
    <xs:attribute name="Subject" type="xs:string"/>
  </xs:complexType>
  <xs:complexType name="DasMailMsg"><xs:complexContent><xs:extension base="DasMsg">
    <xs:sequence>
      <xs:element name="Mails" type="MailMsg" minOccurs="0" maxOccurs="unbounded"/>
    </xs:sequence>
  </xs:extension></xs:complexContent></xs:complexType>
  <xs:complexType name="CreateOCOReq"><xs:complexContent><xs:extension base="Request">
    <xs:sequence>
      <xs:element name="CreateOrderReq" type="OrderReq" minOccurs="0" maxOccurs="unbounded"/>
      <xs:element name="AddOrderReq" type="AddOrderToNewOCOReq" minOccurs="0" maxOccurs="unbounded"/>
    </xs:sequence>
  </xs:extension></xs:complexContent></xs:complexType>
  <xs:complexType name="AddOrderToNewOCOReq"><xs:complexContent><xs:extension base="Request">
    <xs:attribute name="OrderID" type="xs:string"/>
    <xs:attribute name="AccountID" type="xs:int"/>
  </xs:extension></xs:complexContent></xs:complexType>
  <xs:complexType name="AddOrderToOCOReq"><xs:complexContent><xs:extension base="Request">
    <xs:attribute name="OrderID" type="xs:string"/>
    <xs:attribute name="AccountID" type="xs:int"/>
    <xs:attribute name="OCOBulkID" type="xs:int"/>
  </xs:extension></xs:complexContent></xs:complexType>
  <xs:complexType name="RemoveOrderFromOCOReq"><xs:complexContent><xs:extension base="Request">
    <xs:attribute name="OrderID" type="xs:string"/>
    <xs:attribute name="AccountID" type="xs:int"/>
    <xs:attribute name="OCOBulkID" type="xs:int"/>
  </xs:extension></xs:complexContent></xs:complexType>
  <xs:complexType name="ChangeSubscriptionReq"><xs:complexContent><xs:extension base="Request">
    <xs:attribute name="OfferID" type="xs:int"/>
    <xs:attribute name="Status" type="xs:string"/>
  </xs:extension></xs:complexContent></xs:complexType>
  <xs:complexType name="ChangeSubscriptionResp"><xs:complexContent><xs:extension base="Response">
    <xs:attribute name="Reserved" type="xs:string"/>
  </xs:extension></xs:complexContent></xs:complexType>
  <xs:complexType name="ChangePasswordReq"><xs:complexContent><xs:extension base="Request">
    <xs:attribute name="NewPassword" type="xs:string"/>
  </xs:extension></xs:complexContent></xs:complexType>
  <xs:complexType name="ChangePasswordResp"><xs:complexContent><xs:extension base="Response">
    <xs:attribute name="Reserved" type="xs:string"/>
  </xs:extension></xs:complexContent></xs:complexType>
  <xs:complexType name="GetLeverageProfilesReq"><xs:complexContent><xs:extension base="Request">
    <xs:attribute name="Reserved" type="xs:string"/>
  </xs:extension></xs:complexContent></xs:complexType>
  <xs:complexType name="GetLeverageProfilesResp"><xs:complexContent><xs:extension base="Response">
    <xs:sequence>
      <xs:element name="LeverageProfiles" type="LeverageProfile" minOccurs="0" maxOccurs="unbounded"/>
    </xs:sequence>
  </xs:extension></xs:complexContent></xs:complexType>
  <xs:complexType name="AcceptOrderReq"><xs:complexContent><xs:extension base="Request">
    <xs:attribute name="OrderID" type="xs:string"/>
    <xs:attribute name="AccountID" type="xs:int"/>
  </xs:extension></xs:complexContent></xs:complexType>
  <xs:complexType name="InstrumentMsg"><xs:complexContent><xs:extension base="DasMsg">
    <xs:sequence>
      <xs:element name="Instruments" type="Instrument" minOccurs="0" maxOccurs="unbounded"/>
    </xs:sequence>
  </xs:extension></xs:complexContent></xs:complexType>
  <xs:complexType name="RuleMsg"><xs:complexContent><xs:extension base="DasMsg">
    <xs:attribute name="name" type="xs:string"/>
    <xs:attribute name="value" type="xs:string"/>
    <xs:sequence>
      <xs:element name="Rules" type="Rule" minOccurs="0" maxOccurs="unbounded"/>
    </xs:sequence>
  </xs:extension></xs:complexContent></xs:complexType>
  <xs:complexType name="ECNOrderMsg"><xs:complexContent><xs:extension base="DasMsg">
    <xs:sequence>
      <xs:element name="ECNOrders" type="ECNOrder" minOccurs="0" maxOccurs="unbounded"/>
    </xs:sequence>
  </xs:extension></xs:complexContent></xs:complexType>
  <xs:complexType name="ECNOrder"><xs:complexContent><xs:extension base="Order">
    <xs:attribute name="ECNOrderID" type="xs:string"/>
    <xs:attribute name="Roll" type="xs:decimal"/>
    <xs:attribute name="Com" type="xs:decimal"/>
    <xs:attribute name="QuoteID" type="xs:string"/>
    <xs:attribute name="UsedMr" type="xs:decimal"/>
    <xs:attribute name="OpenTime" type="xs:string"/>
    <xs:attribute name="GrossPL" type="xs:decimal"/>
    <xs:attribute name="Close" type="xs:decimal"/>
    <xs:attribute name="TraderName" type="xs:string"/>
    <xs:attribute name="OriginalOpen" type="xs:decimal"/>
    <xs:attribute name="OriginQTY" type="xs:int"/>
    <xs:attribute name="ValueDate" type="xs:string"/>
    <xs:attribute name="TradeAmount" type="xs:int"/>
  </xs:extension></xs:complexContent></xs:complexType>
  <xs:complexType name="GetECNOrders"><xs:complexContent><xs:extension base="Request">
    <xs:attribute name="AccountID" type="xs:int"/>
    <xs:attribute name="BeginDate" type="xs:string"/>
    <xs:attribute name="EndDate" type="xs:string"/>
  </xs:extension></xs:complexContent></xs:complexType>
  <xs:complexType name="GetECNOrdersResp"><xs:complexContent><xs:extension base="Response">
    <xs:sequence>
      <xs:element name="ECNOrders" type="ECNOrder" minOccurs="0" maxOccurs="unbounded"/>
    </xs:sequence>
  </xs:extension></xs:complexContent></xs:complexType>
</xs:schema>
)";
}

}  // namespace net::vorn2
