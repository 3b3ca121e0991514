#pragma once
#include <engine/core/Class.h>
#include <engine/core/Component.h>
#include <engine/physics2d/Body2D.h>

namespace RadazTrovapark::Pinball
{

// A storey of the tower. Its anchors say where it joins those below and above.
class PinballSection : public Component
{
public:
	std::string SectionName; // of its template

	void OnReturnToPool();
	void OnSpawned(float endPosition); // of the one below
	float SectionLength() const { return m_EndAnchor->LocalPosition().y - m_StartAnchor->LocalPosition().y; }
	void UpdatePaddles(float leftRotation, float rightRotation);

private:
	static void Turn(const std::vector<Ref<Body2D>>& flippers, const std::vector<float>& atRest, float& before, float rotation);

	Ref<SceneObject> m_StartAnchor, m_EndAnchor;
	std::vector<Ref<Body2D>> m_LeftFlippers, m_RightFlippers;

	bool m_IsInitialized = false;
	std::vector<float> m_OriginalLeftRotation, m_OriginalRightRotation; // degrees, at rest
	float m_LeftRotation = 0, m_RightRotation = 0;                      // and from there on

	FIELDS(m_StartAnchor, m_EndAnchor, m_LeftFlippers, m_RightFlippers)
};

}
