// Its number stands in the preferences: add at the end. Headers do with `enum class LANGUAGE_ID;`.
#pragma once

enum class LANGUAGE_ID
{
    EN,
    CNS
};
