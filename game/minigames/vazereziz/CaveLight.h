#pragma once
#include <Radaz.Sprites/RadazSprite.h>
#include <engine/drawing/Camera.h>

namespace RadazTrovapark::VazeReziz
{

// What is seen behind the rocks. Each gate leads into a cave of another colour.
class CaveLight : public Component
{
public:
	void Show(int look, float seconds);

protected:
	void OnLateFrame() override;

private:
	Ref<Camera> m_Camera; // whose picture it fills, whatever the window's shape
	Ref<Radaz::Sprites::RadazSprite> m_Light, m_NextLight; // the next one lies on top while it comes
	std::vector<Ref<Radaz::Sprites::RadazSprite>> m_FarRocks, m_NearRocks;

	FIELDS(m_Camera, m_Light, m_NextLight, m_FarRocks, m_NearRocks)
};

}
