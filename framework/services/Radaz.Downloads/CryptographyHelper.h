#pragma once
#include <engine/files/LargeFile.h>

namespace Radaz::Downloads
{

// What is compared with the server's lists. Empty for a file that can't be read.
class CryptographyHelper
{
public:
	static std::string Md5(const std::filesystem::path& filename) { return Hash(filename, HashKind::Md5); }
	static std::string Sha1(const std::filesystem::path& filename) { return Hash(filename, HashKind::Sha1); }
	static std::string Sha256(const std::filesystem::path& filename) { return Hash(filename, HashKind::Sha256); }
	static std::string Sha512(const std::filesystem::path& filename) { return Hash(filename, HashKind::Sha512); }

private:
	static std::string Hash(const std::filesystem::path& filename, HashKind kind)
	{
		try { return HashOfFile(filename, kind); }
		catch (const std::exception&) { return {}; }
	}
};

}
