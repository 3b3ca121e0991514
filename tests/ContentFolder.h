#pragma once
#include <cstdlib>
#include <string_view>

// Content is tried folder by folder, each a test of its own (tests/CMakeLists.txt); without a choice all of it. The scene
// "gallery-toy" and the score "gallery" belong to the folder "gallery".
inline bool IsChosenContent(std::string_view path)
{
	const char* folder = std::getenv("CONTENT");
	return !folder || path.substr(0, path.find_first_of("/-.")) == folder;
}
