/*
 * Reads and writes whole files and decides in which folders the app keeps its own. Writing goes to
 * a temporary file in the same folder, which then takes the final name by a rename; leftovers of
 * that are recognized by their name. Failures of the system become FileError with the path and the
 * reason, except where a missing file is an ordinary answer. The app's folders are found once, at
 * the first request, and kept behind a lock.
 */
#include "FileAccess.h"
#include "LargeFile.h"
#include "Unicode.h"
#include <cerrno>
#include <cstring>
#include <fcntl.h>
#include <mutex>
#include <pwd.h>
#include <sys/file.h>
#include <sys/stat.h>
#include <unistd.h>
#include <vector>

namespace Engine
{

namespace
{

constexpr std::string_view Unfinished = ".unfinished-";

// The default reason is read from errno at the call, before building the message can change it.
[[noreturn]] void Fail(const char* what, const std::filesystem::path& file, int reason = errno)
{
	throw FileError(std::string(what) + " " + file.string() + ": " + std::strerror(reason));
}

// An open file that is closed in any case.
class Handle
{
public:
	explicit Handle(int number) : m_Number(number) {}
	~Handle() { if (m_Number >= 0) close(m_Number); }
	Handle(const Handle&) = delete;
	Handle& operator=(const Handle&) = delete;
	operator int() const { return m_Number; }

private:
	const int m_Number;
};

std::string ReadAll(const Handle& handle, const std::filesystem::path& file)
{
	struct stat facts{};
	std::string bytes;
	// The size is only a hint that saves moving the bytes while the string grows.
	if (fstat(handle, &facts) == 0 && facts.st_size > 0) bytes.reserve(size_t(facts.st_size) + 1);
	char block[65536];
	while (true) // its size may change meanwhile: what counts is what is read
	{
		const ssize_t count = read(handle, block, sizeof block);
		if (count == 0) return bytes;
		// EINTR means that a signal came before anything was read; the loop simply tries again.
		if (count > 0) bytes.append(block, size_t(count));
		else if (errno != EINTR) Fail("can't read", file);
	}
}

void WriteAll(const Handle& handle, std::string_view bytes, const std::filesystem::path& file)
{
	while (!bytes.empty())
	{
		// The system may take fewer bytes than it is offered; the rest goes in the next round.
		const ssize_t count = write(handle, bytes.data(), bytes.size());
		if (count >= 0) bytes.remove_prefix(size_t(count));
		else if (errno != EINTR) Fail("can't write", file);
	}
}

// Never one that others can write into: they could decide what the app reads.
std::filesystem::path HomeFolder()
{
	if (const char* home = std::getenv("HOME"); home && *home) return home;
	if (const passwd* user = getpwuid(getuid()); user && user->pw_dir && *user->pw_dir == '/') return user->pw_dir;
	// The last resort is a new folder that mkdtemp opens to its owner only. Its name differs from
	// call to call, so nothing is found there again later.
	std::string own = std::filesystem::temp_directory_path() / "trovapark-XXXXXX";
	return mkdtemp(own.data()) ? own : throw FileError("there is no folder for saved games: HOME is not set");
}

std::filesystem::path FolderFrom(const char* variable, const char* belowHome)
{
	// A relative path counts as not set, as the XDG rules demand.
	const char* set = std::getenv(variable);
	if (set && *set == '/') return std::filesystem::path(set) / "trovapark";
	return HomeFolder() / belowHome / "trovapark";
}

// Guards the pointer below. A reference from Get lasts until the next Set, which destroys what it
// refers to.
std::mutex s_FoldersLock;
std::unique_ptr<const AppFolders> s_Folders;

}

std::optional<std::string> ReadFileIfThere(const std::filesystem::path& file)
{
	const Handle handle(open(file.c_str(), O_RDONLY | O_CLOEXEC));
	// ENOTDIR, where a part of the path is a file and not a folder, also means that there is no
	// such file.
	if (handle < 0 && (errno == ENOENT || errno == ENOTDIR)) return {};
	if (handle < 0) Fail("can't read", file);
	return ReadAll(handle, file);
}

std::string ReadFile(const std::filesystem::path& file)
{
	auto bytes = ReadFileIfThere(file);
	if (!bytes) Fail("can't read", file, ENOENT);
	return std::move(*bytes);
}

std::string ReadTextFile(const std::filesystem::path& file) { return DecodedText(ReadFile(file)); }

void WriteFile(const std::filesystem::path& file, std::string_view bytes, Survive survive)
{
	std::error_code noFolder;
	if (file.has_parent_path()) std::filesystem::create_directories(file.parent_path(), noFolder);
	// It lies beside the target because a rename replaces a file in one step only within one file
	// system.
	std::string next = file.string() + std::string(Unfinished) + "XXXXXX";
	{
		const Handle handle(mkostemp(next.data(), O_CLOEXEC));
		// If the folder couldn't be made, that reason says more than the "no such file" that
		// follows from it.
		if (handle < 0) Fail("can't write", file, noFolder ? noFolder.value() : errno);
		try
		{
			WriteAll(handle, bytes, file);
			// The content must be on the disk before the rename. Otherwise the new name could
			// outlast a crash while its bytes don't.
			if (survive == Survive::MachineFailure && fsync(handle) != 0) Fail("can't write", file);
			if (rename(next.c_str(), file.c_str()) != 0) Fail("can't write", file);
		}
		catch (...)
		{
			unlink(next.c_str());
			throw;
		}
	}
	if (survive == Survive::MachineFailure) KeepName(file);
}

void WriteContentFile(const std::filesystem::path& file, std::string_view bytes)
{
	using std::filesystem::perms;
	// The temporary file is made with mode 0600 and keeps it through the rename; adding the two
	// bits gives 0644.
	WriteFile(file, bytes);
	std::filesystem::permissions(file, perms::group_read | perms::others_read, std::filesystem::perm_options::add);
}

void RemoveUnfinished(const std::filesystem::path& file)
{
	// This also matches a file that is being written at the moment, so no WriteFile for the same
	// target may be under way.
	const std::string beginning = file.filename().string() + std::string(Unfinished);
	std::vector<std::filesystem::path> left;
	std::error_code missing;
	for (const auto& entry : std::filesystem::directory_iterator(file.parent_path(), missing))
		if (entry.path().filename().string().starts_with(beginning)) left.push_back(entry.path());
	// Removed only after the listing is finished, so that the folder doesn't change while it is
	// walked through.
	for (const auto& each : left) std::filesystem::remove(each, missing);
}

bool SetAside(const std::filesystem::path& file)
{
	std::error_code error;
	// An earlier ".broken" file is replaced.
	std::filesystem::rename(file, file.string() + ".broken", error);
	return !error;
}

FolderLock::FolderLock(const std::filesystem::path& folder)
{
	std::error_code ignored;
	std::filesystem::create_directories(folder, ignored);
	m_File = open((folder / "lock").c_str(), O_RDWR | O_CREAT | O_CLOEXEC, 0600);
	// The lock belongs to the open file and ends when that is closed, even by a crash. Only
	// EWOULDBLOCK means another holder; other failures count as free.
	m_IsTaken = m_File >= 0 && flock(m_File, LOCK_EX | LOCK_NB) != 0 && errno == EWOULDBLOCK;
}

FolderLock::~FolderLock() { if (m_File >= 0) close(m_File); }

std::optional<std::filesystem::path> PathBelow(const std::filesystem::path& folder, std::string_view path)
{
	if (path.empty() || path.find('\0') != path.npos) return {};
	// Works on the text alone, without following links: "a/../b" becomes "b" and is fine,
	// "a/../../b" becomes "../b" and is refused.
	const std::filesystem::path below = std::filesystem::path(path).lexically_normal();
	if (below.is_absolute() || below == "." || *below.begin() == "..") return {};
	return folder / below;
}

const AppFolders& AppFolders::Get()
{
	const std::lock_guard lock(s_FoldersLock);
	if (!s_Folders)
	{
		const auto program = std::filesystem::read_symlink("/proc/self/exe").parent_path();
		s_Folders.reset(new AppFolders{program / "data", FolderFrom("XDG_DATA_HOME", ".local/share"), FolderFrom("XDG_CACHE_HOME", ".cache")});
	}
	return *s_Folders;
}

void AppFolders::Set(AppFolders folders)
{
	const std::lock_guard lock(s_FoldersLock);
	s_Folders = std::make_unique<AppFolders>(std::move(folders));
}

}
