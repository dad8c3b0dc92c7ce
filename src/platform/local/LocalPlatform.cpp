#include "platform/local/LocalPlatform.h"

#include "config/GameData.h"
#include "config/GameText.h"
#include "engine/core/Files.h"
#include "engine/core/Log.h"
#include "engine/core/Preferences.h"
#include "engine/core/Text.h"
#include "platform/local/PlatformCard.h"

#include <cmath>

namespace {
enum OwnText
{
    RANK_UP = 1036,
    HELP = 1066,
    PRIVACY = 1065,
    PREMIUM = 1163,
    NO_SUCH_CODE = 1287,
    USED_CODE = 1288
};

// The catalog calls premium and ranks "Double gold", too.
std::string NameOf(const IAPPackage& product)
{
    return product.IsSubscription()                       ? GameText(PREMIUM)
           : product.productID.starts_with("upgraderank") ? GameText(RANK_UP)
                                                          : product.GetTitle();
}

// One line for each payment that was made and is not finished: "1003 pack4".
std::string LedgerFile()
{
    return Files::User("payments.txt");
}
std::string LedgerLine(int payId, const std::string& payCode)
{
    return std::to_string(payId) + " " + payCode + "\n";
}
std::string ReadLedger()
{
    return Files::Read(LedgerFile()).value_or("");
}
} // namespace

LocalPlatform::LocalPlatform() : m_Data(DataNode::FromFile(Files::Asset("Data/Platform.json"))) {}

// --- What it knows.

std::string LocalPlatform::GetConfig()
{
    const DataNode* config = m_Data.Find("Config");
    return config ? config->ToJson() : "{}";
}

std::string LocalPlatform::GetAppInfo(const std::string& key)
{
    const DataNode* offers = m_Data.Find("Offers");
    const DataNode* value = offers ? offers->Find(key) : nullptr;
    return value ? value->AsText() : "";
}

AppIdentity LocalPlatform::GetApp()
{
    const DataNode* app = m_Data.Find("App");
    const auto read = [app](std::string_view name) {
        const DataNode* value = app ? app->Find(name) : nullptr;
        return value ? value->AsText() : "";
    };
    AppIdentity identity{read("Name"), read("Package"), read("Version")};
    ParseInt(read("VersionCode"), identity.versionCode);
    return identity;
}

std::string LocalPlatform::GetChannel()
{
    const DataNode* channel = m_Data.Find("Channel");
    return channel ? channel->AsText() : "";
}

std::vector<PayPoint> LocalPlatform::GetPayPoints()
{
    constexpr int kFirstId = 1001;
    std::vector<PayPoint> products;
    const auto add = [&products](const IAPPackage& product) {
        const int id = kFirstId + static_cast<int>(products.size());
        float price = 0.f; // "4.99$"
        ParseFloat(std::string_view(product.defaultPrice).substr(0, product.defaultPrice.find('$')), price);
        products.push_back({.id = id,
                            .code = product.productID,
                            .name = product.productID,
                            .price = static_cast<int>(std::lround(price * 100.f)),
                            .isoCurrencyCode = "USD",
                            .localizedPrice = price,
                            .localizedPriceString = "$" + ToFixed(price, 2),
                            .localizedName = NameOf(product)});
    };
    for (const IAPPackage* product : GameData::Instance->GetIAPList())
        add(*product);
    // The sale of doubled gems is no product: the gem packs themselves give more meanwhile.
    for (const IAPPackage* product : GameData::Instance->GetSaleIAPPackage())
        if (product->productID != "pack_double")
            add(*product);
    return products;
}

// --- Payments.

bool LocalPlatform::WriteDownPaid(const PayPoint& product)
{
    return Files::Write(LedgerFile(), ReadLedger() + LedgerLine(product.id, product.code));
}

void LocalPlatform::Pay(const PayPoint& product, PayListener listener)
{
    const auto pay = [product, listener] {
        if (WriteDownPaid(product))
            listener.onPaySuccess();
        else
            listener.onPayFailure({1, "the payment can't be written down"});
    };
    const auto fail = [failed = listener.onPayFailure] { failed({1, "the player let it fail"}); };
    if (auto* card = PlatformCard::Ask("PayCard", {pay, fail, listener.onPayCanceled}))
        card->Show(product.localizedName, product.localizedPriceString);
}

void LocalPlatform::CheckPay(int payId, const std::string& payCode, PayListener listener)
{
    if (("\n" + ReadLedger()).find("\n" + LedgerLine(payId, payCode)) != std::string::npos)
        listener.onPaySuccess();
    else
        listener.onPayFailure({FailedEventArgs::kNotPaid, "not paid"});
}

bool LocalPlatform::FinishPay(int payId, const std::string& payCode)
{
    const std::string line = LedgerLine(payId, payCode);
    std::string ledger = "\n" + ReadLedger();
    const std::size_t found = ledger.find("\n" + line);
    if (found == std::string::npos)
        return true;
    ledger.erase(found + 1, line.size());
    return Files::Write(LedgerFile(), ledger.substr(1));
}

// --- Dialogs, pages, reports.

void LocalPlatform::Exit(ExitListener listener)
{
    PlatformCard::Ask("ExitDialog", {listener.onExitConfirm, listener.onExitCancel});
}

void LocalPlatform::ExCode(const std::string& code, ExcodeListener listener)
{
    if (!code.empty())
        return Redeem(code, listener);
    const auto card = std::make_shared<Ref<PlatformCard>>();
    const auto redeem = [this, card, listener] { Redeem((*card)->Typed(), listener); };
    *card = PlatformCard::Ask("CodeCard", {redeem, listener.onCanceled});
}

void LocalPlatform::Redeem(const std::string& code, const ExcodeListener& listener) const
{
    const DataNode* codes = m_Data.Find("GiftCodes");
    const DataNode* award = codes ? codes->Find(ToUpper(code)) : nullptr;
    if (!award)
        return listener.onFailure(GameText(NO_SUCH_CODE));
    const std::string key = "giftCode" + ToUpper(code);
    if (Preferences::GetInt(key) != 0)
        return listener.onFailure(GameText(USED_CODE));
    listener.onSuccess(R"({"award":)" + award->ToJson() + R"(,"mark":")" + key + "\"}");
}

void LocalPlatform::OpenPage(const std::string& page)
{
    const bool isHelp = page == "help";
    std::string words;
    for (const int paragraph : isHelp ? std::vector{1290, 1291, 1292} : std::vector{1293, 1294, 1295, 1296})
        words += (words.empty() ? "" : "\n\n") + GameText(paragraph);
    if (auto* card = PlatformCard::Ask(isHelp ? "PageCard" : "PrivacyCard", {{}}))
        card->Show(GameText(isHelp ? HELP : PRIVACY), words);
}

void LocalPlatform::LogEvent(const std::string& name, const std::string& json)
{
    Log::Info("event " + name + " " + json);
}

// --- Videos.

void LocalPlatform::ShowRewardVideoAd(AdListener listener)
{
    const auto see = [listener] {
        listener.onAdRewarded();
        listener.onAdClosed();
    };
    m_Video = PlatformCard::Ask("VideoCard", {listener.onAdClosed, see});
    if (m_Video)
        listener.onAdOpened();
}
