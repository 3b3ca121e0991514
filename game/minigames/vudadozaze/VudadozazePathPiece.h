#pragma once
#include <engine/core/Class.h>
#include <engine/core/Component.h>

namespace RadazTrovapark::Vudadozaze
{

// A tile of the path: it gives way a little under his foot.
class VudadozazePathPiece : public Component
{
public:
	void Tread();

protected:
	void OnWake() override { SetEnabled(false); } // until it moves
	void OnFrame() override;

private:
	Ref<SceneObject> m_Visuals;

	float m_Since = 0; // seconds

	FIELDS(m_Visuals)
};

}
