// The player's friends, to be invited. They come from the network at which he is signed in; no such network is attached
// (GameBasics::GetFriends), and the popup says so.
#pragma once

#include "framework/FbUserInfo.h"
#include "framework/UICanvas.h"

#include <vector>

class Text;
class Toggle;

class PopupInviteFriends : public UICanvas
{
public:
    void Setup(); // before it is shown: asks for the friends
    void LoginFacebook();
    void OnGetFriendSuccess(const std::vector<FbUserInfo>& listFriends);
    void OnGetFriendFail(const std::string& message);
    void OnSelectEvenChange(); // all of them, or none
    void InviteFriend();       // those that are marked

    void OnCreate() override { Init(false); }
    void Describe(Fields& fields) override;

private:
    void SayWhyNobody(int text);
    std::vector<Toggle*> Marks() const; // in the friends' order

    std::vector<FbUserInfo> friends;
    Ref<Object> ListFriendInvite, ItemFriend;
    Ref<Toggle> selectAll;
    Ref<Object> Indicator, m_Nobody, m_ButtonInvite, FacebookButton;
    Ref<Text> WarningLoggin;
};
