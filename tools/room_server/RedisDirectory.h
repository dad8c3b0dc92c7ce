// The open rooms of all servers that share one Redis, so that two players meet wherever each of them has come in.
//
// A server's rooms count only while it gives signs of life; with it go its rooms and no others. Without Redis, each server
// works with its own rooms until it is back.
//
// A server that Redis doesn't know any more, or that couldn't tell it something, begins anew there: under a new name it tells
// of all its rooms.
#pragma once

#include "platform/rooms/RoomDirectory.h"

#include <chrono>
#include <condition_variable>
#include <deque>
#include <map>
#include <mutex>
#include <set>
#include <thread>
#include <vector>

struct redisContext;

class RedisDirectory : public LocalDirectory
{
public:
    using Post = std::function<void(std::function<void()>)>;

    // `redis` and `self` are "host:port"; `self` is where players reach this server. Answers come through `post`.
    RedisDirectory(const std::string& redis, const std::string& self, Post post);
    ~RedisDirectory() override;

    void List(const std::string& kind, const std::string& room) override;
    void Unlist(const std::string& kind, const std::string& room) override;
    void Search(const std::string& kind, bool isCrowd, Answer answer) override;
    void Claim(const std::string& room, std::function<void(bool)> answer) override;
    void Release(const std::string& room) override;
    void Find(const std::string& room, Answer answer) override;

private:
    using Moment = std::chrono::steady_clock::time_point;
    using Words = std::vector<std::string>;
    // None when Redis doesn't answer.
    using Reply = std::function<void(const std::optional<std::string>&)>;
    struct Question
    {
        Words words;
        Reply reply; // may be none
    };
    void Ask(Words words, Reply reply = {});
    void Tell(const std::string& kind, const std::string& room, Moment since);
    void TellAll(const std::string& name);
    void Work();
    bool GiveSignOfLife();
    bool Connect();
    std::optional<std::string> Do(const Words& words);

    const std::string m_Redis, m_Address;
    std::string m_Self; // the address with a mark: what an earlier one left behind is not ours
    Post m_Post;
    std::map<std::pair<std::string, std::string>, Moment> m_Listed; // since when
    std::set<std::string> m_Claimed;

    std::mutex m_Mutex;
    std::condition_variable m_Wake;
    std::deque<Question> m_Questions;
    bool m_Ends = false;

    // The worker's own.
    redisContext* m_Context = nullptr;
    std::string m_Known; // the name by which Redis knows this server
    bool m_IsThere = true;
    std::set<std::string> m_Refusals; // that the log has told of
    std::thread m_Worker;
};
