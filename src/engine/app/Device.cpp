#include "engine/app/Device.h"

#include "engine/core/Files.h"
#include "engine/core/Log.h"
#include "engine/draw/Screen.h"
#include "engine/draw/Sprite.h"

#include <SDL.h>
#include <atomic>
#include <cstdlib>
#include <fcntl.h>
#include <filesystem>
#include <random>
#include <sys/wait.h>
#include <unistd.h>

namespace Device {
namespace {
Screen* s_Screen = nullptr;
bool s_HasWindow = false;
std::atomic<bool> s_Quitting = false; // a signal may set it
} // namespace

std::string UniqueId()
{
    const std::string path = Files::User("device_id");
    const auto isId = [](const std::string& text) {
        return text.size() == 32 && text.find_first_not_of("0123456789abcdef") == std::string::npos;
    };
    if (const auto known = Files::Read(path); known && isId(*known))
        return *known;
    std::random_device chance; // the game's own source of chance is left alone
    std::string id;
    while (id.size() < 32)
        id += "0123456789abcdef"[chance() % 16];
    Files::Write(path, id);
    return id;
}

bool SpeaksChinese()
{
    for (const char* variable : {"LC_ALL", "LC_MESSAGES", "LANG"})
        if (const char* language = std::getenv(variable); language && *language)
            return std::string_view(language).starts_with("zh");
    return false;
}

void KeepAwake(bool on)
{
    if (s_HasWindow)
        on ? SDL_DisableScreenSaver() : SDL_EnableScreenSaver();
}

void ShowKeyboard(bool on)
{
    if (s_HasWindow)
        on ? SDL_StartTextInput() : SDL_StopTextInput();
}

void Vibrate() {}

void OpenAddress(const std::string& address)
{
    // Addresses come from outside too; anything but a page could start a program.
    if (!address.starts_with("https://") && !address.starts_with("http://"))
        Log::Error("not the address of a web page: " + address);
    else if (!s_HasWindow)
        Log::Info("would open " + address);
    else if (SDL_OpenURL(address.c_str()) != 0)
        Log::Error("can't open " + address + ": " + SDL_GetError());
}

void StartProgram(const std::string& name, const std::vector<std::string>& arguments)
{
    std::error_code none;
    const std::filesystem::path self = std::filesystem::read_symlink("/proc/self/exe", none);
    std::string path = (self.parent_path() / name).string();
    std::vector<char*> words = {path.data()};
    std::vector<std::string> copies = arguments;
    for (std::string& copy : copies)
        words.push_back(copy.data());
    words.push_back(nullptr);
    // Its parent ends at once, so that nobody has to wait for it.
    const pid_t parent = fork();
    if (parent == 0) {
        if (fork() != 0)
            _exit(0);
        setsid();
        const int nowhere = open("/dev/null", O_RDWR);
        for (const int stream : {STDIN_FILENO, STDOUT_FILENO, STDERR_FILENO})
            dup2(nowhere, stream);
        execv(path.c_str(), words.data());
        _exit(127);
    }
    if (parent > 0)
        waitpid(parent, nullptr, 0);
}

Vector2 ScreenSize()
{
    return s_Screen ? s_Screen->WindowSize() : Vector2{1080.f, 1920.f};
}

bool IsInFront()
{
    return !s_Screen || s_Screen->IsInFront();
}

void ReadPicturesAhead(const std::vector<std::string>& folders)
{
    if (s_HasWindow)
        Sprites::ReadAhead(folders);
}

void SetPictureHeight(int lines)
{
    if (s_Screen)
        s_Screen->SetPictureHeight(lines);
}

void Quit()
{
    s_Quitting = true;
}
bool IsQuitting()
{
    return s_Quitting;
}

void SetScreen(Screen* screen, bool hasWindow)
{
    s_Screen = screen;
    s_HasWindow = hasWindow;
    s_Quitting = false;
}

} // namespace Device
