#include "RedisDirectory.h"

#include <hiredis/hiredis.h>

#include <chrono>
#include <cstdio>
#include <random>
#include <utility>

namespace {
constexpr auto kSignOfLife = std::chrono::seconds(1);
constexpr const char* kAliveSeconds = "4";
constexpr const char* kForgottenSeconds = "31536000"; // what a dead server has left; boss events last weeks

const std::string kOpen = "rooms:open:", kNamed = "rooms:named:", kServer = "rooms:server:";

// A room that has been open for so many milliseconds. Redis' clock orders them: that of a server may be wrong.
const std::string kList = R"(
local now = redis.call('TIME')
redis.call('ZADD', KEYS[1], 'NX', now[1] * 1000 + math.floor(now[2] / 1000) - ARGV[2], ARGV[1])
redis.call('EXPIRE', KEYS[1], ARGV[3])
return '')";

// The oldest room of this kind that stands on a living server, but not at this address.
const std::string kSearch = R"(
while true do
    local places = redis.call('ZRANGE', KEYS[1], 0, 20)
    local dead = 0
    for _, place in ipairs(places) do
        local server = string.match(place, '^[^\n]+')
        if redis.call('EXISTS', 'rooms:server:' .. server) == 0 then
            redis.call('ZREM', KEYS[1], place)
            dead = dead + 1
        elseif string.match(server, '^[^#]+') ~= ARGV[1] then
            return place
        end
    end
    if dead == 0 then return '' end
end)";

const std::string kClaim = R"(
local owner = redis.call('GET', KEYS[1])
if owner and owner ~= ARGV[1] and redis.call('EXISTS', 'rooms:server:' .. owner) == 1 then return 'taken' end
redis.call('SET', KEYS[1], ARGV[1], 'EX', ARGV[2])
return 'free')";

const std::string kFind = R"(
local owner = redis.call('GET', KEYS[1])
if owner and redis.call('EXISTS', 'rooms:server:' .. owner) == 1 then return owner end
return '')";

const std::string kRelease = R"(
if redis.call('GET', KEYS[1]) == ARGV[1] then redis.call('DEL', KEYS[1]) end
return '')";

std::string AddressOf(const std::string& server)
{
    return server.substr(0, server.find('#'));
}
} // namespace

RedisDirectory::RedisDirectory(const std::string& redis, const std::string& self, Post post)
    : m_Redis(redis), m_Address(self), m_Self(self), m_Post(std::move(post)), m_Worker([this] { Work(); })
{
}

RedisDirectory::~RedisDirectory()
{
    {
        const std::lock_guard lock(m_Mutex);
        m_Ends = true;
    }
    m_Wake.notify_one();
    m_Worker.join();
    if (m_Context)
        redisFree(m_Context);
}

// --- On the server's thread.

void RedisDirectory::List(const std::string& kind, const std::string& room)
{
    LocalDirectory::List(kind, room);
    const auto since = Moment::clock::now();
    m_Listed[{kind, room}] = since;
    Tell(kind, room, since);
}

void RedisDirectory::Unlist(const std::string& kind, const std::string& room)
{
    LocalDirectory::Unlist(kind, room);
    m_Listed.erase({kind, room});
    Ask({"ZREM", kOpen + kind, m_Self + '\n' + room});
}

// A crowd may have got a second room while Redis was away, or by somebody's will: whoever comes finds the first one again.
void RedisDirectory::Search(const std::string& kind, bool isCrowd, Answer answer)
{
    std::optional<RoomPlace> own;
    LocalDirectory::Search(kind, isCrowd, [&own](const auto& place) { own = place; });
    if (own && !isCrowd)
        return answer(own);
    // While there is no own one, what Redis names of this server is gone: it may have been killed a moment ago.
    Ask({"EVAL", kSearch, "1", kOpen + kind, own ? "" : m_Address},
        [this, kind, isCrowd, answer](const std::optional<std::string>& place) {
            const std::size_t end = place ? place->find('\n') : std::string::npos;
            if (end == std::string::npos || AddressOf(*place) == m_Address)
                return LocalDirectory::Search(kind, isCrowd, answer);
            answer(RoomPlace{AddressOf(*place), place->substr(end + 1)});
        });
}

void RedisDirectory::Claim(const std::string& room, std::function<void(bool)> answer)
{
    m_Claimed.insert(room);
    Ask({"EVAL", kClaim, "1", kNamed + room, m_Self, kForgottenSeconds},
        [this, room, answer](const std::optional<std::string>& reply) {
            const bool isFree = reply != "taken";
            if (!isFree)
                m_Claimed.erase(room);
            answer(isFree);
        });
}

void RedisDirectory::Release(const std::string& room)
{
    m_Claimed.erase(room);
    Ask({"EVAL", kRelease, "1", kNamed + room, m_Self});
}

