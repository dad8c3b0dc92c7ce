#include "platform/RoomSocket.h"

#include "platform/rooms/Frames.h"

#include <asio.hpp>
#include <asio/ssl.hpp>

#include <deque>
#include <future>
#include <list>
#include <mutex>
#include <thread>

using asio::ip::tcp;
using Encrypted = asio::ssl::stream<tcp::socket>;
using Failure = asio::error_code;

namespace {
constexpr std::chrono::milliseconds kConnectLimit(6000), kHeadStart(500), kFarewell(500), kBetweenTries(100),
    kBetweenLooks(5);
constexpr int kMostTries = 15;
constexpr std::string_view kEncryptedMark = "tls://";

using Places = tcp::resolver::results_type;

struct Found
{
    Failure failure;
    Places places;
};

// Nothing ends the search for a name before its time. So it has a thread that shares nothing with the game, and nobody waits
// for it, not even the game's end.
std::future<Found> Search(const std::string& host, const std::string& port)
{
    std::packaged_task<Found()> search([host, port] {
        asio::io_context work;
        Found found;
        found.places = tcp::resolver(work).resolve(host, port, found.failure);
        return found;
    });
    auto found = search.get_future();
    std::thread(std::move(search)).detach();
    return found;
}

// What the game's thread and the network's both see.
struct Mail
{
    std::mutex mutex;
    std::deque<std::string> come;
    ServerLine::State state = ServerLine::State::OPENING;
    std::string problem;

    void Change(ServerLine::State to, const std::string& why = {})
    {
        const std::lock_guard lock(mutex);
        state = to;
        if (problem.empty())
            problem = why;
    }
};

class Connection
{
public:
    virtual ~Connection() = default;
    virtual void Begin(const std::string& host, const std::string& port) = 0;
    virtual void Send(std::string bytes) = 0;
    virtual void Close() = 0; // once all is sent
    Mail mail;
};

// Everything here runs on the network's thread.
template <class Stream>
class StreamConnection : public Connection, public std::enable_shared_from_this<StreamConnection<Stream>>
{
public:
    template <class... Args>
    explicit StreamConnection(asio::io_context& work, Args&... encryption)
        : m_Stream(work, encryption...), m_Limit(work), m_Turn(work)
    {
    }

    void Begin(const std::string& host, const std::string& port) override
    {
        m_Host = host;
        m_Search = Search(host, port);
        AwaitSearch();
    }

    void Send(std::string bytes) override
    {
        m_Unsent += bytes;
        if (m_IsOpen && m_Writing.empty())
            Write();
    }

    void Close() override
    {
        m_IsClosing = true;
        if (m_Writing.empty())
            Fail("closed");
    }

private:
    void After(std::chrono::milliseconds pause, void (StreamConnection::*call)())
    {
        m_Turn.expires_after(pause);
        m_Turn.async_wait([self = this->shared_from_this(), call](Failure stopped) {
            if (!stopped && self->m_IsSeeking)
                (self.get()->*call)();
        });
    }

    // A slow name server may take as long as the player waits, and no time from the rest.
    void AwaitSearch()
    {
        if (m_Search.wait_for(std::chrono::seconds(0)) != std::future_status::ready)
            return After(kBetweenLooks, &StreamConnection::AwaitSearch);
        const Found found = m_Search.get();
        if (found.failure)
            return Fail(found.failure.message());
        m_Places = found.places;
        m_Next = m_Places.begin();
        m_Limit.expires_after(kConnectLimit);
        m_Limit.async_wait([self = this->shared_from_this()](Failure stopped) {
            if (!stopped && !self->m_IsOpen)
                self->Fail("no answer");
        });
        CallNext();
    }

    // One of a name's addresses may lead nowhere, without a word. So the next one is called soon after it, or at once when it
    // refuses, and whichever answers first is taken.
    void CallNext()
    {
        if (m_Next == m_Places.end())
            return;
        const auto call = m_Calls.emplace(m_Calls.end(), m_Stream.get_executor());
        call->async_connect(*m_Next++, [self = this->shared_from_this(), call](Failure refused) {
            if (self->m_IsSeeking)
                refused ? self->Refused(call, refused) : self->Greet(std::move(*call));
        });
        After(kHeadStart, &StreamConnection::CallNext);
    }

    void Refused(std::list<tcp::socket>::iterator call, Failure refused)
    {
        m_Calls.erase(call);
        CallNext();
        if (!m_Calls.empty())
            return;
        if (m_Tries++ >= kMostTries)
            return Fail(refused.message());
        m_Next = m_Places.begin(); // a server that was started just now needs a moment until it listens
        After(kBetweenTries, &StreamConnection::CallNext);
    }

    void Greet(tcp::socket reached)
    {
        m_Stream.lowest_layer() = std::move(reached);
        StopSeeking();
        m_Stream.lowest_layer().set_option(tcp::no_delay(true));
        if constexpr (std::is_same_v<Stream, Encrypted>) {
            Failure isName;
            asio::ip::make_address(m_Host, isName);
            if (isName) // else a strict server would refuse it
                SSL_set_tlsext_host_name(m_Stream.native_handle(), m_Host.c_str());
            m_Stream.set_verify_mode(asio::ssl::verify_peer);
            m_Stream.set_verify_callback(asio::ssl::host_name_verification(m_Host));
            m_Stream.async_handshake(asio::ssl::stream_base::client,
                                     [self = this->shared_from_this()](Failure failure) {
                                         failure ? self->Fail(failure.message()) : self->Opened();
                                     });
        } else {
            Opened();
        }
    }

