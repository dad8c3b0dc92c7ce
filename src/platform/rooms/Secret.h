// By a secret somebody is known again, whichever line he comes on. All may read its fingerprint; nobody finds the secret by it.
#pragma once

#include <string>

std::string NewSecret(); // also a name that nobody else has
std::string FingerprintOf(const std::string& secret);
