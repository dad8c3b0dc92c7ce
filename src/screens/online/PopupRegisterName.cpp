#include "screens/online/PopupRegisterName.h"

#include "config/GameText.h"
#include "config/TextId.h"
#include "engine/core/Files.h"
#include "engine/core/Log.h"
#include "engine/core/Preferences.h"
#include "engine/core/Text.h"
#include "engine/scene/World.h"
#include "engine/ui/InputField.h"
#include "engine/ui/Text.h"
#include "framework/GUIManager.h"
#include "framework/widgets/PopupMessage.h"
#include "profile/ProfileManager.h"
#include "screens/online/PhotonGUIManager.h"

REGISTER_COMPONENT(PopupRegisterName);

namespace {
enum OwnText
{
    NO_NAME = 680,
    TOO_SHORT = 681,
    TOO_LONG = 682,
    NOT_ALLOWED = 683
};
constexpr int kShortest = 2, kLongest = 25;

// As phones count: an emoji is two.
int LengthOf(const std::string& text)
{
    const std::u32string letters = FromUtf8(text);
    return static_cast<int>(std::ssize(letters) +
                            std::ranges::count_if(letters, [](char32_t letter) { return letter > 0xffff; }));
}
} // namespace

void PopupRegisterName::Describe(Fields& fields)
{
    UICanvas::Describe(fields);
    fields("PvpPlayerName", pvpPlayerName)("TxtAlert", txt_alert);
    fields.Operation<&PopupRegisterName::SaveName>("SaveName", this);
    fields.Operation<&PopupRegisterName::OnCloseClicked>("OnCloseClicked", this);
}

void PopupRegisterName::OnCreate()
{
    Init(false);
    txt_alert->m_Text.clear();
}

void PopupRegisterName::OnStart()
{
    constexpr std::string_view kSeparator = "\u3001";
    std::string words = Files::Read(Files::Asset("SensitiveWords.txt")).value_or("");
    words.erase(words.find_last_not_of("\r\n") + 1); // many editors end a file with a line break
    for (std::size_t from = 0; from < words.size();) {
        const std::size_t end = std::min(words.find(kSeparator, from), words.size());
        if (const std::string word = words.substr(from, end - from); !IsBlank(word))
            SentiWords.push_back(word);
        from = end + kSeparator.size();
    }
}

void PopupRegisterName::SaveName()
{
    const std::string name = pvpPlayerName->Value();
    const int length = LengthOf(name);
    const int problem = IsBlank(name)               ? NO_NAME
                        : length < kShortest        ? TOO_SHORT
                        : length > kLongest         ? TOO_LONG
                        : !CheckSensitiveWord(name) ? NOT_ALLOWED
                                                    : 0;
    txt_alert->m_Text = problem ? GameText(problem) : std::string();
    if (problem == NOT_ALLOWED)
        Log::Info(name + " sensitive");
    if (!problem)
        StartRoutine(Store(name));
}

bool PopupRegisterName::CheckSensitiveWord(const std::string& name) const
{
    const auto found = std::ranges::find_if(
        SentiWords, [&name](const std::string& word) { return name.find(word) != std::string::npos; });
    if (found == SentiWords.end())
        return true;
    Log::Info("nickname " + name + " contains " + *found);
    return false;
}

Routine PopupRegisterName::Store(std::string name)
{
    co_await EndOfFrame();
    ProfileManager& player = *ProfileManager::Instance;
    Preferences::SetString("PlayerName", name);
    Preferences::SetInt("CreatePvPName", Preferences::GetInt("CreatePvPName") + 1);
    Preferences::Save();
    player.GetMyProfile().SavePvpName(name);
    player.GetMyProfile().SaveSoon();
    player.playerData.pvp_name = name;
    if (auto* lobby = FindComponent<PhotonGUIManager>())
        lobby->LoadPvpInfo();
    OnClose();
}

void PopupRegisterName::OnCloseClicked()
{
    PopupMessage::Refuse(TextId::NOTICE, NO_NAME, true);
}