    void Opened()
    {
        m_Limit.cancel();
        m_IsOpen = true;
        mail.Change(ServerLine::State::OPEN);
        if (!m_Unsent.empty())
            Write();
        Read();
    }

    void Read()
    {
        m_Stream.async_read_some(asio::buffer(m_Buffer),
                                 [self = this->shared_from_this()](Failure failure, std::size_t length) {
                                     if (failure)
                                         return self->Fail(failure.message());
                                     self->m_Begun.append(self->m_Buffer.data(), length);
                                     std::string_view bytes = self->m_Begun;
                                     bool isBroken = false;
                                     while (const auto message = Frames::Take(bytes, isBroken)) {
                                         const std::lock_guard lock(self->mail.mutex);
                                         self->mail.come.emplace_back(*message);
                                     }
                                     self->m_Begun.erase(0, self->m_Begun.size() - bytes.size());
                                     isBroken ? self->Fail("not a room server") : self->Read();
                                 });
    }

    void Write()
    {
        m_Writing.swap(m_Unsent);
        asio::async_write(m_Stream, asio::buffer(m_Writing),
                          [self = this->shared_from_this()](Failure failure, std::size_t) {
                              self->m_Writing.clear();
                              if (failure)
                                  return self->Fail(failure.message());
                              if (!self->m_Unsent.empty())
                                  self->Write();
                              else if (self->m_IsClosing)
                                  self->Fail("closed");
                          });
    }

    void StopSeeking()
    {
        m_IsSeeking = false;
        m_Turn.cancel();
        m_Calls.clear();
    }

    void Fail(const std::string& why)
    {
        StopSeeking();
        m_IsOpen = false;
        m_Limit.cancel();
        Failure ignored;
        m_Stream.lowest_layer().close(ignored);
        mail.Change(ServerLine::State::CLOSED, why);
    }

    Stream m_Stream;
    asio::steady_timer m_Limit, m_Turn;
    std::string m_Host;
    std::future<Found> m_Search;
    Places m_Places;
    Places::const_iterator m_Next;
    std::list<tcp::socket> m_Calls;
    int m_Tries = 0;
    std::array<char, 4096> m_Buffer;
    std::string m_Begun, m_Unsent, m_Writing;
    bool m_IsSeeking = true, m_IsOpen = false, m_IsClosing = false;
};
} // namespace

struct RoomSocket::Network
{
    Network() : keepsWorking(work.get_executor()), thread([this] { work.run(); })
    {
        encryption.set_default_verify_paths();
    }

    ~Network()
    {
        work.stop();
        thread.join();
        keepsWorking.reset();
        work.restart();
        work.run_for(kFarewell); // no longer than there is something to say
    }

    asio::io_context work{1};
    asio::ssl::context encryption{asio::ssl::context::tls_client};
    asio::executor_work_guard<asio::io_context::executor_type> keepsWorking;
    std::shared_ptr<Connection> current;
    std::thread thread;
};

RoomSocket::RoomSocket() : m_Network(std::make_unique<Network>()) {}

RoomSocket::~RoomSocket()
{
    Close();
}

void RoomSocket::Open(const std::string& address)
{
    Close();
    const bool isEncrypted = address.starts_with(kEncryptedMark);
    const std::string place = isEncrypted ? address.substr(kEncryptedMark.size()) : address;
    const std::size_t colon = std::min(place.rfind(':'), place.size());
    const std::string port = colon < place.size() ? place.substr(colon + 1) : std::string();
    std::string host = place.substr(0, colon);
    if (host.starts_with('[') && host.ends_with(']'))
        host = host.substr(1, host.size() - 2);
    std::shared_ptr<Connection> next;
    if (isEncrypted)
        next = std::make_shared<StreamConnection<Encrypted>>(m_Network->work, m_Network->encryption);
    else
        next = std::make_shared<StreamConnection<tcp::socket>>(m_Network->work);
    m_Network->current = next;
    asio::post(m_Network->work, [next, host, port] { next->Begin(host, port); });
}

void RoomSocket::Close()
{
    if (const auto last = std::exchange(m_Network->current, nullptr))
        asio::post(m_Network->work, [last] { last->Close(); });
}

ServerLine::State RoomSocket::GetState() const
{
    if (!m_Network->current)
        return State::CLOSED;
    Mail& mail = m_Network->current->mail;
    const std::lock_guard lock(mail.mutex);
    return mail.state;
}

void RoomSocket::Send(const std::string& message)
{
    if (!m_Network->current)
        return;
    const auto header = Frames::HeaderOf(message);
    asio::post(m_Network->work,
               [to = m_Network->current, bytes = std::string(header.data(), header.size()) +
                                                 message]() mutable { to->Send(std::move(bytes)); });
}

bool RoomSocket::Receive(std::string& message)
{
    if (!m_Network->current)
        return false;
    Mail& mail = m_Network->current->mail;
    const std::lock_guard lock(mail.mutex);
    if (mail.come.empty())
        return false;
    message = std::move(mail.come.front());
    mail.come.pop_front();
    return true;
}

std::string RoomSocket::Problem() const
{
    if (!m_Network->current)
        return "closed";
    Mail& mail = m_Network->current->mail;
    const std::lock_guard lock(mail.mutex);
    return mail.problem;
}
