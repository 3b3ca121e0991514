#pragma once
#include "ViewWriter.h"

namespace Engine
{

// So that looks can be compared by one number.
inline uint64_t HashOf(const void* data, size_t size) { return std::hash<std::string_view>()({static_cast<const char*>(data), size}); }

inline uint64_t MixHash(uint64_t a, uint64_t b)
{
	const uint64_t both[] = {a, b};
	return HashOf(both, sizeof both);
}

// Pictures of what stands still before one camera. Each takes the place of things that follow each other in the order of
// drawing: shown pixel by pixel, it costs half of what one of them did.
class StillPictures
{
public:
	void Replace(std::vector<SortedMesh>& sorted, const Pass& pass, const Eye& eye, float time);

private:
	struct Kept
	{
		uint64_t key;            // another one as soon as anything in it looks different
		int frames = 0;          // since when it is the same
		bool isUsed = true;      // in this frame
		std::unique_ptr<Texture> picture;
		std::unique_ptr<Material> material;
		std::unique_ptr<Mesh> mesh; // none: it is too young, or too small to be worth it
	};
	using Run = std::vector<SortedMesh>::const_iterator;

	const Kept& Find(Run from, Run to, const Pass& pass, const Eye& eye, float time);
	void Draw(Kept& kept, Run from, Run to, const Pass& pass, const Eye& eye, float time);

	std::vector<Kept> m_Kept;
	std::vector<SortedMesh> m_Replaced;
	bool m_HasDrawn = false; // one a frame
};

}
