#pragma once
#include <engine/audio/AudioClip.h>
#include <engine/core/Class.h>
#include <engine/core/Component.h>

// A door of panels that turn out of the way. It is shut whenever it is shown anew.
class IrisGate : public Component
{
public:
	void Open();
	void Close();

protected:
	void OnEnable() override { Close(); }

private:
	void TurnTo(glm::vec3 angles) const;

	std::vector<Ref<SceneObject>> m_PanelAnchors;
	glm::vec3 m_FinalRotation{0}; // of an open panel, in degrees
	float m_OpenSpeed = 0.3f;     // seconds that it takes
	Ref<AudioClip> m_OpenSFX;
	bool m_IsOpen = false;

	FIELDS(m_PanelAnchors, m_FinalRotation, m_OpenSpeed, m_OpenSFX)
};
