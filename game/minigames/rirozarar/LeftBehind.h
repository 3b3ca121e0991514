#pragma once
#include <engine/core/Class.h>
#include <engine/core/Component.h>

namespace RadazTrovapark::RiroZArar
{

// What the drill has passed would soon fill the whole picture: it makes way first.
class LeftBehind : public Component
{
protected:
	void OnWake() override;
	void OnLateFrame() override;

private:
	Ref<SceneObject> m_Drill;

	FIELDS()
};

}
