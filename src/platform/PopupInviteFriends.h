// The player's friends, to be invited. No network of friends is attached (match/Friends.cpp), and it says so.
#pragma once

#include "framework/UICanvas.h"
#include "platform/FbUserInfo.h"

#include <vector>

class Toggle;

class PopupInviteFriends : public UICanvas
{
public:
    void Setup() { OnGetFriendSuccess({}); } // before it is shown
    void OnGetFriendSuccess(const std::vector<FbUserInfo>& listFriends);
    void InviteFriend(); // those that are marked

    void OnCreate() override { Init(false); }
    void Describe(Fields& fields) override;

private:
    std::vector<FbUserInfo> friends;
    Ref<Object> ListFriendInvite, ItemFriend;
    Ref<Object> m_Nobody, m_ButtonInvite; // one of them shows
};
