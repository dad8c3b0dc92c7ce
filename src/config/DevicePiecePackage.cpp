#include "config/DevicePiecePackage.h"

#include "engine/core/Text.h"
#include "engine/data/DataNode.h"

std::string DevicePiecePackage::ToJsonString() const
{
    return "{\"id\":" + std::to_string(id) + ",\"partType\":" + std::to_string(static_cast<int>(partType)) +
           ",\"currency\":" + std::to_string(static_cast<int>(currency)) +
           ",\"amount\":" + std::to_string(amount) + ",\"price\":" + std::to_string(price) +
           ",\"isBought\":" + (isBought ? "true" : "false") + "}";
}

std::optional<DevicePiecePackage> DevicePiecePackage::FromJsonString(std::string_view json)
{
    const DataNode node = DataNode::Parse(json, "offer of pieces");
    const auto readInt = [&node](std::string_view name, int& value) {
        const DataNode* member = node.Find(name);
        return !member || ParseInt(member->AsText(), value);
    };
    DevicePiecePackage offer;
    int type = 0, currency = 0;
    const DataNode* bought = node.Find("isBought");
    if (!node.IsObject() || !readInt("id", offer.id) || !readInt("partType", type) ||
        !readInt("currency", currency) || !readInt("amount", offer.amount) ||
        !readInt("price", offer.price) || (bought && !ParseBool(bought->AsText(), offer.isBought)))
        return std::nullopt;
    offer.partType = static_cast<PartType>(type);
    offer.currency = static_cast<CURRENCY_UNIT>(currency);
    return offer;
}
