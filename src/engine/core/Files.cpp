#include "engine/core/Files.h"

#include "engine/core/Log.h"

#include <algorithm>
#include <cerrno>
#include <cstdio>
#include <cstdlib>
#include <cstring>
#include <fcntl.h>
#include <filesystem>
#include <memory>
#include <mutex>
#include <pwd.h>
#include <sys/file.h>
#include <thread>
#include <unistd.h>
#include <utility>
#include <vector>

namespace Files {
namespace {
namespace fs = std::filesystem;

constexpr const char* kGameFolder = "ion-heron";

struct Closer
{
    void operator()(std::FILE* file) const { std::fclose(file); }
};
using File = std::unique_ptr<std::FILE, Closer>;

// The assets lie beside the program or, in a build folder, above it.
std::string FindAssets()
{
    std::error_code error;
    for (fs::path folder = fs::read_symlink("/proc/self/exe", error).parent_path(); !folder.empty();
         folder = folder.parent_path()) {
        if (fs::is_directory(folder / "assets", error))
            return folder / "assets";
        if (folder == folder.root_path())
            break;
    }
    return "assets";
}

// One of the platform's per-user folders: what the variable says, which counts only as a full path, or its usual place
// below the home folder.
std::string FindUserFolder(const char* variable, const char* usual)
{
    const char* folder = std::getenv(variable);
    if (folder && folder[0] == '/')
        return fs::path(folder) / kGameFolder;
    const char* home = std::getenv("HOME");
    if (!home || home[0] != '/') {
        const passwd* user = getpwuid(getuid());
        home = user ? user->pw_dir : "/";
    }
    return fs::path(home) / usual / kGameFolder;
}

std::string& AssetFolder()
{
    static std::string folder = FindAssets();
    return folder;
}
std::string& UserFolder()
{
    static std::string folder = FindUserFolder("XDG_DATA_HOME", ".local/share");
    return folder;
}

std::string Problem(const std::string& what, const std::string& path, int code)
{
    return "can't " + what + " " + path + ": " + std::strerror(code);
}
bool Fail(const std::string& what, const std::string& path, int code)
{
    Log::Error(Problem(what, path, code));
    return false;
}

// A new name is on the disk once its folder is. Without this a power cut some seconds later brings the old file back.
bool FlushFolder(const fs::path& path)
{
    const int folder = open(path.c_str(), O_RDONLY | O_DIRECTORY | O_CLOEXEC);
    if (folder < 0)
        return false;
    const bool isFlushed = fsync(folder) == 0 || errno == EINVAL; // some disks have no such thing
    const int code = errno;
    close(folder);
    errno = code;
    return isFlushed;
}

// Writes beside and renames. Empty, or what is the matter.
std::string Replace(const std::string& path, std::string_view bytes)
{
    std::error_code error;
    const fs::path folder = fs::path(path).parent_path();
    fs::create_directories(folder, error);
    const std::string beside = path + ".new";
    std::FILE* file = std::fopen(beside.c_str(), "wb");
    if (!file)
        return Problem("write", beside, errno);
    // On the disk before it takes the old one's place: else a power cut may leave an empty file under the new name.
    bool written = std::fwrite(bytes.data(), 1, bytes.size(), file) == bytes.size() &&
                   std::fflush(file) == 0 && fsync(fileno(file)) == 0;
    int code = errno;
    if (std::fclose(file) != 0 && written) {
        written = false;
        code = errno;
    }
    if (written && std::rename(beside.c_str(), path.c_str()) == 0 && FlushFolder(folder))
        return {};
    if (written)
        code = errno;
    std::remove(beside.c_str());
    return Problem("write", path, code);
}

// Waiting for the disk takes milliseconds. The thread lives while there is work.
class BackgroundWriter
{
public:
    ~BackgroundWriter() { Finish(); }

    void Add(std::string path, std::string bytes)
    {
        const std::lock_guard lock(m_Mutex);
        // The newer text takes its own place in the row, so that files which belong together stay in order.
        std::erase_if(m_Waiting, [&path](const Job& job) { return job.path == path; });
        m_Waiting.push_back({std::move(path), std::move(bytes)});
        if (std::exchange(m_Running, true))
            return;
        if (m_Thread.joinable())
            m_Thread.join();
        m_Thread = std::thread([this] { Run(); });
    }
    void Finish()
    {
        if (m_Thread.joinable())
            m_Thread.join();
    }
    void FinishFile(const std::string& path)
    {
        std::unique_lock lock(m_Mutex);
        if (m_Running && (path == m_Current || std::ranges::count(m_Waiting, path, &Job::path))) {
            lock.unlock();
            Finish();
        }
    }
    bool IsRunning()
    {
        const std::lock_guard lock(m_Mutex);
        return m_Running;
    }
    std::optional<std::string> TakeProblem()
    {
        const std::lock_guard lock(m_Mutex);
        return std::exchange(m_Problem, std::nullopt);
    }

private:
    struct Job
    {
        std::string path, bytes;
    };
    void Run()
    {
        std::unique_lock lock(m_Mutex);
        while (!m_Waiting.empty()) {
            const Job job = std::move(m_Waiting.front());
            m_Waiting.erase(m_Waiting.begin());
            m_Current = job.path;
            lock.unlock();
            std::string problem;
            for (int attempt = 0; attempt < 3; ++attempt)
                if (problem = Replace(job.path, job.bytes); problem.empty())
                    break;
            lock.lock();
            if (!problem.empty())
                m_Problem = std::move(problem);
        }
        m_Current.clear();
        m_Running = false;
    }

