#include "engine/app/Host.h"

int main()
{
    Host host({.title = "Space Shooter"});
    if (!host.IsReady())
        return 1;
    host.RunUntilQuit();
}
