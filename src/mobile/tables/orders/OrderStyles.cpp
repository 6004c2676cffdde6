#include "mobile/Folders.h"
#include "stage/StyleSheet.h"

namespace mobile {

namespace {

using stage::anyLayout, stage::image;

constexpr stage::StyleRow orderRows[] = {
    {"OrderListItemRenderer", 320, anyLayout, "paddingTop", 21},
    {"OrderListItemRenderer", 240, anyLayout, "paddingTop", 14},
    {"OrderListItemRenderer", 160, anyLayout, "paddingTop", 12},
    // Of orders that hang together: their mark, and the lines from one row to the next.
    {"OrderListItemRenderer", 320, anyLayout, "placeholderSkin", image("orders/group-320")},
    {"OrderListItemRenderer", 240, anyLayout, "placeholderSkin", image("orders/group-240")},
    {"OrderListItemRenderer", 160, anyLayout, "placeholderSkin", image("orders/group-160")},
    {"OrderListItemRenderer", 320, anyLayout, "connectorUpSkin", image("orders/connector-up-320")},
    {"OrderListItemRenderer", 240, anyLayout, "connectorUpSkin", image("orders/connector-up-240")},
    {"OrderListItemRenderer", 160, anyLayout, "connectorUpSkin", image("orders/connector-up-160")},
    {"OrderListItemRenderer", 320, anyLayout, "connectorDownSkin", image("orders/connector-down-320")},
    {"OrderListItemRenderer", 240, anyLayout, "connectorDownSkin", image("orders/connector-down-240")},
    {"OrderListItemRenderer", 160, anyLayout, "connectorDownSkin", image("orders/connector-down-160")},
};

}  // namespace

void enterOrderRows(stage::StyleSheet& styles) { styles.add(orderRows); }

}  // namespace mobile
