#pragma once
#include <engine/drawing/Camera.h>

namespace RadazTrovapark::DirizodOvo
{

struct sCameraSizingData
{
	glm::vec2 Center{0};
	float Width = 0; // units that fit across

	FIELDS(Center, Width)
};

// What the game's camera shows in windows of both kinds.
class DirizodOvoCameraResizer : public Component
{
public:
	void Fit();

protected:
	void OnEnable() override;
	void OnDisable() override;

private:
	Ref<Camera> m_Camera;
	sCameraSizingData m_PhoneSizingData, m_TabletSizingData;

	FIELDS(m_Camera, m_PhoneSizingData, m_TabletSizingData)
};

// Lets a picture fill what a camera shows, however far that has zoomed out.
class VignetteResizer : public Component
{
protected:
	void OnLateFrame() override;

private:
	Ref<Camera> m_Camera;
	float m_Width = 768; // of the picture

	float m_PrevOrthoSize = -1;

	FIELDS(m_Camera, m_Width)
};

}
