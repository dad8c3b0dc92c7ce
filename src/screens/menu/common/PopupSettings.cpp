/*
 * Works the settings popup: the sign-in button, the doors to the platform's offers and the loading
 * sign. Setup fits the sign-in button to the login state, and OnStart shows just those doors that
 * the platform has. Most handlers only pass the tap on; an exchange code comes back as a data
 * node, which TakeAward books on the player's profile.
 */
#include "screens/menu/common/PopupSettings.h"

#include "config/GameText.h"
#include "config/TextId.h"
#include "engine/core/Text.h"
#include "engine/ui/Button.h"
#include "framework/EventManager.h"
#include "framework/GUIManager.h"
#include "platform/sdk/SdkProxyController.h"
#include "platform/sdk/Toast.h"
#include "profile/ProfileManager.h"
#include "screens/menu/common/UIGameText.h"

REGISTER_COMPONENT(PopupSettings);

namespace {
enum OwnText
{
    SIGN_IN = 81,
    SIGN_OUT = 82
};

void Wire(Button& button, std::function<void()> action)
{
    // Wire runs again whenever the login state is refreshed. Without the clearing, signing in and
    // signing out would both hang on the button and run at one tap.
    button.m_Clicked.Clear();
    GUIManager::AddClickEvent(&button, std::move(action));
}

void ShowText(UIGameText& label, int id)
{
    // The id stays in the label, so the same text is looked up again when the language changes.
    label.id = id;
    label.UpdateText();
}
} // namespace

void PopupSettings::Describe(Fields& fields)
{
    UICanvas::Describe(fields);
    fields("LoadingEffect", m_LoadingEffect);
    fields("ButtonLoginFB", m_ButtonLoginFB)("LabelFBButton", m_LabelFBButton);
    fields("ButtonGiftCode", m_ButtonGiftCode)("ButtonPrivacy", m_ButtonPrivacy);
    fields("ButtonHelp", m_ButtonHelp)("ButtonMore", m_ButtonMore)("Doors", m_Doors);
    fields.Operation<&PopupSettings::Setup>("Setup", this);
    fields.Operation<&PopupSettings::OnShowGiftCode>("OnShowGiftCode", this);
    fields.Operation<&PopupSettings::OnShowPrivacy>("OnShowPrivacy", this);
    fields.Operation<&PopupSettings::OnShowHelp>("OnShowHelp", this);
    fields.Operation<&PopupSettings::OnMoreGames>("OnMoreGames", this);
}

void PopupSettings::OnCreate()
{
    Init(false);
    EventManager::StartListening("TurnOnLoading", this, [this] { m_LoadingEffect->SetActive(true); });
    EventManager::StartListening("TurnOffLoading", this, [this] { m_LoadingEffect->SetActive(false); });
}

void PopupSettings::OnStart()
{
    const std::pair<Button*, bool> doors[] = {{m_ButtonGiftCode, SdkProxyController::IsExcode()},
                                              {m_ButtonPrivacy, SdkProxyController::IsPrivacy()},
                                              {m_ButtonHelp, SdkProxyController::IsHelp()},
                                              {m_ButtonMore, SdkProxyController::IsMore()}};
    for (const auto& [button, isOffered] : doors)
        button->GetObject().SetActive(isOffered);
    // With no door on offer, the element that holds them goes as well.
    m_Doors->SetActive(std::ranges::any_of(doors, &std::pair<Button*, bool>::second));
}

void PopupSettings::Setup()
{
    UpdateFacebookButtonState();
}

// --- Signing in.

void PopupSettings::UpdateFacebookButtonState()
{
    const bool isIn = ProfileManager::Instance->IsLoggedInFB();
    ShowText(*m_LabelFBButton, isIn ? SIGN_OUT : SIGN_IN);
    // The action keeps the state that the label was drawn from, so a tap does what the button says
    // until the next update changes both.
    Wire(*m_ButtonLoginFB, [this, isIn] { isIn ? OnLogOutFB() : OnLoginFB(); });
}

void PopupSettings::OnLoginFB()
{
    // The answer may come when the popup is already gone. The Ref is empty then, and nothing is
    // touched.
    ProfileManager::Instance->LoginFacebook([self = Ref<PopupSettings>(this)] {
        if (self)
            self->UpdateFacebookButtonState();
    });
}

void PopupSettings::OnLogOutFB()
{
    ProfileManager::Instance->FBLogout();
    // FBLogout takes no callback, so the button is brought up to date right here.
    UpdateFacebookButtonState();
}

// --- What the platform offers.

void PopupSettings::OnShowGiftCode()
{
    // TakeAward is static and needs no popup, so the award can still be booked if this one has
    // closed before the platform answers.
    SdkProxyController::Excode("", &TakeAward, &Toast::ShowMessage, {});
}

void PopupSettings::TakeAward(const DataNode& award)
{
    ProfileManager& player = *ProfileManager::Instance;
    std::string report;
    // Books one kind of award. A member that is missing, isn't a number or isn't above zero is
    // passed over, so it neither changes the profile nor appears in the report.
    const auto take = [&](const char* member, int name, auto add) {
        const DataNode* node = award.Find(member);
        int amount = 0;
        if (!node || !ParseInt(node->AsText(), amount) || amount <= 0)
            return;
        add(amount);
        // The comma goes before every part but the first: 500 gold and 20 gems make two parts with
        // one comma between them.
        report += (report.empty() ? "" : ", ") + std::to_string(amount) + " " + GameText(name);
    };
    take("GOLD", TextId::GOLD,
         [&](int amount) { player.AddGold(amount, CURRENCY_CHANNEL::GIFT_CODE, true); });
    take("GEM", TextId::GEMS, [&](int amount) { player.AddGem(amount, CURRENCY_CHANNEL::GIFT_CODE, true); });
    // One save after both amounts, so that gold and gems are stored together.
    player.SaveUserData(false); // the code is used up
    Toast::ShowMessage(GameText(TextId::RECEIVED) + ": " + report);
}

void PopupSettings::OnShowPrivacy()
{
    SdkProxyController::OpenPrivacy();
}

void PopupSettings::OnShowHelp()
{
    SdkProxyController::OpenHelp();
}

void PopupSettings::OnMoreGames()
{
    SdkProxyController::OnMoreGames();
}
