#pragma once
#include <game/frame/effects/ScrollingTextEffect.h>
#include <game/frame/motion/FlashSceneObject.h>

namespace RadazTrovapark::Gallery
{

// Starts the effect on its object again and again, whichever it is; one without a component of its own goes by the object's
// name.
class Showcase : public Component
{
protected:
	void OnStart() override;
	void OnFrame() override;

private:
	void Start();

	float m_Every = 2; // seconds
	float m_TimeLeft = 0.3f;
	bool m_IsOpen = false;
	FlashSceneObject m_Blink;
	std::optional<ScrollingTextEffect> m_Text;

	FIELDS(m_Every)
};

}
