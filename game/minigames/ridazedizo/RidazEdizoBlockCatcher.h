#pragma once
#include "RidazEdizoCube.h"

namespace RadazTrovapark::RidazEdizo
{

// A pixel of the picture that waits for a cube. It takes the first one that comes near, whichever it is.
class RidazEdizoBlockCatcher : public Component
{
public:
	static constexpr float PLACE_CUBE_TIME = 0.25f;

	Event<RidazEdizoBlockCatcher&> OnCubeCaught; // it is on its way into the cell
	Event<RidazEdizoBlockCatcher&> OnCubePlaced; // and there

	void ResetCatcher(); // out of use, until it waits again
	void Wait(glm::ivec2 position, const Color& color, glm::vec3 place);

	bool IsInUse() const { return m_Collider->IsEnabled() && Owner().IsActive(); } // no cube has come yet
	glm::ivec2 Position() const { return m_Position; }                             // column and row; the nearest row is 0
	const Color& BlockColor() const { return m_BlockColor; }
	RidazEdizoCube* GetPlacedCube() const { return m_Cube; }

protected:
	void OnWake() override { m_Collider = &Need<Collider>(); }
	void OnTriggerEnter(Collider& other) override;

private:
	void OnCubeArrived() { OnCubePlaced(*this); }

	Ref<Collider> m_Collider;
	Ref<RidazEdizoCube> m_Cube;
	glm::ivec2 m_Position{0};
	Color m_BlockColor;

	FIELDS()
};

}
