// A page of the web, on this machine.
#pragma once

#include <arpa/inet.h>
#include <string>
#include <sys/socket.h>
#include <thread>
#include <unistd.h>

// Answers one visitor with a fixed text, or with silence.
class Page
{
public:
    explicit Page(std::string answer) : m_Answer(std::move(answer)), m_Socket(socket(AF_INET, SOCK_STREAM, 0))
    {
        sockaddr_in address{};
        address.sin_family = AF_INET;
        address.sin_addr.s_addr = htonl(INADDR_LOOPBACK);
        socklen_t size = sizeof address;
        bind(m_Socket, reinterpret_cast<sockaddr*>(&address), size);
        getsockname(m_Socket, reinterpret_cast<sockaddr*>(&address), &size);
        m_Address = "http://127.0.0.1:" + std::to_string(ntohs(address.sin_port)) + "/";
        listen(m_Socket, 1);
        m_Thread = std::thread([this] { Serve(); });
    }
    ~Page()
    {
        shutdown(m_Socket, SHUT_RDWR);
        m_Thread.join();
        close(m_Socket);
    }
    const std::string& Address() const { return m_Address; }

private:
    void Serve()
    {
        const int visitor = accept(m_Socket, nullptr, nullptr);
        if (visitor < 0)
            return;
        char request[4096];
        (void)!read(visitor, request, sizeof request);
        (void)!write(visitor, m_Answer.data(), m_Answer.size());
        (void)!read(visitor, request, sizeof request); // until the visitor has enough
        close(visitor);
    }
    std::string m_Answer, m_Address;
    int m_Socket;
    std::thread m_Thread;
};
