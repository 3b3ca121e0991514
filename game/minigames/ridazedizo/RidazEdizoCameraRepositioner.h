#pragma once
#include <engine/drawing/Camera.h>

namespace RadazTrovapark::RidazEdizo
{

// Windows differ in shape: the camera looks from the place that is meant for the most similar one.
class RidazEdizoCameraRepositioner : public Component
{
protected:
	void OnWake() override;
	void OnStart() override;

private:
	void Reposition();

	struct AnchorInfo
	{
		glm::vec2 ScreenSize{0};
		Ref<SceneObject> Anchor;

		FIELDS(ScreenSize, Anchor)
	};

	Ref<Camera> m_Camera;
	std::vector<AnchorInfo> m_AnchorInfo;

	FIELDS(m_Camera, m_AnchorInfo)
};

}
