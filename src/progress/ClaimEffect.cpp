#include "progress/ClaimEffect.h"

#include "combat/Effect.h"
#include "engine/draw/Renderer.h"
#include "framework/EventManager.h"
#include "framework/GameBasics.h"
#include "framework/SoundManager.h"
#include "framework/SpriteManager.h"
#include "platform/ads/AdsController.h"
#include "platform/ads/AdsManager.h"
#include "platform/sdk/SdkProxyController.h"
#include "profile/ProfileManager.h"
#include "progress/Flyer.h"

#include <algorithm>
#include <map>

namespace {
constexpr float kPause = 0.1f, kBurst = 1.f; // seconds
std::map<Item, int> s_UnderWay;

Object* CounterOf(Item item)
{
    const GameBasics& game = *GameBasics::Instance;
    return item == Item::GEM ? game.m_GemPos : item == Item::STAR ? game.m_StarPos : game.m_GoldPos;
}

bool IsCounted(Item item)
{
    return item == Item::GOLD || item == Item::GEM || item == Item::STAR;
}

int IconsOf(Item item, int amount)
{
    if (!IsCounted(item))
        return 1;
    return item == Item::GOLD && amount > 0 ? 15 : std::clamp(amount, 0, 20);
}

void Finish(const std::string& source)
{
    SdkProxyController::LogEvent("RewardGet", {{"type", source}});
    AdsController::ShowFloatAd(AdPosition::LeftCenter);
    AdsManager::ShowInterstitial({}, false);
}
} // namespace

// Every icon carries its share. What never took off arrives when the last of them is gone.
class ClaimEffect::Flight
{
public:
    Flight(Item item, int amount) : m_Item(item), m_Left(IsCounted(item) ? amount : 0)
    {
        s_UnderWay[item] += m_Left;
    }
    ~Flight()
    {
        if (m_Left > 0)
            Land(m_Left);
        else
            TellLanded();
    }
    void TakeOff(const std::shared_ptr<Flight>& self, Vector3 from);

    std::function<void()> m_Landed;

private:
    void Land(int share);
    void TellLanded()
    {
        if (const auto call = std::exchange(m_Landed, {}))
            call();
    }
    Item m_Item;
    int m_Left;
};

void ClaimEffect::Flight::Land(int share)
{
    m_Left -= share;
    s_UnderWay[m_Item] -= share;
    if (m_Item == Item::GEM)
        EventManager::TriggerEvent("PingGem");
    else if (m_Item == Item::STAR)
        EventManager::TriggerEvent("PingStar");
    else
        EventManager::TriggerEvent("PingGold");
    TellLanded();
}

void ClaimEffect::Flight::TakeOff(const std::shared_ptr<Flight>& self, Vector3 from)
{
    const Object* counter = CounterOf(m_Item);
    if (!counter || !counter->IsActiveInScene())
        return;
    const Vector3 target = counter->Position();
    const int amount = m_Left, icons = IconsOf(m_Item, amount);
    for (int i = 0; i < icons; ++i) {
        Object* icon = SpriteManager::SpawnPool("Reward");
        if (!icon)
            return;
        icon->SetPosition(from);
        icon->Get<SpriteRenderer>()->m_Sprite = GameBasics::Instance->GetItemSpriteByID(m_Item);
        const int share = amount / icons + (i < amount % icons ? 1 : 0);
        icon->Get<Flyer>()->FlyToTargetOneSide(target, [self, share] { self->Land(share); });
    }
}

ClaimEffect::ClaimEffect(Item item, int amount) : m_Flight(std::make_shared<Flight>(item, amount)) {}

ClaimEffect ClaimEffect::Pay(Item item, int amount, const std::function<void()>& pay)
{
    ClaimEffect effect(item, amount);
    pay();
    ProfileManager::Instance->SaveUserData(false);
    SoundManager::PlayFx({"reward"});
    return effect;
}

void ClaimEffect::Fly(Vector3 from, const std::string& source, std::function<void()> landed)
{
    m_Flight->m_Landed = std::move(landed);
    // The player's own manager waits for it: the screen may be gone by then.
    ProfileManager::Instance->CallLater(kPause, [flight = std::exchange(m_Flight, {}), from, source] {
        Effect::Put("FxReward", from);
        if (!source.empty())
            ProfileManager::Instance->CallLater(kBurst, [source] { Finish(source); });
        flight->TakeOff(flight, from);
    });
}

int ClaimEffect::UnderWay(Item item)
{
    const auto found = s_UnderWay.find(item);
    return found == s_UnderWay.end() ? 0 : found->second;
}
