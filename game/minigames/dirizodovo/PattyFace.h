#pragma once
#include "PattyManager.h"
#include <game/frame/faces/Mood.h>

namespace RadazTrovapark::DirizodOvo
{

// Face and waving arms of the patty that is on its way. Those who watch it look at this.
class PattyFace : public Component
{
protected:
	void OnWake() override;
	void OnLateFrame() override;

private:
	std::string_view MoodOf(const Patty& patty) const;
	void Show(Patty* patty);

	Ref<PattyManager> m_PattyManager;
	std::vector<Ref<Mood>> m_Faces; // one for each type
	Ref<SceneObject> m_FallingBelow;

	Ref<Patty> m_Patty;
	std::string_view m_Mood;

	FIELDS(m_PattyManager, m_Faces, m_FallingBelow)
};

}
