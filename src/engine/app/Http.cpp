#include "engine/app/Http.h"

#include "engine/core/Text.h"

#include <curl/curl.h>
#include <list>
#include <thread>

// One request on its own thread. Only this thread touches the request before it is done.
struct HttpWork
{
    static constexpr std::size_t kLargestBody = 8 << 20;
    std::shared_ptr<HttpRequest> request;
    std::string address;
    long milliseconds;
    bool wantsBody;
    std::atomic<bool> stop = false;
    std::thread thread;

    void Run()
    {
        CURL* easy = curl_easy_init();
        curl_easy_setopt(easy, CURLOPT_URL, address.c_str());
        curl_easy_setopt(easy, CURLOPT_PROTOCOLS_STR, "http,https");
        curl_easy_setopt(easy, CURLOPT_REDIR_PROTOCOLS_STR, "http,https");
        curl_easy_setopt(easy, CURLOPT_FOLLOWLOCATION, 1l);
        curl_easy_setopt(easy, CURLOPT_MAXREDIRS, 5l);
        curl_easy_setopt(easy, CURLOPT_TIMEOUT_MS, milliseconds);
        curl_easy_setopt(easy, CURLOPT_NOSIGNAL, 1l);
        curl_easy_setopt(easy, CURLOPT_QUICK_EXIT, 1l); // a name being looked up doesn't hold up the end
        curl_easy_setopt(easy, CURLOPT_HEADERFUNCTION, &TakeHeader);
        curl_easy_setopt(easy, CURLOPT_HEADERDATA, request.get());
        curl_easy_setopt(easy, CURLOPT_WRITEFUNCTION, &TakeBody);
        curl_easy_setopt(easy, CURLOPT_WRITEDATA, this);

        CURLM* multi = curl_multi_init();
        curl_multi_add_handle(multi, easy);
        int running = 1;
        CURLMcode state = CURLM_OK;
        while (running && !stop && state == CURLM_OK) {
            state = curl_multi_perform(multi, &running);
            if (running && state == CURLM_OK)
                state = curl_multi_poll(multi, nullptr, 0, 50, nullptr);
        }
        int left = 0;
        const CURLMsg* message = curl_multi_info_read(multi, &left);
        const CURLcode result = message ? message->data.result : CURLE_ABORTED_BY_CALLBACK;
        // A body that nobody wants is refused once the headers are there.
        const bool isRefused = result == CURLE_WRITE_ERROR;
        if (result != CURLE_OK && (!isRefused || wantsBody)) {
            request->m_Error = isRefused ? "the page is too large" : curl_easy_strerror(result);
            request->m_Headers.clear();
            request->m_Body.clear();
        } else {
            long status = 0;
            curl_easy_getinfo(easy, CURLINFO_RESPONSE_CODE, &status);
            request->m_Status = static_cast<int>(status);
        }
        curl_multi_remove_handle(multi, easy);
        curl_multi_cleanup(multi);
        curl_easy_cleanup(easy);
        request->m_Done = true;
    }

    static void Refuse(HttpRequest& request, const char* why)
    {
        request.m_Error = why;
        request.m_Done = true;
    }
    static std::size_t TakeHeader(const char* data, std::size_t, std::size_t size, HttpRequest* request)
    {
        std::string_view line(data, size);
        const auto trim = [](std::string_view text) {
            const std::size_t first = text.find_first_not_of(" \t\r\n");
            const std::size_t last = text.find_last_not_of(" \t\r\n");
            return first == std::string_view::npos ? "" : std::string(text.substr(first, last - first + 1));
        };
        if (line.starts_with("HTTP/"))
            request->m_Headers.clear(); // a redirection's headers are not the page's
        else if (const std::size_t colon = line.find(':'); colon != std::string_view::npos)
            request->m_Headers.emplace_back(ToUpper(trim(line.substr(0, colon))),
                                            trim(line.substr(colon + 1)));
        return size;
    }
    static std::size_t TakeBody(const char* data, std::size_t, std::size_t size, HttpWork* work)
    {
        std::string& body = work->request->m_Body;
        if (!work->wantsBody || body.size() + size > kLargestBody)
            return 0;
        body.append(data, size);
        return size;
    }
};

std::optional<std::string> HttpRequest::Header(std::string_view name) const
{
    const std::string wanted = ToUpper(name);
    for (const auto& [header, value] : m_Headers)
        if (header == wanted)
            return value;
    return std::nullopt;
}

namespace Http {
namespace {
std::list<HttpWork> s_Works;
bool s_Offline = false;

void Sweep(bool all)
{
    s_Works.remove_if([all](HttpWork& work) {
        if (!all && !work.request->IsDone())
            return false;
        work.thread.join();
        return true;
    });
}

std::shared_ptr<const HttpRequest> Ask(const std::string& address, float timeLimit, bool wantsBody)
{
    static const CURLcode ready = curl_global_init(CURL_GLOBAL_DEFAULT);
    Sweep(false);
    const auto request = std::make_shared<HttpRequest>();
    if (s_Offline || ready != CURLE_OK) {
        HttpWork::Refuse(*request, "there is no network");
        return request;
    }
    HttpWork& work = s_Works.emplace_back();
    work.request = request;
    work.address = address;
    work.milliseconds = std::max(1l, static_cast<long>(timeLimit * 1000.f));
    work.wantsBody = wantsBody;
    work.thread = std::thread([&work] { work.Run(); });
    return request;
}
} // namespace

std::shared_ptr<const HttpRequest> Get(const std::string& address, float timeLimit)
{
    return Ask(address, timeLimit, false);
}

std::shared_ptr<const HttpRequest> Download(const std::string& address, float timeLimit)
{
    return Ask(address, timeLimit, true);
}

void SetOffline(bool offline)
{
    s_Offline = offline;
}

void Stop()
{
    for (HttpWork& work : s_Works)
        work.stop = true;
    Sweep(true);
}

} // namespace Http
