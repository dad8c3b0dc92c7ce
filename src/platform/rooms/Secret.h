// By a secret somebody is known again, whichever line he comes on. All may read its fingerprint; nobody finds the secret by it.
#pragma once

#include <string>

std::string RandomName(); // nobody else has it, and nobody guesses it: also a secret
std::string FingerprintOf(const std::string& secret);
