#pragma once
#include "CrabPaint.h"
#include "CrabPlayerController.h"
#include "PopUpObstacleManager.h"
#include <game/frame/effects/Burst.h>

namespace RadazTrovapark::ZizoZover
{

// What becomes of the lead crab. It slides down the stack, and then the tower comes down on its head; or the fish eats it, and
// spits it out again with a lifebelt on; or it has come home.
class Ending : public Component
{
public:
	void Reset();

protected:
	void OnWake() override;
	void OnPhysicsStep() override;

private:
	void OnRunEnded(CrabPlayerController::End how);
	void OnLeadBumped(Crab& lead, SceneObject& block);
	void OnLeadFellIntoHole(Crab& lead);
	void PileUp();
	void Drop(SceneObject& crab, size_t number);
	void SpitOut();
	void Celebrate();

	Ref<CrabPlayerController> m_Lead;
	Ref<PopUpObstacleManager> m_ObstacleManager;
	std::vector<Ref<SceneObject>> m_Droppers; // the tower, as it comes down
	Ref<SceneObject> m_SlideMarks;            // on the block
	Ref<Burst> m_Splash;
	std::vector<Ref<Burst>> m_Fireworks;

	Ref<SceneObject> m_LeadsPlace; // with the camera
	bool m_IsSliding = false;

	FIELDS(m_Lead, m_ObstacleManager, m_Droppers, m_SlideMarks, m_Splash, m_Fireworks)
};

}
