// Makes bodies from their descriptions: shapes FOLDER OUTPUT. Each shape NAME in FOLDER/FILE.xml becomes OUTPUT/FILE/NAME.mesh.
#include "../UpToDate.h"
#include "Shapes.h"
#include <iostream>

int main(int count, char** words)
{
	if (count != 3) return std::cerr << "usage: shapes FOLDER OUTPUT\n", 2;
	const std::filesystem::path output = words[2];
	std::set<std::filesystem::path> made;
	int mistakes = 0;
	for (const auto& entry : std::filesystem::directory_iterator(words[1]))
	{
		if (entry.path().extension() != ".xml") continue;
		try
		{
			const XmlDocument document = XmlDocument::FromFile(entry.path());
			const Shapes shapes(document.Root());
			for (const std::string& name : shapes.Names())
			{
				const auto file = output / entry.path().stem() / (name + ".mesh");
				shapes.Make(name).Write(file);
				made.insert(file);
			}
		}
		catch (const std::exception& error)
		{
			std::cerr << error.what() << "\n";
			++mistakes;
		}
	}
	if (!mistakes) RemoveAllBut(made, output);
	return mistakes > 0;
}
