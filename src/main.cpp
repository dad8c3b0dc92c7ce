#include "engine/app/Host.h"

int main()
{
    Host host({.title = "Ion Heron"});
    if (!host.IsReady())
        return 1;
    host.RunUntilQuit();
}
