#include "mobile/tables/orders/OrderStyles.h"

#include "mobile/shell/Registries.h"
#include "stage/styles/StyleSheet.h"

namespace mobile {

namespace {

using stage::anyLayout, stage::image;

constexpr stage::StyleRow orderRows[] = {
    {"OrderListItemRenderer", "paddingTop", 12, 14, 21},
    {"OrderListItemRenderer", stage::tabletLayout, "paddingTop", 13, 13, 28},
    // The mark of an order group, and the lines from one of its rows to the next.
    {"OrderListItemRenderer", "placeholderSkin", image("orders/group-160"), image("orders/group-240"),
     image("orders/group-320")},
    {"OrderListItemRenderer", "connectorUpSkin", image("orders/connector-up-160"), image("orders/connector-up-240"),
     image("orders/connector-up-320")},
    {"OrderListItemRenderer", "connectorDownSkin", image("orders/connector-down-160"),
     image("orders/connector-down-240"), image("orders/connector-down-320")},
    // The tablet has those of density 240, doubled at density 320.
    {"OrderListItemRenderer", stage::tabletLayout, "placeholderSkin", image("orders/group-240"),
     image("orders/group-240"), image("orders/group-240@44")},
    {"OrderListItemRenderer", stage::tabletLayout, "connectorUpSkin", image("orders/connector-up-240"),
     image("orders/connector-up-240"), image("orders/connector-up-240@54")},
    {"OrderListItemRenderer", stage::tabletLayout, "connectorDownSkin", image("orders/connector-down-240"),
     image("orders/connector-down-240"), image("orders/connector-down-240@94")},
};

}  // namespace

void registerOrderRows(const Registries& registries) { registries.styles.add(orderRows); }

}  // namespace mobile
