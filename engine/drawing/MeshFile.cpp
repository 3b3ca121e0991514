/*
 * Turns mesh files into bodies in memory and back, and builds meshes from them. Reading takes the
 * whole file as bytes; a Rest walks through them, and ReadBody takes head, points, corners, blend
 * shapes and leaner bodies in the order in which AppendBody writes them. The two must change
 * together, and the version with them. The loader finds a .mesh file, has it read and passes the
 * body to MeshOf.
 */
#include "MeshFile.h"
#include <algorithm>
#include <cstring>
#include <engine/files/FileAccess.h>

namespace Engine
{

namespace
{

// Copied to and from files as raw bytes, so the order and width of its fields are the format:
// seven of four bytes, 28 in all.
struct MeshHead
{
	char magic[4] = {'B', 'O', 'D', 'Y'};
	uint32_t version = 4;
	uint32_t points = 0;
	uint32_t corners = 0; // of triangles
	uint32_t blendShapes = 0;
	uint32_t isSeenFromFront = 0;
	uint32_t leaner = 0;   // that follow, each behind its difference
};

// What is left of a file.
class Rest
{
public:
	Rest(std::string_view bytes, const std::filesystem::path& file) : m_Bytes(bytes), m_File(file) {}

	bool IsEmpty() const { return m_Bytes.empty(); }
	[[noreturn]] void Fail(const char* what) const { throw std::runtime_error(m_File.string() + what); }

	template <class T> void Read(T* to, uint64_t count)
	{
		// Dividing what is left can't overflow as multiplying the count could: with 10 bytes left,
		// two 4-byte numbers fit and a third is refused.
		if (count > m_Bytes.size() / sizeof(T)) Fail(" is damaged");
		// An empty list may have a null pointer, which memcpy mustn't be given even for no bytes.
		if (count) std::memcpy(static_cast<void*>(to), m_Bytes.data(), count * sizeof(T));
		m_Bytes.remove_prefix(count * sizeof(T));
	}

	template <class T> void Read(std::vector<T>& list, uint64_t count)
	{
		if (count > m_Bytes.size() / sizeof(T)) Fail(" is damaged"); // before the memory is asked for
		list.resize(count);
		Read(list.data(), count);
	}

private:
	std::string_view m_Bytes;
	const std::filesystem::path& m_File;
};

MeshFile ReadBody(Rest& rest, bool isLeaner = false)
{
	MeshHead head;
	const MeshHead expected;
	rest.Read(&head, 1);
	if (std::memcmp(head.magic, expected.magic, sizeof head.magic) != 0 || head.version != expected.version) rest.Fail(" is no mesh file of version 4");
	// Leaner bodies can't have leaner ones, which ends the recursion one level down. Blend shapes
	// without points would take no bytes, so that the file's size wouldn't limit their number.
	if ((isLeaner && head.leaner) || (head.points == 0 && head.blendShapes)) rest.Fail(" is damaged");
	MeshFile body;
	body.isSeenFromFront = head.isSeenFromFront;
	rest.Read(body.points, head.points);
	rest.Read(body.triangles, head.corners);
	for (uint32_t i = 0; i < head.blendShapes; ++i) rest.Read(body.blendShapes.emplace_back(), head.points);
	if (std::any_of(body.triangles.begin(), body.triangles.end(), [&](uint32_t corner) { return corner >= head.points; })) rest.Fail(" is damaged");
	for (uint32_t i = 0; i < head.leaner; ++i)
	{
		float difference = 0;
		rest.Read(&difference, 1);
		body.leaner.push_back({ReadBody(rest, true), difference});
	}
	return body;
}

template <class T> void Append(std::string& to, const std::vector<T>& list)
{
	to.append(reinterpret_cast<const char*>(list.data()), list.size() * sizeof(T));
}

void AppendBody(std::string& bytes, const MeshFile& body)
{
	const MeshHead head{.points = uint32_t(body.points.size()), .corners = uint32_t(body.triangles.size()), .blendShapes = uint32_t(body.blendShapes.size()),
		.isSeenFromFront = body.isSeenFromFront, .leaner = uint32_t(body.leaner.size())};
	bytes.append(reinterpret_cast<const char*>(&head), sizeof head);
	Append(bytes, body.points);
	Append(bytes, body.triangles);
	// No length is written: the reader takes as many moves as there are points, so each shape must
	// have exactly that many.
	for (const Mesh::BlendShape& shape : body.blendShapes) Append(bytes, shape);
	for (const auto& [file, difference] : body.leaner)
	{
		bytes.append(reinterpret_cast<const char*>(&difference), sizeof difference);
		AppendBody(bytes, file);
	}
}

std::unique_ptr<Mesh> MeshOf(const MeshFile& body)
{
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
	// Has to come last: leaner ones hold for the version at which they were added, and setters
	// like SetSeenFromFront raise it.
	for (const auto& [file, difference] : body.leaner) mesh->AddLeaner({MeshOf(file), difference});
	return mesh;
}

std::unique_ptr<Mesh> LoadMesh(std::string_view path)
{
	const auto file = AssetFiles::Find(path, {".mesh"});
	return file.empty() ? nullptr : MeshOf(MeshFile::Read(file));
}

const AssetLoader<Mesh> s_MeshLoader(&LoadMesh, Broken::IsNone);

}

MeshFile MeshFile::Read(const std::filesystem::path& file)
{
	const std::string bytes = ReadFile(file);
	Rest rest(bytes, file);
	MeshFile body = ReadBody(rest);
	if (!rest.IsEmpty()) rest.Fail(" is damaged");
	return body;
}

void MeshFile::Write(const std::filesystem::path& file) const
{
	std::string bytes;
	AppendBody(bytes, *this);
	WriteContentFile(file, bytes);
}

}
