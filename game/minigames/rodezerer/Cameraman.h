#pragma once
#include "RodeZererCamera.h"
#include "RodeZererLevelController.h"

namespace RadazTrovapark::RodeZerer
{

// A spider who films the climb. He hangs from the ledge by his thread, keeps a little above the climber, and never lets him out
// of his lens.
class Cameraman : public Component
{
protected:
	void OnFrame() override;

private:
	Ref<SceneObject> m_Climber, m_Thread, m_Lens;
	Ref<RodeZererLevelController> m_Levels;
	Ref<RodeZererCamera> m_View; // at whose edge he hangs

	glm::vec3 m_Velocity{0};

	FIELDS(m_Climber, m_Thread, m_Lens, m_Levels, m_View)
};

}
