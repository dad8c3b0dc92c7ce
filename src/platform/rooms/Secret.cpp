#include "platform/rooms/Secret.h"

#include <openssl/sha.h>

#include <random>

namespace {
constexpr const char* kDigits = "0123456789abcdef";
} // namespace

std::string RandomName()
{
    std::random_device source;
    std::string name;
    for (int i = 0; i < 32; ++i)
        name += kDigits[source() % 16];
    return name;
}

std::string FingerprintOf(const std::string& secret)
{
    unsigned char hash[SHA256_DIGEST_LENGTH];
    SHA256(reinterpret_cast<const unsigned char*>(secret.data()), secret.size(), hash);
    std::string fingerprint;
    for (const unsigned char byte : hash)
        for (const int digit : {byte / 16, byte % 16})
            fingerprint += kDigits[digit];
    return fingerprint;
}
