#include "shop/OfferCycle.h"

#include "config/GameData.h"
#include "engine/core/Clock.h"
#include "engine/core/Preferences.h"
#include "profile/ProfileManager.h"

namespace OfferCycle {
namespace {
constexpr const char *kIndex = "IndexStarterPack", *kShown = "TotalShowStarterPack",
                     *kDayDone = "ResetIndexStarterPackByDay";
constexpr double kDay = 86400.;
constexpr int kFirstDays = DaysOf(SalePhase::FirstWait);

double Elapsed()
{
    return Clock::Now() - Profile().GetDateTimeOpenPack();
}

IAPPackage* Starter(int index)
{
    const auto packs = GameData::Instance->GetStarterPackages();
    return index >= 1 && index <= std::ssize(packs) ? packs[index - 1] : nullptr;
}

bool IsBought(const IAPPackage* pack)
{
    return Profile().IsBoughtPack(pack->packID);
}

void Choose(int index)
{
    Preferences::SetInt(kIndex, index);
    Preferences::SetInt(kShown, 0);
}

void ForgetDays()
{
    for (int day = 1; day <= kFirstDays; ++day)
        Preferences::SetInt(kDayDone + std::to_string(day), 0);
}

// Each of the first days begins with a pack of its own.
bool BeginDay()
{
    const int day = static_cast<int>(Elapsed() / kDay) + 1;
    const std::string done = kDayDone + std::to_string(day);
    if (day > kFirstDays || Preferences::GetInt(done) != 0)
        return false;
    Preferences::SetInt(done, 1);
    Choose(day);
    return true;
}

// Past those that he has, and past one that he didn't want ten times.
bool Rotate()
{
    constexpr int kMostShowings = 10;
    const int count = static_cast<int>(GameData::Instance->GetStarterPackages().size());
    const int before = Preferences::GetInt(kIndex, 1);
    if (IsNothingLeft()) {
        Preferences::SetInt(kIndex, -1);
        return before != -1;
    }
    int index = Starter(before) ? before : 1;
    if (Preferences::GetInt(kShown) >= kMostShowings)
        index = index % count + 1;
    while (IsBought(Starter(index)))
        index = index % count + 1;
    if (index != before)
        Choose(index);
    return index != before;
}
} // namespace

bool Step()
{
    const SalePhase before = PlayerProfile::GetSalePhase();
    if (SecondsLeft() <= 0.)
        Profile().CheckPackSale();
    // Who has all starter packs goes straight on to the sales, from the last ones to the next.
    const bool skipsStarters = AreStartersOpen() && IsNothingLeft();
    if (skipsStarters)
        Profile().EndStarterPacks();
    const bool isNewPhase = skipsStarters || PlayerProfile::GetSalePhase() != before;
    if (isNewPhase) {
        Preferences::SetInt(kShown, 0);
        ForgetDays();
    }
    const bool isNewDay = IsFirstTime() && BeginDay();
    return Rotate() || isNewDay || isNewPhase;
}

bool AreStartersOpen()
{
    const SalePhase phase = PlayerProfile::GetSalePhase();
    return phase == SalePhase::FirstWait || phase == SalePhase::Rest;
}

bool IsFirstTime()
{
    return PlayerProfile::GetSalePhase() == SalePhase::FirstWait;
}

bool AreStartersFirst()
{
    return IsFirstTime() || Elapsed() < kDay;
}

double SecondsLeft()
{
    return DaysOf(PlayerProfile::GetSalePhase()) * kDay - Elapsed();
}

bool IsNothingLeft()
{
    return std::ranges::all_of(GameData::Instance->GetStarterPackages(), &IsBought);
}

IAPPackage* CurrentStarter()
{
    IAPPackage* pack = Starter(Preferences::GetInt(kIndex, 1));
    return pack && !IsBought(pack) ? pack : nullptr;
}

void CountShowing()
{
    Preferences::SetInt(kShown, Preferences::GetInt(kShown) + 1);
}

std::vector<IAPPackage*> StartersInStore()
{
    if (IsFirstTime()) {
        IAPPackage* pack = CurrentStarter();
        return pack ? std::vector{pack} : std::vector<IAPPackage*>();
    }
    std::vector<IAPPackage*> packs = GameData::Instance->GetStarterPackages();
    std::erase_if(packs, &IsBought);
    return packs;
}
} // namespace OfferCycle
