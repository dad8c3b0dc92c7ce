// Files: what the game carries with it, and what it may write in the player's own folder.
#pragma once

#include <optional>
#include <string>
#include <string_view>
#include <vector>

namespace Files {

// The full path of a resource, such as "Data/Main.json".
std::string Asset(std::string_view relative);
// Of these resources, and of all in them that are folders: eight digits that change with any byte of them.
std::string Checksum(const std::vector<std::string>& resources);
// The full path of something in the player's own folder (the platform's per-user data folder).
std::string User(std::string_view relative);
// The full path of something that can be made anew at any time; all players of this machine's user share it.
std::string Cache(std::string_view relative);
// For tests and tools. The player's folder is created when first written to.
void SetAssetFolder(std::string folder);
void SetUserFolder(std::string folder);
// The player's folder is this process's until it ends. False when another one has it: two would overwrite each other.
bool TakeUserFolder();

bool Exists(const std::string& path);
// None when the file can't be read. The bytes as they stand.
std::optional<std::string> Read(const std::string& path);
// Written beside and renamed: a kill at any moment leaves the old text or the new one. False and a line on the log
// when it failed.
bool Write(const std::string& path, std::string_view bytes);
// The same in the background, for what is saved in the midst of play: files appear in the order of the calls. A
// text that still waits gives way to a newer one for the same file. Whoever reads or writes such a file meets
// the newest text.
void WriteLater(std::string path, std::string bytes);
// Waits until all of them are written: before the application sleeps or ends.
void FinishWrites();
// Whether some of them are still to be written.
bool IsWriting();
// What went wrong in the background since the last call, once.
std::optional<std::string> TakeWriteProblem();
bool CreateFolder(const std::string& path);
bool Remove(const std::string& path);

} // namespace Files
