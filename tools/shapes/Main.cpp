// Makes bodies from their descriptions: shapes FOLDER OUTPUT. Each shape NAME in FOLDER/FILE.xml becomes OUTPUT/FILE/NAME.mesh.
#include "Shapes.h"
#include <iostream>

int main(int count, char** words)
{
	if (count != 3) return std::cerr << "usage: shapes FOLDER OUTPUT\n", 2;
	int mistakes = 0;
	for (const auto& entry : std::filesystem::directory_iterator(words[1]))
	{
		if (entry.path().extension() != ".xml") continue;
		try
		{
			const XmlDocument document = XmlDocument::FromFile(entry.path());
			const Shapes shapes(document.Root());
			const std::filesystem::path output = words[2] / entry.path().stem();
			for (const std::string& name : shapes.Names()) shapes.Make(name).Write(output / (name + ".mesh"));
		}
		catch (const std::exception& error)
		{
			std::cerr << error.what() << "\n";
			++mistakes;
		}
	}
	return mistakes > 0;
}