void RedisDirectory::Find(const std::string& room, Answer answer)
{
    Ask({"EVAL", kFind, "1", kNamed + room}, [this, room, answer](const std::optional<std::string>& owner) {
        if (!owner || owner->empty() || *owner == m_Self)
            answer({});
        else
            answer(RoomPlace{AddressOf(*owner), room});
    });
}

void RedisDirectory::Tell(const std::string& kind, const std::string& room, Moment since)
{
    const auto age = std::chrono::duration_cast<std::chrono::milliseconds>(Moment::clock::now() - since);
    Ask({"EVAL", kList, "1", kOpen + kind, m_Self + '\n' + room, std::to_string(age.count()),
         kForgottenSeconds});
}

// The last name goes when all rooms stand under the new one, so that nobody misses them meanwhile.
void RedisDirectory::TellAll(const std::string& name)
{
    const std::string last = std::exchange(m_Self, name);
    for (const auto& [listed, since] : m_Listed)
        Tell(listed.first, listed.second, since);
    Ask({"DEL", kServer + last});
    for (const std::string& room : m_Claimed)
        Ask({"EVAL", kClaim, "1", kNamed + room, m_Self, kForgottenSeconds});
}

void RedisDirectory::Ask(Words words, Reply reply)
{
    {
        const std::lock_guard lock(m_Mutex);
        m_Questions.push_back({std::move(words), std::move(reply)});
    }
    m_Wake.notify_one();
}

// --- On the worker's.

void RedisDirectory::Work()
{
    auto nextSign = std::chrono::steady_clock::now();
    for (;;) {
        Question question;
        {
            std::unique_lock lock(m_Mutex);
            m_Wake.wait_until(lock, nextSign, [this] { return m_Ends || !m_Questions.empty(); });
            if (m_Ends)
                break;
            if (!m_Questions.empty()) {
                question = std::move(m_Questions.front());
                m_Questions.pop_front();
            }
        }
        if (std::chrono::steady_clock::now() >= nextSign) {
            const bool isThere = GiveSignOfLife();
            if (isThere != std::exchange(m_IsThere, isThere))
                std::fprintf(stderr,
                             isThere ? "Redis at %s is there again\n"
                                     : "no Redis at %s: players meet only on this server meanwhile\n",
                             m_Redis.c_str());
            nextSign = std::chrono::steady_clock::now() + kSignOfLife;
        }
        if (question.words.empty())
            continue;
        const auto answer = Do(question.words);
        if (question.reply)
            m_Post([reply = std::move(question.reply), answer] { reply(answer); });
    }
    Do({"DEL", kServer + m_Known});
}

// Once it has run out, others may have taken this server's rooms off the lists. And what was to be told while the line was broken
// is lost: a room that has been closed since would lead players astray for ever.
bool RedisDirectory::GiveSignOfLife()
{
    if (!m_Context && !Connect())
        return false;
    if (!m_Known.empty() && Do({"SET", kServer + m_Known, "", "EX", kAliveSeconds, "XX"}))
        return true;
    m_Known = m_Address + '#' + std::to_string(std::random_device()());
    if (!Do({"SET", kServer + m_Known, "", "EX", kAliveSeconds}))
        return false;
    m_Post([this, name = m_Known] { TellAll(name); });
    return true;
}

bool RedisDirectory::Connect()
{
    m_Known.clear();
    const std::size_t colon = m_Redis.rfind(':');
    const std::string host = m_Redis.substr(0, colon);
    const int port = colon == std::string::npos ? 6379 : std::atoi(m_Redis.c_str() + colon + 1);
    const timeval limit{1, 0};
    m_Context = redisConnectWithTimeout(host.c_str(), port, limit);
    if (m_Context && !m_Context->err) {
        redisSetTimeout(m_Context, limit);
        return true;
    }
    redisFree(m_Context);
    m_Context = nullptr;
    return false;
}

std::optional<std::string> RedisDirectory::Do(const Words& words)
{
    if (!m_Context)
        return {};
    std::vector<const char*> texts;
    std::vector<std::size_t> lengths;
    for (const std::string& word : words) {
        texts.push_back(word.data());
        lengths.push_back(word.size());
    }
    auto* reply = static_cast<redisReply*>(
        redisCommandArgv(m_Context, static_cast<int>(words.size()), texts.data(), lengths.data()));
    if (!reply) { // the line is broken; the next sign of life opens another
        redisFree(m_Context);
        m_Context = nullptr;
        return {};
    }
    std::optional<std::string> answer;
    if (reply->type == REDIS_REPLY_STRING || reply->type == REDIS_REPLY_STATUS)
        answer.emplace(reply->str, reply->len);
    else if (reply->type == REDIS_REPLY_ERROR && m_Refusals.insert(reply->str).second)
        std::fprintf(stderr, "Redis refuses \"%s\": %s\n", words[0].c_str(), reply->str);
    freeReplyObject(reply);
    return answer;
}
