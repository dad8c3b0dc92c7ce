#include "RoomServer.h"

#include "RedisDirectory.h"
#include "platform/rooms/Frames.h"
#include "platform/rooms/RoomServerCore.h"

#include <asio.hpp>
#include <asio/ssl.hpp>

#include <array>
#include <chrono>
#include <cstdio>
#include <map>
#include <sstream>

using asio::ip::tcp;
using asio::ssl::stream_base;
using Encrypted = asio::ssl::stream<tcp::socket>;
using Failure = asio::error_code;

namespace {
constexpr auto kTick = std::chrono::milliseconds(5);
constexpr auto kBetweenWarnings = std::chrono::minutes(1);
constexpr std::chrono::minutes kBetweenCertificates(60), kWhileWithout(5); // without a good one
constexpr auto kRestAfterFailure = std::chrono::milliseconds(100); // no more files may be open, for example
constexpr auto kRestAfterLine = std::chrono::seconds(10); // of its place: nobody floods with ever new lines
constexpr std::size_t kMostUnsent = 256 * 1024;           // a slow reader loses his line

double Now()
{
    return std::chrono::duration<double>(std::chrono::steady_clock::now().time_since_epoch()).count();
}

// Of the long addresses everybody has as many as he likes; they begin alike. Who listens to both kinds hears the short ones
// wrapped in long ones.
asio::ip::address HomeOf(const asio::ip::address& address)
{
    if (address.is_v4())
        return address;
    if (address.to_v6().is_v4_mapped())
        return asio::ip::make_address_v4(asio::ip::v4_mapped, address.to_v6());
    constexpr std::size_t kAlike = 8;
    auto bytes = address.to_v6().to_bytes();
    std::fill(bytes.begin() + kAlike, bytes.end(), 0);
    return asio::ip::address_v6(bytes);
}

struct Unsent
{
    std::array<char, Frames::kHeader> header;
    std::shared_ptr<const std::string> text;
};

// One player's line. It lives as long as something is under way on it.
template <class Stream>
class Line : public PlayerLine, public std::enable_shared_from_this<Line<Stream>>
{
public:
    Line(Stream stream, RoomServerCore& core, std::function<void()> onEnd)
        : m_Stream(std::move(stream)), m_Core(core), m_OnEnd(std::move(onEnd))
    {
    }

    void Begin()
    {
        m_Stream.lowest_layer().set_option(tcp::no_delay(true));
        m_Id = m_Core.LineOpened(*this);
        if constexpr (std::is_same_v<Stream, Encrypted>)
            m_Stream.async_handshake(stream_base::server, [self = this->shared_from_this()](Failure failure) {
                failure ? self->End() : self->Read();
            });
        else
            Read();
    }

    void Send(const std::shared_ptr<const std::string>& text) override
    {
        if (m_HasEnded)
            return;
        m_UnsentBytes += text->size();
        if (m_UnsentBytes > kMostUnsent)
            return End();
        m_Unsent.push_back({Frames::HeaderOf(*text), text});
        if (m_Writing.empty())
            Write();
    }

    void End() override
    {
        if (std::exchange(m_HasEnded, true))
            return;
        Failure ignored;
        m_Stream.lowest_layer().close(ignored);
        asio::post(m_Stream.get_executor(), [self = this->shared_from_this()] {
            self->m_Core.LineEnded(self->m_Id);
            self->m_OnEnd();
        });
    }

private:
    void Read()
    {
        m_Stream.async_read_some(asio::buffer(m_Buffer),
                                 [self = this->shared_from_this()](Failure failure, std::size_t length) {
                                     if (failure || !self->Take({self->m_Buffer.data(), length}))
                                         return self->End();
                                     if (!self->m_HasEnded)
                                         self->Read();
                                 });
    }

    bool Take(std::string_view bytes)
    {
        const bool isContinued = !m_Begun.empty();
        if (isContinued)
            bytes = m_Begun.append(bytes);
        bool isBroken = false;
        while (!m_HasEnded) {
            const auto message = Frames::Take(bytes, isBroken);
            if (!message)
                break;
            m_Core.Receive(m_Id, *message);
        }
        m_Begun = std::string(bytes);
        return !isBroken;
    }

