// Leaving by the back key where there is no menu to go back to: the first press says so, a second one soon after asks.
#pragma once

class AndroidBackButtonHandler
{
public:
    static void OnBackKey();
};
