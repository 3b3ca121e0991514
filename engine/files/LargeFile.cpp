/*
 * Hashes a file in blocks, and moves a finished file to its place by syncing its contents,
 * renaming it and then syncing the folder, in that order.
 */
#include "LargeFile.h"
#include "FileAccess.h"
#include <fcntl.h>
#include <fstream>
#include <memory>
#include <openssl/evp.h>
#include <unistd.h>

namespace Engine
{

std::string HashOfFile(const std::filesystem::path& file, HashKind kind)
{
	const std::unique_ptr<EVP_MD_CTX, void (*)(EVP_MD_CTX*)> sum(EVP_MD_CTX_new(), &EVP_MD_CTX_free);
	std::ifstream from(file, std::ios::binary);
	if (!from || !EVP_DigestInit_ex(sum.get(), HashFunction(kind), nullptr)) throw FileError("can't read " + file.string());
	// The last read usually comes up short and sets the stream's fail state although bytes
	// arrived, so the loop also goes by gcount().
	std::string block(1 << 18, 0);
	while (from.read(block.data(), std::streamsize(block.size())) || from.gcount() > 0) EVP_DigestUpdate(sum.get(), block.data(), size_t(from.gcount()));
	if (from.bad()) throw FileError("can't read " + file.string());
	std::string hash(EVP_MAX_MD_SIZE, 0);
	unsigned size = 0;
	EVP_DigestFinal_ex(sum.get(), reinterpret_cast<unsigned char*>(hash.data()), &size);
	return ToHex(hash.substr(0, size));
}

void MoveIntoPlace(const std::filesystem::path& from, const std::filesystem::path& to)
{
	const int file = open(from.c_str(), O_RDONLY | O_CLOEXEC);
	const bool isOnDisk = file >= 0 && fsync(file) == 0;
	if (file >= 0) close(file);
	std::error_code error;
	std::filesystem::create_directories(to.parent_path(), error);
	// Only contents that fsync has confirmed may take over the name. The rename overwrites any
	// error from making the folders, so such an error counts only if the move fails too.
	if (isOnDisk) std::filesystem::rename(from, to, error);
	if (!isOnDisk || error) throw FileError("can't move " + from.string() + " to " + to.string());
	KeepName(to);
}

void KeepName(const std::filesystem::path& file)
{
	const int folder = open(file.has_parent_path() ? file.parent_path().c_str() : ".", O_RDONLY | O_DIRECTORY | O_CLOEXEC);
	if (folder < 0) return;
	fsync(folder);
	close(folder);
}

}
