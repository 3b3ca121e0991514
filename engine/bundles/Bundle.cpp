/*
 * Packs files into a single bundle and makes the files of a bundle available as assets. Opening
 * goes through Visit, which checks and walks the format, then Unpack, which writes the files to a
 * folder of their own, and Add, which makes that folder one more root for assets. OpenOnce comes
 * before Add and returns a bundle that is open already. The list s_Open owns the bundles, so the
 * pointers handed out hold until Unload.
 */
#include "Bundle.h"
#include <algorithm>
#include <atomic>
#include <csignal>
#include <engine/core/FrameLoop.h>
#include <engine/core/Log.h>
#include <engine/core/PerRun.h>
#include <engine/files/FileAccess.h>
#include <engine/files/Unicode.h>
#include <fstream>
#include <future>
#include <unistd.h>

namespace Engine
{

namespace
{

// The mark, the number of files, then each with the length of its path, its path, its size and its bytes.
constexpr std::string_view Mark = "bundle 1";
constexpr uint32_t LongestPath = 500;
constexpr int FramesToOpen = 4; // however long it really takes: the same script has to give the same run

PerRun<std::vector<std::unique_ptr<Bundle>>> s_Open;

// Lowest byte first on every machine: 2C 01 00 00 is 300. When the stream ends too early the
// missing bytes count as 0, so callers have to check the stream afterwards.
template <class Number> Number ReadNumber(std::istream& from)
{
	uint8_t bytes[sizeof(Number)]{};
	from.read(reinterpret_cast<char*>(bytes), sizeof bytes);
	Number number = 0;
	for (size_t i = sizeof bytes; i-- > 0;) number = Number(number << 8 | bytes[i]);
	return number;
}

template <class Number> void WriteNumber(std::string& to, Number number)
{
	for (size_t i = 0; i < sizeof number; ++i) to += char(number >> 8 * i & 0xFF);
}

// Reserves the whole length before it reads, so Visit compares lengths with their limits first.
std::string ReadText(std::istream& from, uint64_t length)
{
	std::string text(length, 0);
	from.read(text.data(), std::streamsize(length));
	return text;
}

std::filesystem::path UnpackedFolder() { return AppFolders::Get().cache / "bundles"; }

// What runs have left there that were ended in the middle.
const LoadHook s_LeftoverHook(LoadPoint::AfterCodeLoad, []
{
	std::error_code ignored;
	for (const auto& folder : std::filesystem::directory_iterator(UnpackedFolder(), ignored))
	{
		const pid_t run = std::atoi(folder.path().filename().c_str());
		// The folder's name starts with a process number, and atoi stops at the dash after it.
		// Signal 0 only asks whether the process exists, and one that may not be signalled still
		// counts as running. A folder with this process's own number is taken for an earlier
		// run's.
		if (run == getpid() || (kill(run, 0) != 0 && errno == ESRCH)) std::filesystem::remove_all(folder, ignored);
	}
});

std::string WithoutExtension(const std::string& path) { return std::filesystem::path(path).replace_extension().string(); }

// As a file's asset may be asked for: "data/Red" is "Red", "voice/fr/hello" is "Audio/VO/fr/hello".
std::vector<std::string> NamesOf(const std::string& file)
{
	constexpr std::pair<std::string_view, std::string_view> Folders[]{{"sounds/", "Audio/SFX/"}, {"sounds/", "Audio/Music/"}, {"voice/", "Audio/VO/"}, {"templates/", "Prefabs/"}};
	const std::string path = WithoutExtension(file);
	// "sounds/hit.ogg" gives "sounds/hit", "hit", "Audio/SFX/hit" and "Audio/Music/hit".
	std::vector<std::string> names{path};
	if (const size_t folder = path.find('/'); folder != path.npos) names.push_back(path.substr(folder + 1));
	for (const auto& [folder, name] : Folders)
		if (path.starts_with(folder)) names.push_back(std::string(name) + path.substr(folder.size()));
	return names;
}

}

// Its files in a folder of their own, which goes with it.
struct Bundle::Unpacked
{
	std::string name;
	std::filesystem::path folder;
	std::vector<std::string> files;

