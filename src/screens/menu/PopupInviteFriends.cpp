#include "screens/menu/PopupInviteFriends.h"

#include "config/GameText.h"
#include "engine/core/Log.h"
#include "engine/ui/Picture.h"
#include "engine/ui/Rows.h"
#include "engine/ui/Text.h"
#include "engine/ui/Toggle.h"
#include "framework/GameBasics.h"
#include "profile/ProfileManager.h"

REGISTER_COMPONENT(PopupInviteFriends);

namespace {
constexpr int kNoNetwork = 1302, kNoFriends = 1308;
} // namespace

void PopupInviteFriends::Describe(Fields& fields)
{
    UICanvas::Describe(fields);
    fields("ListFriendInvite", ListFriendInvite)("ItemFriend", ItemFriend)("selectAll", selectAll);
    fields("Indicator", Indicator)("Nobody", m_Nobody)("ButtonInvite", m_ButtonInvite);
    fields("FacebookButton", FacebookButton)("WarningLoggin", WarningLoggin);
    fields.Operation<&PopupInviteFriends::Setup>("Setup", this);
    fields.Operation<&PopupInviteFriends::LoginFacebook>("LoginFacebook", this);
    fields.Operation<&PopupInviteFriends::OnSelectEvenChange>("OnSelectEvenChange", this);
    fields.Operation<&PopupInviteFriends::InviteFriend>("InviteFriend", this);
}

void PopupInviteFriends::Setup()
{
    constexpr int kMost = 100;
    OnGetFriendSuccess({});
    const bool isSignedIn = ProfileManager::Instance->IsLoggedInFB();
    FacebookButton->SetActive(!isSignedIn);
    if (!isSignedIn)
        return SayWhyNobody(kNoNetwork);
    m_Nobody->SetActive(false);
    Indicator->SetActive(true);
    const Ref<PopupInviteFriends> self(this);
    GameBasics::Instance->GetFriends(
        kMost, false,
        [self](const auto& found) {
            if (self)
                self.Get()->OnGetFriendSuccess(found);
        },
        [self](const auto& message) {
            if (self)
                self.Get()->OnGetFriendFail(message);
        });
}

void PopupInviteFriends::LoginFacebook()
{
    ProfileManager::Instance->LoginFacebook([self = Ref<PopupInviteFriends>(this)] {
        if (self)
            self.Get()->Setup();
    });
}

void PopupInviteFriends::SayWhyNobody(int text)
{
    Indicator->SetActive(false);
    m_Nobody->SetActive(true);
    WarningLoggin->m_Text = GameText(text);
}

void PopupInviteFriends::OnGetFriendSuccess(const std::vector<FbUserInfo>& listFriends)
{
    friends = listFriends;
    Log::Info("listFriends.Count " + std::to_string(friends.size()));
    SayWhyNobody(kNoFriends);
    m_Nobody->SetActive(friends.empty());
    m_ButtonInvite->SetActive(!friends.empty());
    selectAll->GetObject().SetActive(!friends.empty());
    selectAll->Show(false);
    FillRows(*ListFriendInvite, *ItemFriend, friends, [](Object& row, const FbUserInfo& friendInfo) {
        row.GetInChildren<Text>()->m_Text = friendInfo.Name;
        GameBasics::Instance->GetProfilePicture(friendInfo.ProfileImageURL,
                                                row.Child("Avatar")->Get<Picture>());
    });
}

void PopupInviteFriends::OnGetFriendFail(const std::string& message)
{
    Log::Info("Get friend failed " + message);
    SayWhyNobody(kNoNetwork);
}

std::vector<Toggle*> PopupInviteFriends::Marks() const
{
    std::vector<Toggle*> marks;
    for (Object* row : ListFriendInvite->Children())
        marks.push_back(row->Get<Toggle>());
    return marks;
}

void PopupInviteFriends::OnSelectEvenChange()
{
    for (Toggle* mark : Marks())
        mark->Set(selectAll->IsOn());
}

void PopupInviteFriends::InviteFriend()
{
    std::vector<std::string> chosen;
    const std::vector<Toggle*> marks = Marks();
    for (std::size_t i = 0; i < friends.size(); ++i)
        if (marks[i]->IsOn())
            chosen.push_back(friends[i].Id);
    if (!chosen.empty())
        GameBasics::Instance->InviteFriends(chosen);
}
