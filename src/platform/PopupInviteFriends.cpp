/*
 * Lists friends as rows with a toggle and passes the ids of the marked ones to GameBasics. Setup
 * fills it with an empty list, so that the notice shows instead of the button. OnGetFriendSuccess
 * replaces the friends and the rows together, as InviteFriend matches them by position.
 */
#include "platform/PopupInviteFriends.h"

#include "engine/ui/Picture.h"
#include "engine/ui/Rows.h"
#include "engine/ui/Text.h"
#include "engine/ui/Toggle.h"
#include "framework/GameBasics.h"

REGISTER_COMPONENT(PopupInviteFriends);

void PopupInviteFriends::Describe(Fields& fields)
{
    UICanvas::Describe(fields);
    fields("ListFriendInvite", ListFriendInvite)("ItemFriend", ItemFriend);
    fields("Nobody", m_Nobody)("ButtonInvite", m_ButtonInvite);
    fields.Operation<&PopupInviteFriends::Setup>("Setup", this);
    fields.Operation<&PopupInviteFriends::InviteFriend>("InviteFriend", this);
}

void PopupInviteFriends::OnGetFriendSuccess(const std::vector<FbUserInfo>& listFriends)
{
    // A copy, because InviteFriend needs the ids long after the caller's list may be gone.
    friends = listFriends;
    m_Nobody->SetActive(friends.empty());
    m_ButtonInvite->SetActive(!friends.empty());
    FillRows(*ListFriendInvite, *ItemFriend, friends, [](Object& row, const FbUserInfo& friendInfo) {
        row.GetInChildren<Text>()->m_Text = friendInfo.Name;
        GameBasics::Instance->GetProfilePicture(friendInfo.ProfileImageURL,
                                                row.Child("Avatar")->Get<Picture>());
    });
}

void PopupInviteFriends::InviteFriend()
{
    std::vector<std::string> chosen;
    // Row i must belong to friends[i]. With friends A, B and C and marks on the first and third
    // row, A and C are chosen.
    for (std::size_t i = 0; i < friends.size(); ++i)
        if (ListFriendInvite->Child(static_cast<int>(i))->Get<Toggle>()->IsOn())
            chosen.push_back(friends[i].Id);
    if (!chosen.empty())
        GameBasics::Instance->InviteFriends(chosen);
}
