#pragma once
#include "Loading.h"
#include <engine/core/Resources.h>
#include <filesystem>

namespace Engine
{

// Assets that came later than the app, in one file: downloaded, or a part of a larger file. While it is open they are found
// by their paths like all others, and by their names through the bundle.
//
//     Bundle* french = Bundle::Open(folder / "voiceovers.fr");       none if it can't be read; the log says why
//     french->Load<AudioClip>("hello");
//     french->Unload();                                              and all that was loaded from it
//
// Whoever opens one that is open already gets that one; it goes with the first who unloads it.
// It can't bring anything in the place of what is there already.
class Bundle : public Object
{
public:
	static Bundle* Open(const std::filesystem::path& file, uint64_t offset = 0);
	static Loading<Bundle> OpenLater(const std::filesystem::path& file, uint64_t offset = 0); // read while the app plays on
	// Its files by all the names that they may be asked for, without opening it. Throws FileError when it is none, or not whole.
	static std::vector<std::pair<std::string, std::string>> List(const std::filesystem::path& file, uint64_t offset = 0);
	static Bundle* FindOpen(std::string_view name); // in any case

	// Where "Bundles/Android/voiceovers.fr" lies: among what was downloaded, else with the app. Empty when there is none.
	static std::filesystem::path Find(std::string_view path);

	const std::string& Name() const { return m_Name; } // its file's
	const std::vector<std::string>& Files() const { return m_Files; }

	// By its path, or by the last part of it.
	template <class T> T* Load(std::string_view name) const
	{
		for (const std::string& path : PathsOf(name)) if (T* found = Resources::Load<T>(path)) return found;
		return nullptr;
	}

	void Unload();
	~Bundle() override;

	// Packs files, whose paths count from the folder.
	static void Write(const std::filesystem::path& bundle, const std::filesystem::path& folder, const std::vector<std::string>& files);

private:
	struct Unpacked;
	static Unpacked Unpack(const std::filesystem::path& file, uint64_t offset);
	static Bundle* OpenOnce(const std::filesystem::path& file, uint64_t offset, const std::function<Unpacked()>& unpack);
	static Bundle* Add(Unpacked unpacked);
	std::vector<std::string> PathsOf(std::string_view name) const; // as assets are asked for

	std::filesystem::path m_File;
	uint64_t m_Offset = 0; // in it
	std::string m_Name;
	std::filesystem::path m_Folder; // where its files lie while it is open
	std::vector<std::string> m_Files;
};

}
