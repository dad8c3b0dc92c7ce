#include "Page.h"
#include "engine/app/Http.h"

#include <chrono>
#include <gtest/gtest.h>

namespace {

std::shared_ptr<const HttpRequest> Ask(const std::string& address, float timeLimit = 5.f)
{
    const auto request = Http::Get(address, timeLimit);
    while (!request->IsDone())
        std::this_thread::sleep_for(std::chrono::milliseconds(1));
    return request;
}

TEST(Http, ReadsHeadersOfAnyAnswer)
{
    const Page page("HTTP/1.1 404 Not Found\r\ndAte: Fri, 04 Jul 2031 05:06:07 GMT \r\nContent-Length: "
                    "9\r\n\r\nnot here!");
    const auto request = Ask(page.Address());
    EXPECT_EQ(request->Error(), "");
    EXPECT_EQ(request->Status(), 404);
    EXPECT_EQ(request->Header("Date"), "Fri, 04 Jul 2031 05:06:07 GMT");
    EXPECT_EQ(request->Header("age"), std::nullopt);
}

TEST(Http, DownloadsAPageButNotTooMuch)
{
    const std::string headers = "HTTP/1.1 200 OK\r\nConnection: close\r\nContent-Length: ";
    const auto download = [&](std::size_t size) {
        const Page page(headers + std::to_string(size) + "\r\n\r\n" + std::string(size, 'x'));
        const auto request = Http::Download(page.Address(), 5.f);
        while (!request->IsDone())
            std::this_thread::sleep_for(std::chrono::milliseconds(1));
        return request;
    };
    EXPECT_EQ(download(100'000)->Body(), std::string(100'000, 'x'));
    const auto large = download(9 << 20);
    EXPECT_NE(large->Error(), "");
    EXPECT_EQ(large->Body(), "");
}

TEST(Http, TellsANetworkErrorFromAnAnswer)
{
    const Page silent("");
    for (const auto& request :
         {Ask(silent.Address(), 0.1f), Ask("http://127.0.0.1:1/"), Ask("file:///etc/hostname")}) {
        EXPECT_NE(request->Error(), "");
        EXPECT_EQ(request->Status(), 0);
    }
}

TEST(Http, StopEndsWhatIsUnderWay)
{
    const Page silent("");
    const auto request = Http::Get(silent.Address(), 60.f);
    Http::Stop();
    EXPECT_TRUE(request->IsDone());
    EXPECT_NE(request->Error(), "");
}

} // namespace
