#pragma once
#include "Namespace.h"
#include <string>
#include <string_view>

struct evp_md_st;

// Check sums. They answer bytes; ToHex makes them readable.
namespace Engine
{

std::string Sha256(std::string_view bytes);
std::string Sha1(std::string_view bytes); // only where a stored format or a server asks for it
std::string Md5(std::string_view bytes);  // the same

enum class HashKind { Md5, Sha1, Sha256, Sha512 };
const evp_md_st* HashFunction(HashKind kind); // for OpenSSL

std::string ToHex(std::string_view bytes); // lower case

}
