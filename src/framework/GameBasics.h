// What every part of the game may ask the game itself, whatever is played: which scene stands, what the player chose in the
// settings, today's date, the pictures of what can be won and bought. The conductor of the matches, match/GameManager.h, is
// this and more.
#pragma once

#include "config/GameTypes.h"
#include "engine/core/Clock.h"
#include "engine/draw/Sprite.h"
#include "engine/scene/Component.h"

#include <optional>

enum class LANGUAGE_ID;
class Picture;
struct FbUserInfo;

class GameBasics : public Component
{
public:
    static inline Ref<GameBasics> Instance;
    static constexpr const char* TAG = "GameManager";

    // --- The scene.

    bool IsChangingScene() const { return IsChanging; }
    const std::string& GetScenename() const { return m_CurrentSceneName; }
    void SetSceneName(std::string name) { m_CurrentSceneName = std::move(name); }
    // Whether its name has this in it: "MainMenu", or "Level" for the campaign.
    bool IsInScene(std::string_view kind) const { return m_CurrentSceneName.find(kind) != std::string::npos; }

    // --- Settings, language, network date (Settings.cpp)

    int GetSoundState() const; // 1 is on, for all three
    void SetSoundState(int state);
    int GetMusicState() const;
    void SetMusicState(int state);
    int GetVibrateState() const;
    void SetVibrateState(int state);
    LANGUAGE_ID GetCurrentLanguage() const;
    void SetCurrentLanguage(LANGUAGE_ID language);
    void LoadTimeCurrent();
    bool IsInGodMode() const; // developers' switches, both
    bool IsInDebugMode() const;
    bool IsTestDevice() const { return m_IsTestingDevice; }

    DateTime dCurrent = Clock::Now(); // the network's date, or the phone's without one; it goes on by itself

    // --- Icons, and chances among what they show (Icons.cpp)

    static PartType PartOfPiece(Item item); // NONE for what isn't a piece
    SpriteRef GetItemSpriteByID(Item item) const;
    void ShowItem(Picture& picture, std::optional<Item> item) const; // none: the picture goes
    SpriteRef GetUIDeviceSprite(int id, int rank, int level, PartType type) const;
    int GetRandomMainShipID() const;
    int GetRandomSubShipID() const;
    int GetRandomCorePowerID() const;
    int GetRandomPieceIDByPart(Item item) const;
    Item GetRandomDevicePieceItem() const;

    SpriteRef m_GoldIcon, m_GemIcon, m_StarIcon, m_LifeIcon, m_ErrorIcon;
    Ref<Object> m_GoldPos, m_GemPos, m_StarPos; // counters of the top bar, where rewards fly to

    // --- Avatars and friends (Avatars.cpp). No network of friends and no leaderboard is attached.

    // "...ship?id=3" shows the third ship's avatar, any other address the first; a frame later.
    void GetProfilePicture(const std::string& address, Picture* picture);
    void GetProfilePictureById(const std::string& userID, Picture* picture)
    {
        GetProfilePicture(userID, picture);
    }
    // Only tells what is wrong with the question.
    void GetFriends(int count, bool onlyPlayed,
                    const std::function<void(const std::vector<FbUserInfo>&)>& onSuccess,
                    const std::function<void(const std::string&)>& onFailure);
    void InviteFriends(const std::vector<std::string>& /*friendIDs*/) {}
    void SubmitScores(int /*stars*/) {}
    void ShowLeaderboard() {}

    void Describe(Fields& fields) override;

protected:
    std::string m_CurrentSceneName;
    bool IsChanging = false, m_IsTestingDevice = false;
    bool m_HasNetworkDate = false;

private:
    Routine GetWorldAsynDateTimeNow();
    Routine AsyncGetProfilePicture(std::string address, Ref<Picture> picture);

    std::string m_DateAddress; // of a web page, whose answer tells the date
};
