#pragma once
#include "RidazEdizoBlockCatcher.h"
#include "SpriteCrowd.h"

namespace RadazTrovapark::RidazEdizo
{

// Shows the cubes that have found their cells, as seen from above and in the colours of their pixels. They are drawn where they
// stand, so they may fly off together.
class CaughtCubes : public Component
{
public:
	void Clear();
	void Add(RidazEdizoBlockCatcher& catcher);
	void Hop(float strength);              // all together; 1: as high as they can
	void ShowInFrontOf(glm::vec3 place); // all that is farther away from the camera than this; far behind it is usual
	void Rest();

protected:
	void OnWake() override;
	void OnLateFrame() override;

private:
	struct Pixel
	{
		Ref<SceneObject> cube;
		glm::ivec2 position;
		Color color;
	};

	uint64_t Look() const;

	Ref<SpriteCrowd> m_Crowd;          // below its object, and drawn at its depth

	glm::vec3 m_UsualPlace{0};
	std::vector<Pixel> m_Pixels;       // the farthest row first: nearer ones cover its sides
	std::vector<SpriteCrowd::One> m_Shown;
	uint64_t m_ShownLook = 0;

	FIELDS(m_Crowd)
};

}