    void Write()
    {
        m_Writing.swap(m_Unsent);
        std::vector<asio::const_buffer> buffers;
        for (const Unsent& unsent : m_Writing) {
            buffers.push_back(asio::buffer(unsent.header));
            buffers.push_back(asio::buffer(*unsent.text));
        }
        asio::async_write(m_Stream, buffers, [self = this->shared_from_this()](Failure failure, std::size_t) {
            for (const Unsent& unsent : self->m_Writing)
                self->m_UnsentBytes -= unsent.text->size();
            self->m_Writing.clear();
            if (failure)
                self->End();
            else if (!self->m_Unsent.empty() && !self->m_HasEnded)
                self->Write();
        });
    }

    Stream m_Stream;
    RoomServerCore& m_Core;
    std::function<void()> m_OnEnd;
    RoomServerCore::Id m_Id = 0;
    bool m_HasEnded = false;
    std::array<char, 2048> m_Buffer;
    std::string m_Begun; // of a message whose rest is still to come
    std::vector<Unsent> m_Unsent, m_Writing;
    std::size_t m_UnsentBytes = 0;
};

class Server
{
public:
    explicit Server(const RoomServerSettings& settings)
        : m_Settings(settings), m_Acceptor(m_Work), m_Timer(m_Work), m_Signals(m_Work, SIGINT, SIGTERM)
    {
        const tcp::endpoint place(asio::ip::make_address(settings.address),
                                  static_cast<unsigned short>(settings.port));
        m_Acceptor.open(place.protocol());
        m_Acceptor.set_option(tcp::acceptor::reuse_address(true));
        if (place.address().is_v6())
            m_Acceptor.set_option(asio::ip::v6_only(false)); // some systems would leave IPv4 out of "::"
        m_Acceptor.bind(place);
        m_Acceptor.listen(4096);
        if (!settings.certificate.empty())
            ReadCertificate(m_Encryption);
        const tcp::endpoint open = m_Acceptor.local_endpoint();
        // Older games know no brackets.
        const std::string self = settings.address + ':' + std::to_string(open.port());
        if (settings.redis.empty())
            m_Directory = std::make_unique<LocalDirectory>();
        else
            m_Directory = std::make_unique<RedisDirectory>(
                settings.redis, settings.publicName.empty() ? self : settings.publicName,
                [this](std::function<void()> call) { asio::post(m_Work, std::move(call)); });
        m_Core = std::make_unique<RoomServerCore>(*m_Directory, Now);
        std::printf("rooms are open at %s\n", (std::ostringstream() << open).str().c_str());
        std::fflush(stdout);
    }

    void Run()
    {
        m_Signals.async_wait([this](Failure, int) { m_Work.stop(); });
        if (!m_Settings.certificate.empty())
            KeepCertificateNew();
        Accept();
        Tick();
        m_Work.run();
    }

private:
    void ReadCertificate(asio::ssl::context& encryption) const
    {
        encryption.set_options(asio::ssl::context::default_workarounds | asio::ssl::context::no_sslv2 |
                               asio::ssl::context::no_sslv3 | asio::ssl::context::no_tlsv1 |
                               asio::ssl::context::no_tlsv1_1);
        encryption.use_certificate_chain_file(m_Settings.certificate);
        encryption.use_private_key_file(m_Settings.key, asio::ssl::context::pem);
        if (SSL_CTX_check_private_key(encryption.native_handle()) != 1)
            throw std::runtime_error("certificate and key don't belong together");
    }

