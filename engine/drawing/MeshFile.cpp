#include "MeshFile.h"
#include <algorithm>
#include <cstring>
#include <engine/files/FileAccess.h>
#include <fstream>

namespace Engine
{

namespace
{

struct Head
{
	char magic[4] = {'B', 'O', 'D', 'Y'};
	uint32_t version = 1;
	uint32_t points = 0;
	uint32_t corners = 0; // of triangles
};

template <class T> size_t SizeOf(const std::vector<T>& list) { return list.size() * sizeof(T); }

std::unique_ptr<Mesh> LoadMesh(std::string_view path)
{
	const auto file = AssetFiles::Find(path, {".mesh"});
	if (file.empty()) return nullptr;
	const MeshFile body = MeshFile::Read(file);
	auto mesh = std::make_unique<Mesh>();
	const Mesh::Lists lists = mesh->Rewrite();
	std::vector<glm::vec4> pulls;
	for (const MeshFile::Point& point : body.points)
	{
		lists.points.push_back(point.place);
		lists.colors.push_back(point.color);
		pulls.emplace_back(point.pull, 0);
	}
	lists.triangles = body.triangles;
	mesh->SetPlaces(std::move(pulls), 1);
	return mesh;
}

const AssetLoader<Mesh> s_Loader(&LoadMesh, Broken::IsNone);

}

MeshFile MeshFile::Read(const std::filesystem::path& file)
{
	std::ifstream stream(file, std::ios::binary);
	Head head;
	const Head expected;
	if (!stream.read(reinterpret_cast<char*>(&head), sizeof head) || std::memcmp(head.magic, expected.magic, sizeof head.magic) != 0 || head.version != expected.version)
		throw std::runtime_error(file.string() + " is no mesh file of version 1");
	if (std::filesystem::file_size(file) != sizeof head + head.points * sizeof(Point) + head.corners * sizeof(uint32_t))
		throw std::runtime_error(file.string() + " has another size than its head says");

	MeshFile body;
	body.points.resize(head.points);
	body.triangles.resize(head.corners);
	stream.read(reinterpret_cast<char*>(body.points.data()), std::streamsize(SizeOf(body.points)));
	stream.read(reinterpret_cast<char*>(body.triangles.data()), std::streamsize(SizeOf(body.triangles)));
	if (!stream || std::any_of(body.triangles.begin(), body.triangles.end(), [&](uint32_t corner) { return corner >= head.points; }))
		throw std::runtime_error(file.string() + " is damaged");
	return body;
}

void MeshFile::Write(const std::filesystem::path& file) const
{
	const Head head{.points = uint32_t(points.size()), .corners = uint32_t(triangles.size())};
	std::string bytes(reinterpret_cast<const char*>(&head), sizeof head);
	bytes.append(reinterpret_cast<const char*>(points.data()), SizeOf(points));
	bytes.append(reinterpret_cast<const char*>(triangles.data()), SizeOf(triangles));
	WriteContentFile(file, bytes);
}

}