	explicit Unpacked(std::string name) : name(std::move(name))
	{
		// Atomic because OpenLater unpacks on threads of their own, several at once perhaps.
		static std::atomic<int> s_Count = 0;
		folder = UnpackedFolder() / fmt::format("{}-{}", getpid(), ++s_Count);
	}
	// The other one must lose its folder, or its destructor would delete the files that now belong
	// to this one.
	Unpacked(Unpacked&& other) noexcept : name(std::move(other.name)), folder(std::exchange(other.folder, {})), files(std::move(other.files)) {}
	~Unpacked() { Remove(folder); }

	static void Remove(const std::filesystem::path& folder)
	{
		std::error_code whatever;
		if (!folder.empty()) std::filesystem::remove_all(folder, whatever);
	}
};

// Calls take(path, size, from) for each file, which reads it or goes past it.
template <class Take> void Visit(const std::filesystem::path& file, uint64_t offset, Take take)
{
	const auto fail = [&](const std::string& why) { throw FileError("the bundle " + file.filename().string() + " can't be opened: " + why); };
	std::ifstream from(file, std::ios::binary);
	std::error_code missing;
	const uint64_t size = std::filesystem::file_size(file, missing);
	if (!from || missing) fail("there is no such file");
	// A bundle may begin in the middle of a larger file, so sizes are compared with where the
	// stream really stands.
	from.seekg(std::streamoff(offset));
	if (offset > size || ReadText(from, Mark.size()) != Mark) fail("it is no bundle");
	for (uint32_t left = ReadNumber<uint32_t>(from); left > 0; --left)
	{
		const uint32_t length = ReadNumber<uint32_t>(from);
		if (!from || length > LongestPath) fail("it is damaged");
		const std::string path = ReadText(from, length);
		const uint64_t bytes = ReadNumber<uint64_t>(from);
		// With this bound checked first, the sum below can't overflow.
		if (!from || bytes > size) fail("it is damaged");
		if (!PathBelow("any", path)) fail("it has a file outside of it, " + path);
		if (uint64_t(from.tellg()) + bytes > size) fail("its end is missing");
		// The next header is read from where take leaves the stream, so it must move on by exactly
		// this many bytes.
		take(path, bytes, from);
	}
}

// When Visit throws halfway, the destructor of unpacked removes what was written until then.
Bundle::Unpacked Bundle::Unpack(const std::filesystem::path& file, uint64_t offset)
{
	Unpacked unpacked(file.filename().string());
	Visit(file, offset, [&](const std::string& path, uint64_t size, std::istream& from)
	{
		WriteContentFile(*PathBelow(unpacked.folder, path), ReadText(from, size));
		unpacked.files.push_back(path);
	});
	return unpacked;
}

std::vector<std::pair<std::string, std::string>> Bundle::List(const std::filesystem::path& file, uint64_t offset)
{
	std::vector<std::pair<std::string, std::string>> names;
	Visit(file, offset, [&](const std::string& path, uint64_t size, std::istream& from)
	{
		from.seekg(std::streamoff(size), std::ios::cur);
		for (std::string& name : NamesOf(path)) names.emplace_back(std::move(name), WithoutExtension(path));
	});
	return names;
}

Bundle* Bundle::Add(Unpacked unpacked)
{
	// All files are checked before anything changes, so a clash leaves the roots and the open
	// bundles as they were. Other open bundles count too, since their folders are among the roots.
	for (const std::string& path : unpacked.files)
		if (!AssetFiles::Find(WithoutExtension(path), {std::filesystem::path(path).extension().string()}).empty())
			throw FileError("the bundle " + unpacked.name + " can't be opened: there is a " + path + " already");
	auto& made = s_Open->emplace_back(std::make_unique<Bundle>());
	made->m_Name = unpacked.name;
	// From here on the bundle has to delete the folder. Unpacked would otherwise do so at the end
	// of this method.
	made->m_Folder = std::exchange(unpacked.folder, {});
	made->m_Files = std::move(unpacked.files);
	auto roots = AssetFiles::Roots();
	roots.push_back(made->m_Folder);
	AssetFiles::SetRoots(std::move(roots));
	return made.get();
}

// A bundle is known by its file and offset. When it is open already unpack isn't called, and what
// OpenLater may have unpacked in the meantime is deleted along with its future.
Bundle* Bundle::OpenOnce(const std::filesystem::path& file, uint64_t offset, const std::function<Unpacked()>& unpack)
{
	for (const auto& each : *s_Open) if (each->m_File == file && each->m_Offset == offset) return each.get();
	Bundle* opened = Add(unpack());
	opened->m_File = file;
	opened->m_Offset = offset;
	return opened;
}

Bundle* Bundle::Open(const std::filesystem::path& file, uint64_t offset)
{
	try
	{
		return OpenOnce(file, offset, [&] { return Unpack(file, offset); });
	}
	catch (const std::exception& error)
	{
		Log::Error(error.what(), "Bundle");
		return nullptr;
	}
}

Loading<Bundle> Bundle::OpenLater(const std::filesystem::path& file, uint64_t offset)
{
	const auto unpacking = std::make_shared<std::future<Unpacked>>(std::async(std::launch::async, &Unpack, file, offset));
	// Here get waits if the thread needs longer than the frames given, and throws again what went
	// wrong there.
	return Loading<Bundle>([file, offset, unpacking] { return OpenOnce(file, offset, [&] { return unpacking->get(); }); }, FramesToOpen);
}

Bundle* Bundle::FindOpen(std::string_view name)
{
	for (const auto& each : *s_Open) if (IsSameInAnyCase(each->m_Name, name)) return each.get();
	return nullptr;
}

std::filesystem::path Bundle::Find(std::string_view path)
{
	const AppFolders& app = AppFolders::Get();
	// The persistent folder comes first, so a file there takes the place of a shipped one.
	for (const auto& folder : {app.persistent, app.shipped})
		if (const auto file = PathBelow(folder, path); file && std::filesystem::is_regular_file(*file)) return *file;
	return {};
}

std::vector<std::string> Bundle::PathsOf(std::string_view name) const
{
	std::vector<std::string> paths;
	for (const std::string& file : m_Files)
	{
		const std::string path = WithoutExtension(file);
		// The name may be the whole path or just its last part: both "sounds/hit" and "hit" find
		// "sounds/hit.ogg".
		if (path != name && path.substr(path.rfind('/') + 1) != name) continue;
		const auto names = NamesOf(file);
		paths.insert(paths.end(), names.begin(), names.end());
	}
	return paths;
}

void Bundle::Unload()
{
	for (const std::string& file : m_Files)
		for (const std::string& name : NamesOf(file)) Resources::Unload(name);
	// The folder must leave the roots before the last line, which destroys the bundle and deletes
	// the folder. No member may be used after that.
	auto roots = AssetFiles::Roots();
	std::erase(roots, m_Folder);
	AssetFiles::SetRoots(std::move(roots));
	std::erase_if(*s_Open, [this](const auto& each) { return each.get() == this; }); // and this with it
}

Bundle::~Bundle() { Unpacked::Remove(m_Folder); }

// The paths are relative to folder and are stored as given, so they are also where Unpack puts the
// files. Visit refuses paths longer than LongestPath or leading outside.
void Bundle::Write(const std::filesystem::path& bundle, const std::filesystem::path& folder, const std::vector<std::string>& files)
{
	std::string all(Mark);
	WriteNumber(all, uint32_t(files.size()));
	for (const std::string& path : files)
	{
		const std::string content = ReadFile(folder / path);
		WriteNumber(all, uint32_t(path.size()));
		all += path;
		WriteNumber(all, uint64_t(content.size()));
		all += content;
	}
	WriteContentFile(bundle, all);
}

}
