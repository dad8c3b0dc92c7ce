#include "engine/app/Device.h"
#include "engine/app/Host.h"
#include "engine/scene/Scenes.h"

#include <cstdio>
#include <string_view>

namespace {
constexpr std::string_view kTitle = "StartMenu", kConsole = "BossConsole";
}

int main(int count, char** words)
{
    const bool isConsole = count == 2 && std::string_view(words[1]) == "console";
    if (count > 1 && !isConsole) {
        std::puts("game           plays\ngame console   hosts a boss event");
        return 2;
    }
    Host host({.title = "Ion Heron", .restsUnseen = !isConsole}); // an event goes on behind other windows
    if (!host.IsReady())
        return 1;
    while (isConsole && Scenes::Active() != kTitle && !Device::IsQuitting())
        host.RunFrame();
    if (isConsole)
        Scenes::Load(std::string(kConsole));
    host.RunUntilQuit();
}
