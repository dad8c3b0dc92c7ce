/*
 * Downloads a list of games once, then shows one of them at a time as a floating icon, or all of
 * them as rows in a card. Preload creates the single object and starts Load; until then the calls
 * that show or hide do nothing. Load reads the list and fetches the floating images one by one,
 * while OnFrame already takes turns from the same list. The rows' icons wait until ShowAdList.
 * m_Shown and the rows point into m_Config.adsList, so it must not grow or shrink once it is read.
 */
#include "platform/CrossAdsManager.h"

#include "engine/app/Device.h"
#include "engine/app/Http.h"
#include "engine/core/Log.h"
#include "engine/data/DataNode.h"
#include "engine/scene/GameTime.h"
#include "engine/ui/Picture.h"
#include "engine/ui/Rows.h"
#include "framework/GameBasics.h"
#include "platform/CrossAdsItem.h"
#include "platform/local/PlatformCard.h"

REGISTER_COMPONENT(CrossAdsManager);

namespace {
constexpr float kTimeLimit = 10.f; // seconds for each download

// The action is taken by value, because the routine goes on after its caller has returned.
Routine Ask(std::function<void(bool)> action)
{
    const auto answer = Http::Get("https://example.org/", kTimeLimit);
    co_await answer->ToEnd();
    action(answer->Error().empty());
}

SpriteRef PictureOf(const HttpRequest& download, const std::string& address)
{
    // Bytes that give no texture end as an empty sprite, which the callers treat like an image
    // that hasn't come.
    const Ref<Texture> texture = Sprites::TextureFromPng(download.Body(), address);
    return texture ? Sprites::FromTexture(texture) : SpriteRef();
}
} // namespace

void CrossAdsManager::Describe(Fields& fields)
{
    fields("Icon", m_Icon)("Row", m_Row);
    fields.Operation<&CrossAdsManager::OnClickFloatAds>("OnClickFloatAds", this);
}

void CrossAdsManager::CheckInternetConnection(std::function<void(bool)> action)
{
    // Runs on GameBasics, since this must work without a CrossAdsManager object too.
    GameBasics::Instance->StartRoutine(Ask(std::move(action)));
}

// --- What the web says.

void CrossAdsManager::Preload(const std::string& listAddress, const std::string& /*secondAddress*/)
{
    if (s_Instance || listAddress.empty())
        return;
    Object* object = Instantiate("FloatAds");
    object->KeepAcrossScenes();
    s_Instance = object->Get<CrossAdsManager>();
    s_Instance->StartRoutine(s_Instance->Load(listAddress));
}

Routine CrossAdsManager::Load(std::string address)
{
    const auto list = Http::Download(address, kTimeLimit);
    co_await list->ToEnd();
    if (list->Error().empty())
        m_Config = CrossAdsConfig::Read(DataNode::Parse(list->Body(), address));
    // After a failed download m_Config is still empty, so this one test covers an error as well as
    // a list without games.
    if (m_Config.adsList.empty()) {
        Log::Error("no list of other games at " + address + " " + list->Error());
        GetObject().Destroy(); // the next call may have more luck
        co_return;
    }
    for (AdsItem& item : m_Config.adsList)
        if (!item.isInstalled) {
            const auto image = Http::Download(item.floatAdsImageUrl, kTimeLimit);
            co_await image->ToEnd();
            item.floatImage = PictureOf(*image, item.floatAdsImageUrl);
        }
}

Routine CrossAdsManager::LoadIcons()
{
    // Runs at each opening of the list: games that have their icon are skipped, and one whose
    // download failed gets another try.
    for (AdsItem& item : m_Config.adsList)
        if (!item.icon) {
            const auto icon = Http::Download(item.adsIconUrl, kTimeLimit);
            co_await icon->ToEnd();
            item.icon = PictureOf(*icon, item.adsIconUrl);
        }
}

// --- The icon.

void CrossAdsManager::ShowFloatAds()
{
    Log::Info("Show Fload Ads");
    ShowFloatAds({95.f, 95.f}, {150.f, 150.f});
}

void CrossAdsManager::ShowFloatAds(Vector2 atPos, Vector2 size)
{
    if (!s_Instance)
        return;
    Layout& place = s_Instance->m_Icon->GetObject().MakeLayout();
    place.SetAnchoredPosition(atPos);
    place.sizeDelta = size;
    s_Instance->SetEnabled(true);
}

void CrossAdsManager::HideFloatAds()
{
    if (s_Instance)
        s_Instance->SetEnabled(false);
}

void CrossAdsManager::SetEnabled(bool isEnabled)
{
    m_IsEnabled = isEnabled;
    // Makes a turn due at once. With a duration of 10, a turn at 100 sets 110; if the icon is
    // hidden and shown again at 103, a new game is picked right then and not at 110.
    m_NextChange = 0.;
}

void CrossAdsManager::OnFrame()
{
    // Until the list is read the duration is 0, so an enabled icon asks in each frame and gets its
    // first game as soon as there is one.
    if (m_IsEnabled && GameTime::RealNow() >= m_NextChange) {
        m_NextChange = GameTime::RealNow() + m_Config.changeAdsDuration;
        m_Shown = m_Config.GetNextAd();
    }
    const SpriteRef image = m_IsEnabled && m_Shown ? m_Shown->floatImage : SpriteRef(); // it may come late
    m_Icon->m_Sprite = image;
    m_Icon->GetObject().SetActive(image);
}

void CrossAdsManager::OnClickFloatAds()
{
    if (m_Shown)
        Device::OpenAddress(m_Shown->adsUrl);
}

// --- The list.

void CrossAdsManager::ShowAdList()
{
    // An open card still fills m_List, so a second call doesn't put another one on top.
    if (!s_Instance || s_Instance->m_Config.adsList.empty() || s_Instance->m_List)
        return;
    s_Instance->m_List = PlatformCard::Ask("AdList", {});
    FillRows(*s_Instance->m_List->GetObject().Find("Content/List/Rows"), *s_Instance->m_Row,
             s_Instance->m_Config.adsList,
             [](Object& row, const AdsItem& item) { row.Get<CrossAdsItem>()->SetAdapter(item); });
    s_Instance->StartRoutine(s_Instance->LoadIcons());
}

void CrossAdsManager::HideAdList()
{
    if (s_Instance && s_Instance->m_List)
        s_Instance->m_List->Answer(0);
}