    std::mutex m_Mutex;
    std::vector<Job> m_Waiting;
    std::string m_Current;
    std::optional<std::string> m_Problem;
    std::thread m_Thread;
    bool m_Running = false;
};
BackgroundWriter& Writer()
{
    static BackgroundWriter writer;
    return writer;
}
} // namespace

std::string Checksum(const std::vector<std::string>& resources)
{
    std::vector<fs::path> files;
    std::error_code error;
    for (const std::string& resource : resources) {
        const fs::path path = Asset(resource);
        if (!fs::is_directory(path, error))
            files.push_back(path);
        else
            for (const auto& entry : fs::recursive_directory_iterator(path, error))
                if (entry.is_regular_file(error))
                    files.push_back(entry.path());
    }
    std::ranges::sort(files);        // folders are listed in any order
    std::uint32_t sum = 2166136261u; // FNV-1a
    for (const fs::path& file : files)
        for (const char byte : file.filename().string() + '\n' + Read(file).value_or("") + '\n')
            sum = (sum ^ static_cast<unsigned char>(byte)) * 16777619u;
    char text[9];
    std::snprintf(text, sizeof text, "%08x", sum);
    return text;
}

std::string Asset(std::string_view relative)
{
    return AssetFolder() + "/" + std::string(relative);
}
std::string User(std::string_view relative)
{
    return UserFolder() + "/" + std::string(relative);
}
std::string Cache(std::string_view relative)
{
    static const std::string folder = FindUserFolder("XDG_CACHE_HOME", ".cache");
    return folder + "/" + std::string(relative);
}
void SetAssetFolder(std::string folder)
{
    AssetFolder() = std::move(folder);
}
void SetUserFolder(std::string folder)
{
    UserFolder() = std::move(folder);
}

bool Exists(const std::string& path)
{
    Writer().FinishFile(path);
    std::error_code error;
    return fs::exists(path, error);
}

std::optional<std::string> Read(const std::string& path)
{
    Writer().FinishFile(path);
    const File file(std::fopen(path.c_str(), "rb"));
    if (!file)
        return std::nullopt;
    std::error_code error;
    const std::uintmax_t size = fs::file_size(path, error); // a hint; folders have none
    std::string bytes(error ? 0 : size, '\0');
    bytes.resize(std::fread(bytes.data(), 1, bytes.size(), file.get()));
    char more[4096];
    for (std::size_t count; (count = std::fread(more, 1, sizeof more, file.get())) > 0;)
        bytes.append(more, count);
    if (std::ferror(file.get()))
        return std::nullopt;
    return bytes;
}

bool Write(const std::string& path, std::string_view bytes)
{
    Writer().FinishFile(path);
    const std::string problem = Replace(path, bytes);
    if (!problem.empty())
        Log::Error(problem);
    return problem.empty();
}

void WriteLater(std::string path, std::string bytes)
{
    Writer().Add(std::move(path), std::move(bytes));
}

void FinishWrites()
{
    Writer().Finish();
}

bool IsWriting()
{
    return Writer().IsRunning();
}

std::optional<std::string> TakeWriteProblem()
{
    return Writer().TakeProblem();
}

bool CreateFolder(const std::string& path)
{
    std::error_code error;
    if (!path.empty())
        fs::create_directories(path, error);
    return !error || Fail("create the folder", path, error.value());
}

bool TakeUserFolder()
{
    const std::string path = User("in use");
    if (!CreateFolder(UserFolder()))
        return true; // saving will tell
    const int file = open(path.c_str(), O_RDWR | O_CREAT | O_CLOEXEC, 0600);
    return file < 0 || flock(file, LOCK_EX | LOCK_NB) == 0 || errno != EWOULDBLOCK;
}

bool Remove(const std::string& path)
{
    Writer().FinishFile(path);
    std::error_code error;
    fs::remove(path, error);
    return !error || Fail("remove", path, error.value());
}

} // namespace Files
