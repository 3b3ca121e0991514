#pragma once
#include <engine/core/Class.h>
#include <engine/core/Component.h>

namespace RadazTrovapark::DozevOrez
{

// The sea floor: its pieces lie in a row, and the one that has gone by is laid at the other end.
class MovingEdgesController : public Component
{
public:
	static constexpr float EDGE_WIDTH = 768;

	void Reset(); // as they lay at first

protected:
	void OnWake() override { Reset(); }
	void OnPhysicsStep() override;

private:
	void Lay(SceneObject& edge);

	int m_CurrentIndex = 0;      // the piece on the left
	float m_CurrentXPosition = 0; // where the next one is laid

	FIELDS()
};

}