    // Whoever renews it writes new files. Lines that are open go on with the last one.
    void KeepCertificateNew()
    {
        bool isGood = true;
        try {
            asio::ssl::context next(asio::ssl::context::tls_server);
            next.set_password_callback([](auto...) { return std::string(); }); // nobody is there to type it
            ReadCertificate(next);
            m_Encryption = std::move(next);
        } catch (const std::exception& problem) {
            isGood = false;
            std::fprintf(stderr, "%s and %s can't be used, so the last certificate stays: %s\n",
                         m_Settings.certificate.c_str(), m_Settings.key.c_str(), problem.what());
        }
        const X509* certificate = SSL_CTX_get0_certificate(m_Encryption.native_handle());
        if (X509_cmp_current_time(X509_get0_notAfter(certificate)) < 0) {
            isGood = false;
            std::fprintf(stderr, "the certificate has ended: nobody gets in until %s holds a new one\n",
                         m_Settings.certificate.c_str());
        }
        m_Renewal.expires_after(isGood ? kBetweenCertificates : kWhileWithout);
        m_Renewal.async_wait([this](Failure) { KeepCertificateNew(); });
    }

    void Accept()
    {
        m_Acceptor.async_accept([this](Failure failure, tcp::socket socket) {
            if (failure) {
                m_Rest.expires_after(kRestAfterFailure);
                return m_Rest.async_wait([this](Failure) { Accept(); });
            }
            Welcome(std::move(socket));
            Accept();
        });
    }

    void Welcome(tcp::socket socket)
    {
        Failure failure;
        const asio::ip::address address = socket.remote_endpoint(failure).address(), from = HomeOf(address);
        if (failure)
            return;
        if (!address.is_loopback() && m_Lines[from] >= m_Settings.linesPerAddress)
            return TellRefusal(from);
        ++m_Lines[from];
        const auto onEnd = [this, from] {
            const auto rest = std::make_shared<asio::steady_timer>(m_Work, kRestAfterLine);
            rest->async_wait([this, from, rest](Failure) {
                if (--m_Lines[from] == 0)
                    m_Lines.erase(from);
            });
        };
        if (m_Settings.certificate.empty())
            std::make_shared<Line<tcp::socket>>(std::move(socket), *m_Core, onEnd)->Begin();
        else
            std::make_shared<Line<Encrypted>>(Encrypted(std::move(socket), m_Encryption), *m_Core, onEnd)
                ->Begin();
    }

    // A carrier, a school or a proxy may stand behind one address: only the operator can know.
    void TellRefusal(const asio::ip::address& from)
    {
        const auto now = std::chrono::steady_clock::now();
        if (now < m_NextWarning)
            return;
        m_NextWarning = now + kBetweenWarnings;
        std::fprintf(stderr, "players are refused: %s has %d lines already; --lines allows more\n",
                     from.to_string().c_str(), m_Settings.linesPerAddress);
    }

    void Tick()
    {
        m_Core->Tick();
        if (m_Core->PlayerCount() > 0)
            m_LastSeen = Now();
        if (m_Settings.idleSeconds > 0 && Now() - m_LastSeen > m_Settings.idleSeconds)
            return m_Work.stop();
        m_Timer.expires_after(kTick);
        m_Timer.async_wait([this](Failure) { Tick(); });
    }

    const RoomServerSettings& m_Settings;
    asio::io_context m_Work{1}; // outlives those who hand it work
    std::unique_ptr<RoomDirectory> m_Directory;
    std::unique_ptr<RoomServerCore> m_Core;
    asio::ssl::context m_Encryption{asio::ssl::context::tls_server};
    tcp::acceptor m_Acceptor;
    asio::steady_timer m_Timer, m_Rest{m_Work}, m_Renewal{m_Work};
    asio::signal_set m_Signals;
    std::map<asio::ip::address, int> m_Lines;
    std::chrono::steady_clock::time_point m_NextWarning;
    double m_LastSeen = Now();
};
} // namespace

bool RunRoomServer(const RoomServerSettings& settings)
{
    try {
        Server(settings).Run();
        return true;
    } catch (const std::exception& problem) {
        std::fprintf(stderr, "the room server can't open %s:%d: %s\n", settings.address.c_str(),
                     settings.port, problem.what());
        return false;
    }
}
