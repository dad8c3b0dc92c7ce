// What sets one play mode apart: how its matches begin, when they are won, what they pay, which screens belong to them, and
// whether the player may pause, slow time down or try again. The game manager leads every match the same way and asks the
// rules of the mode that the player has chosen; the fight asks them through Battle. A new mode is one more class in modes/.
//
// The rules live as long as the game. What they remember of a match starts anew with Prepare().
#pragma once

#include "framework/GUIManager.h"

#include <memory>
#include <string>

enum class PlayMode;
class ProfileManager;

class MatchRules
{
public:
    static std::unique_ptr<MatchRules> Make(PlayMode mode);
    virtual ~MatchRules() = default;

    // --- Before the match, for the screens that offer it.

    virtual std::string SceneName() const = 0;
    virtual bool HasMatch() const { return true; } // for what the player has chosen; else it costs nothing
    virtual int Lives() const { return 1; }        // that a match costs
    virtual std::string Title() const = 0;

    // --- It begins.

    virtual void Prepare() {} // the ground and the choice of ships, before the ship is built
    virtual void Begin() = 0; // what drops, what is made ready, and who is told
    virtual bool IsCounted() const { return true; } // as a played game

    // --- It runs.

    // Others play at the same time and see this ship: nobody pauses, slows time down or lets them wait. Kills are points, no
    // gold falls, and enemies are as strong as their player.
    virtual bool IsAgainstOthers() const { return false; }
    virtual bool IsOfCampaign() const { return false; }    // flies one of its levels
    virtual bool HasDifficulties() const { return false; } // enemies are gentle on the lowest
    virtual bool IsOnTrial() const { return false; }       // with a part that isn't the player's
    virtual bool IsEndless() const { return false; }       // whom the player leaves behind gives up
    virtual bool IsBossShared() const { return false; }    // by all players; hits count and hurt nobody
    virtual bool HasMissions() const { return false; }     // of a level
    virtual bool IsHasBoss() const { return true; }        // or may have one
    virtual bool CountsKills() const { return false; }     // before the player's eyes
    virtual bool ShowsQuests() const { return false; }     // as it begins
    virtual UIID PauseScreen() const { return UIID::PAUSE_ENDLESS; }

    // --- What only modes with others know.

    virtual void UpdatePvpMatchPoint(int /*points*/) {}        // an enemy has fallen
    virtual void CountBossDamage(int /*damage*/) {}            // a hit on the boss of all
    virtual void EndPvpMatch() {}                              // the player's ship has fallen
    virtual bool IsHighestMatchPoint() const { return false; } // alone in the lead
    virtual void WaitForResult() {}                            // he has fallen there
    virtual std::string GetCooldownTime() const { return {}; } // "00:27": until who leads has won

    // --- It ends.

    virtual bool IsWonWithLastEnemy() const { return false; }
    virtual bool HasRevive() const { return true; }
    virtual void OnShipDead();    // a revive or the end
    virtual void PayWin() {}      // as soon as it is won
    virtual void PayLoss() {}     // as soon as it is lost
    virtual void OnLossShown() {} // after the word "Defeat"
    virtual bool ShowResult(bool)
    {
        return false;
    } // won or not; false without a screen for it: then the way leads home

    // --- The way home.

    virtual void OnLeave() {}                      // by whatever way, also in the midst of the match
    virtual void OnArrive();                       // the main menu stands
    virtual void OnArriveForNext() { OnArrive(); } // and he wants another match like this one

protected:
    static ProfileManager& Player();

    template <class Popup, class... Values>
    static bool OpenResult(UIID id, Values... values)
    {
        auto* popup = GUIManager::Instance->GetScreen<Popup>(id);
        if (!popup)
            return false;
        popup->Setup(values...);
        GUIManager::Instance->ShowUIPopup(popup, true);
        return true;
    }
};
