// What is on offer, when, and what was bought. While sales run there is a new one every day.
#include "profile/PlayerProfile.h"

#include "config/GameData.h"
#include "engine/core/Log.h"
#include "engine/core/Preferences.h"
#include "engine/core/Random.h"
#include "framework/EventManager.h"
#include "framework/Utilss.h"
#include "platform/sdk/SdkProxy.h"
#include "profile/SavedText.h"

namespace {
constexpr const char* kPhase = "IsCheckTimeOpenPack";
constexpr const char* kPhaseStart = "TimeOpenPack";
constexpr const char* kPiecesStart = "TimeSellPieceDevice";
constexpr double kDay = 86400.;

void BeginPhase(SalePhase phase)
{
    Preferences::SetInt(kPhase, static_cast<int>(phase));
    Preferences::SetString(kPhaseStart, SavedText::FromDate(Clock::Now()));
}

// From then on a pack may come again.
std::string ShowAgainKey(const IAPPackage& pack)
{
    return "TimeNeedToShowPackSaleID" + std::to_string(pack.packID);
}

bool IsCooling(const IAPPackage& pack)
{
    const auto showAgain = SavedText::ToDate(Preferences::GetString(ShowAgainKey(pack)));
    const double left = showAgain ? *showAgain - Clock::Now() : 0.;
    return left > 0. && left <= pack.GetCooldownTime() * kDay; // more was written by a clock that was ahead
}
} // namespace

SalePhase PlayerProfile::GetSalePhase()
{
    return static_cast<SalePhase>(Preferences::GetInt(kPhase));
}

DateTime PlayerProfile::GetDateTimeOpenPack()
{
    if (GetSalePhase() == SalePhase::NeverStarted)
        BeginPhase(SalePhase::FirstWait);
    const DateTime start = SavedText::ToDate(Preferences::GetString(kPhaseStart)).value_or(DateTime());
    if (start <= Clock::Now())
        return start;
    // The clock was ahead then. Nobody shall wait for it.
    Preferences::SetString(kPhaseStart, SavedText::FromDate(Clock::Now()));
    return Clock::Now();
}

void PlayerProfile::EndStarterPacks()
{
    BeginPhase(SalePhase::Sales);
    JudgeSalePackage();
}

void PlayerProfile::CheckPackSale()
{
    Log::Info("CheckPackSale");
    DateTime start = GetDateTimeOpenPack();
    if (start == DateTime()) {
        start = Clock::Now();
        Preferences::SetString(kPhaseStart, SavedText::FromDate(start));
    }
    const SalePhase phase = GetSalePhase();
    const bool isOver = Clock::Now() - start >= DaysOf(phase) * kDay;
    switch (phase) {
    case SalePhase::FirstWait:
        if (!isOver)
            return;
        BeginPhase(SalePhase::Sales);
        break;
    case SalePhase::Rest:
        if (!isOver)
            return;
        Log::Info("End 1 day StarterPack, Change To DailySale");
        BeginPhase(SalePhase::MoreSales);
        break;
    case SalePhase::Sales:
    case SalePhase::MoreSales:
        if (isOver) {
            Log::Info("End 5 day DailySale, Change To StarterPack");
            BeginPhase(SalePhase::Rest);
        }
        break;
    default:
        return;
    }
    JudgeSalePackage();
}

void PlayerProfile::JudgeSalePackage()
{
    const double seconds = Clock::Now() - GetTimeBeginSpecialOffer();
    // One that begins only later was chosen while the clock was ahead.
    if (_SaleIDCurrent == -1 || seconds < 0. || seconds >= GameData::GetSaleExpiredTime())
        CreateNewSale();
}

void PlayerProfile::CreateNewSale()
{
    if (m_IsChoosingSale)
        return;
    std::vector<IAPPackage*> packs = GameData::Instance->GetSaleIAPPackage();
    std::erase_if(packs, [](const IAPPackage* pack) { return IsCooling(*pack); });
    if (packs.empty()) {
        SetSalePackageID(-1);
        if (m_IsDoubleFirstGem)
            DisableDoubleGem();
    } else {
        const IAPPackage& pack = *packs[Random::Range(0, static_cast<int>(packs.size()))];
        if (pack.productID == "pack_double")
            EnableDoubleGem();
        else
            DisableDoubleGem();
        SetSalePackageID(pack.packID);
        Preferences::SetString(ShowAgainKey(pack),
                               SavedText::FromDate(Clock::Now().AddDays(pack.GetCooldownTime())));
    }
    m_IsChoosingSale = true;
    EventManager::TriggerEvent("UpdateOfferPack");
    m_IsChoosingSale = false;
}

void PlayerProfile::SetSalePackageID(int packID)
{
    _SaleIDCurrent = packID;
    _SpecialOfferTimeBegin = SavedText::FromDate(Clock::Now());
}

DateTime PlayerProfile::GetTimeBeginSpecialOffer() const
{
    return SavedText::ToDate(_SpecialOfferTimeBegin).value_or(DateTime());
}

std::string PlayerProfile::GetSaleCooldownTime()
{
    const double seconds = Clock::Now() - GetTimeBeginSpecialOffer();
    if (seconds >= 0.)
        return Utilss::GetTextCoolDown(GameData::GetSaleExpiredTime() - seconds);
    CreateNewSale();
    return {};
}

void PlayerProfile::EnableDoubleGem()
{
    Log::Info("EnableDoubleGem");
    m_IsDoubleFirstGem = true;
    GameData::Instance->SetDoubleForAllGemPack(true);
    SaveDataToLocal(true);
}

void PlayerProfile::DisableDoubleGem()
{
    Log::Info("DisableDoubleGem");
    m_IsDoubleFirstGem = false;
    GameData::Instance->SetDoubleForAllGemPack(false);
}

void PlayerProfile::AddIAPBought(int packID)
{
    m_ExecutedPack.push_back(static_cast<int>(m_BoughtPack.size()));
    m_BoughtPack.push_back(packID);
}

bool PlayerProfile::TakePayment(const std::string& token)
{
    if (std::ranges::count(m_GrantedPayments, token) > 0)
        return false;
    // Nobody asks the store again for one that it has closed.
    const auto isClosed = [open = SdkProxy::GetOpenPayments()](const std::string& granted) {
        return std::ranges::count(open, granted, &SdkProxy::OpenPayment::token) == 0;
    };
    std::erase_if(m_GrantedPayments, isClosed);
    m_GrantedPayments.push_back(token);
    return true;
}

bool PlayerProfile::IsBoughtPack(int packID) const
{
    return std::ranges::count(m_BoughtPack, packID) > 0;
}

DateTime PlayerProfile::GetDateTimeSellPieceDevice()
{
    if (const auto start = SavedText::ToDate(Preferences::GetString(kPiecesStart)))
        return *start;
    SetDateTimeSellPieceDevice(Clock::Now());
    return Clock::Now();
}

void PlayerProfile::SetDateTimeSellPieceDevice(DateTime date)
{
    Preferences::SetString(kPiecesStart, SavedText::FromDate(date));
}
