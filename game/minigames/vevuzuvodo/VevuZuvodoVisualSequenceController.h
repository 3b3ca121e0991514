#pragma once
#include <engine/animation/Tween.h>
#include <engine/core/Class.h>
#include <engine/core/Component.h>

namespace RadazTrovapark::VevuZuvodo
{

// The next planet swings in from below, while the stars rush past.
class VevuZuvodoVisualSequenceController : public Component
{
public:
	void SetUpVisualForNewGame();
	void SetUpVisualForReload(Callback<> onFinished);

private:
	void SetStarsBlurred(bool areBlurred);
	void ShowMoment(float ratio); // 1: all stands in its place

	Ref<SceneObject> m_PlanetSwipeAnchor, m_StarSwipeAnchor;
	Ref<SceneObject> m_StaticStars, m_BlurredStars;
	Tween m_Swipe;

	FIELDS(m_PlanetSwipeAnchor, m_StarSwipeAnchor, m_StaticStars, m_BlurredStars)
};

}
