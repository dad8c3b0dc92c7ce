// The names of all events of the notice board (EventManager.h). A name that isn't here doesn't compile.
#pragma once

#include <algorithm>
#include <string_view>

// A name that the compiler has looked up in kEvents. The constructor isn't explicit, so a caller
// of the notice board writes just TriggerEvent("UpdateGold") and the literal becomes an EventName
// on the way in. A misspelt name therefore stops the build, where a plain string would quietly
// reach nobody. It holds a view and nothing else, so it is passed by value.
class EventName
{
public:
    // Being consteval, this must run during compilation, so a name put together at run time, such
    // as a std::string, can't become an EventName. The template takes a literal of whatever
    // length. The view made from it ends before the closing zero: "BackKey" is an array of 8
    // characters, but m_Name has 7, as its entry in the list does.
    template <std::size_t length>
    consteval EventName(const char (&name)[length]) : m_Name(name)
    {
        // The search goes through the list one by one, but only while compiling; the running game
        // pays nothing for it. The match is exact: "updateGold" is refused, and "Synchronize done"
        // needs its space. On a miss, the call below can't be evaluated by the compiler, and that
        // is what makes the error.
        if (std::find(std::begin(kEvents), std::end(kEvents), m_Name) == std::end(kEvents))
            ThereIsNoSuchEvent_WriteItInto_framework_Events_h();
    }
    // The board looks a name up with this view and makes a std::string of it only when the name
    // gets its first entry.
    constexpr std::string_view Text() const { return m_Name; }

private:
    // Must not become constexpr: the build fails because a constant evaluation may not call it. It
    // needs no body, since no call to it ever gets as far as the running program. Its long name is
    // the message, as compilers quote the function that they couldn't evaluate.
    static void ThereIsNoSuchEvent_WriteItInto_framework_Events_h();

    // A new event needs its name here and nothing more; taking one out breaks the build wherever
    // it is still used. The names stand in order of character codes, capitals before small
    // letters, so "OnWatchSuccess" comes before "OnlineTimeGoal". The search doesn't depend on
    // that order. As a constexpr static member the list is inline, so many source files can
    // include this header without clashing when linked.
    static constexpr std::string_view kEvents[] = {"ActiveDangerousTime",
                                                   "BackKey",
                                                   "BossWarning",
                                                   "BuyIAPFail",
                                                   "BuyIAPSuccess",
                                                   "BuyIAPSuccessPack",
                                                   "CheckQuestOrAchievementClaim",
                                                   "CollapseCard",
                                                   "ConsumeLife",
                                                   "DeactiveDangerousTime",
                                                   "FacebookStatusChanged",
                                                   "FirstSceneReady",
                                                   "FloatHUD",
                                                   "HideCrossAds",
                                                   "HideHUD",
                                                   "IngameFriendLoaded",
                                                   "IsCloseAchievementPopup",
                                                   "IsCloseTut",
                                                   "IsShowTutUpgrade2",
                                                   "IsShowTutUpgradeSkill2",
                                                   "LockMainQuest",
                                                   "LockPopup",
                                                   "MusicChange",
                                                   "MyAvatarLoaded",
                                                   "OnCheckDailyQuestProgress",
                                                   "OnDisableInteractableButton",
                                                   "OnEnableInteractableButton",
                                                   "OnQuit",
                                                   "OnUpdateAchievementHelper",
                                                   "OnWatchSuccess",
                                                   "OnlineTimeGoal",
                                                   "OpenIAPGem",
                                                   "OpenIAPGold",
                                                   "PingGem",
                                                   "PingGold",
                                                   "PingStar",
                                                   "PlayLevel",
                                                   "PlayModeChanged",
                                                   "PopupClose",
                                                   "PopupOpen",
                                                   "QuestJustFinished",
                                                   "Resetup",
                                                   "ResumeFire",
                                                   "ShowCrossAds",
                                                   "ShowNotifiQuest",
                                                   "ShowSpecialOffer",
                                                   "ShowTutInButtonUpgradeGold",
                                                   "ShowTutInButtonUpgradeGoldDone",
                                                   "ShowTutInButtonUpgradeSkillGold",
                                                   "ShowTutInButtonUpgradeSkillGoldDone",
                                                   "SoundChange",
                                                   "StopFire",
                                                   "SwitchCardToIAPGem",
                                                   "SwitchCardToIAPGold",
                                                   "SwitchUpgradeToIAPGem",
                                                   "SwitchUpgradeToIAPGold",
                                                   "Synchronize done",
                                                   "TurnOffLoading",
                                                   "TurnOnLoading",
                                                   "UnlockMainQuest",
                                                   "UnlockPopup",
                                                   "UpdateBoss",
                                                   "UpdateBox",
                                                   "UpdateCardInfo",
                                                   "UpdateDailyQuest",
                                                   "UpdateDiamond",
                                                   "UpdateGameMode",
                                                   "UpdateGold",
                                                   "UpdateLevel",
                                                   "UpdateLife",
                                                   "UpdateMainQuestContent",
                                                   "UpdateNotifiQuest",
                                                   "UpdateOfferPack",
                                                   "UpdatePreBooster",
                                                   "UpdatePrice",
                                                   "UpdatePvPConfigs",
                                                   "UpdateQuest",
                                                   "UpdateQuestReward",
                                                   "UpdateShopInfo",
                                                   "UpdateSkillButton",
                                                   "UpdateStar",
                                                   "UpdateText",
                                                   "UpdateTickets",
                                                   "UpgradeRankSuccess"};
    // A view is enough: the result of a consteval constructor must be a constant, and a constant
    // can only point to something that lasts as long as the program, as a literal does.
    std::string_view m_Name;
};
