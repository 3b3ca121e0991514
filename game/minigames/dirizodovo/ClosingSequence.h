#pragma once
#include "DirizodOvoCameraResizer.h"
#include "PattyManager.h"
#include <game/frame/faces/Mood.h>

namespace RadazTrovapark::DirizodOvo
{

// The end of a round: a hoof brings the sleepy top bun, lets it drop on the stack, and all of the burger is seen.
class ClosingSequence : public Component
{
public:
	void Play(Callback<> onDone);
	void Stop();
	void Reset();

protected:
	void OnWake() override;

private:
	void DropBun();
	void ZoomOut();

	Ref<PattyManager> m_PattyManager;
	Ref<Camera> m_Camera;
	Ref<DirizodOvoCameraResizer> m_Resizer;
	std::vector<Ref<SceneObject>> m_ElementsToHide;
	Ref<SceneObject> m_Topper, m_TopBun, m_PlacedPattyParent, m_BottomBun, m_BottomBunHoof;
	Ref<Mood> m_TopBunFace, m_Cap, m_BottomBunFace;
	Ref<AudioClip> m_PayoffJingle;

	std::vector<glm::vec3> m_ElementPlaces;
	glm::vec3 m_TopBunPlace{0}, m_TopBunScale{1};
	glm::quat m_TopBunTurn{1, 0, 0, 0};
	Callback<> m_OnDone;

	FIELDS(m_PattyManager, m_Camera, m_Resizer, m_ElementsToHide, m_Topper, m_TopBun, m_PlacedPattyParent, m_BottomBun, m_BottomBunHoof, m_TopBunFace, m_Cap, m_BottomBunFace,
		m_PayoffJingle)
};

}
