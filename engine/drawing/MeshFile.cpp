#include "MeshFile.h"
#include <algorithm>
#include <cstring>
#include <engine/files/FileAccess.h>
#include <fstream>

namespace Engine
{

namespace
{

struct MeshHead
{
	char magic[4] = {'B', 'O', 'D', 'Y'};
	uint32_t version = 3;
	uint32_t points = 0;
	uint32_t corners = 0; // of triangles
	uint32_t blendShapes = 0;
	uint32_t isSeenFromFront = 0;
};

template <class T> void ReadList(std::istream& from, std::vector<T>& list, size_t count)
{
	list.resize(count);
	from.read(reinterpret_cast<char*>(list.data()), std::streamsize(count * sizeof(T)));
}

template <class T> void Append(std::string& to, const std::vector<T>& list)
{
	to.append(reinterpret_cast<const char*>(list.data()), list.size() * sizeof(T));
}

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
	mesh->SetSeenFromFront(body.isSeenFromFront);
	mesh->SetPlaces(std::move(pulls), 1);
	for (const Mesh::BlendShape& shape : body.blendShapes) mesh->AddBlendShape(shape);
	return mesh;
}

const AssetLoader<Mesh> s_MeshLoader(&LoadMesh, Broken::IsNone);

}

MeshFile MeshFile::Read(const std::filesystem::path& file)
{
	std::ifstream stream(file, std::ios::binary);
	MeshHead head;
	const MeshHead expected;
	if (!stream.read(reinterpret_cast<char*>(&head), sizeof head) || std::memcmp(head.magic, expected.magic, sizeof head.magic) != 0 || head.version != expected.version)
		throw std::runtime_error(file.string() + " is no mesh file of version 3");
	const uint64_t size = sizeof head + head.points * (sizeof(Point) + uint64_t(head.blendShapes) * sizeof(glm::vec3)) + head.corners * sizeof(uint32_t);
	if (std::filesystem::file_size(file) != size) throw std::runtime_error(file.string() + " has another size than its head says");

	MeshFile body;
	body.isSeenFromFront = head.isSeenFromFront;
	ReadList(stream, body.points, head.points);
	ReadList(stream, body.triangles, head.corners);
	body.blendShapes.resize(head.blendShapes);
	for (Mesh::BlendShape& shape : body.blendShapes) ReadList(stream, shape, head.points);
	if (!stream || std::any_of(body.triangles.begin(), body.triangles.end(), [&](uint32_t corner) { return corner >= head.points; }))
		throw std::runtime_error(file.string() + " is damaged");
	return body;
}

void MeshFile::Write(const std::filesystem::path& file) const
{
	const MeshHead head{.points = uint32_t(points.size()), .corners = uint32_t(triangles.size()), .blendShapes = uint32_t(blendShapes.size()), .isSeenFromFront = isSeenFromFront};
	std::string bytes(reinterpret_cast<const char*>(&head), sizeof head);
	Append(bytes, points);
	Append(bytes, triangles);
	for (const Mesh::BlendShape& shape : blendShapes) Append(bytes, shape);
	WriteContentFile(file, bytes);
}

}
