// A friend, as a social network would tell.
#pragma once

#include <string>

struct FbUserInfo
{
    std::string Id, Name, ProfileImageURL;
};
