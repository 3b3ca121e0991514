// Makes bodies from their descriptions: shapes FOLDER OUTPUT. Each shape NAME in FOLDER/FILE.xml becomes OUTPUT/FILE/NAME.mesh.
#include "../SharedCache.h"
#include "../UpToDate.h"
#include "../Workers.h"
#include "Shapes.h"
#include <iostream>

// Compares a hash of the folder with the one kept from the last good run and stops if they agree.
// Otherwise it goes through the descriptions and takes each mesh from the cache or makes it. A
// mistake doesn't stop the other files, but then nothing old is removed and no new hash is
// written, so the next run tries again.
int main(int count, char** words)
{
	if (count != 3) return std::cerr << "usage: shapes FOLDER OUTPUT\n", 2;
	const std::filesystem::path output = words[2], madeFrom = output / "made-from";
	const std::string source = std::to_string(HashOfFiles(words[1], Hash(TOOL_VERSION)));
	if (Engine::ReadFileIfThere(madeFrom) == source) return 0;
	SharedCache cache;
	std::set<std::filesystem::path> made;
	int mistakes = 0;
	for (const auto& entry : std::filesystem::directory_iterator(words[1]))
	{
		if (entry.path().extension() != ".xml") continue;
		try
		{
			const XmlDocument document = XmlDocument::FromFile(entry.path());
			const uint64_t described = Hash(Engine::ReadFile(entry.path()), Hash(TOOL_VERSION));
			const auto fileOf = [&](const std::string& name) { return output / entry.path().stem() / (name + ".mesh"); };
			std::vector<std::string> names = Shapes(document.Root()).Names(), errors;
			OnAllCores<std::string>(names, errors, [&](const std::string& name)
			{
				const uint64_t key = Hash(name, described);
				if (cache.Fetch(key, fileOf(name))) return;
				// Make is const but still changes m_Open and m_Radii, so each job builds a Shapes
				// of its own instead of sharing one between threads.
				Shapes(document.Root()).Make(name).Write(fileOf(name));
				cache.Keep(key, fileOf(name));
			});
			for (const std::string& name : names) made.insert(fileOf(name));
			for (const std::string& error : errors) std::cerr << error << "\n";
			mistakes += int(errors.size());
		}
		catch (const std::exception& error)
		{
			std::cerr << error.what() << "\n";
			++mistakes;
		}
	}
	if (mistakes) return 1;
	RemoveAllBut(made, output);
	Engine::WriteContentFile(madeFrom, source);
}
