#pragma once
#include <engine/animation/Animator.h>

namespace RadazTrovapark::Rider
{

// A post office. It opens its mouth when the bike comes near, and eats once the bike has been at its door.
class LetterBox : public Component
{
protected:
	void OnTriggerEnter(Collider& other) override;
	void OnFrame() override;

private:
	Ref<SceneObject> m_Door; // gone as soon as somebody has delivered
	Ref<Animator> m_Look;

	bool m_HasEaten = false;

	FIELDS(m_Door, m_Look)
};

}
