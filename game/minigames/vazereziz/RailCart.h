#pragma once
#include <engine/core/Class.h>
#include <engine/core/Component.h>

namespace RadazTrovapark::VazeReziz
{

// The host's cart. It keeps up with the player, while the rail goes up and down below it.
class RailCart : public Component
{
protected:
	void OnLateFrame() override;

private:
	Ref<SceneObject> m_Rail; // one strip of it, with its dip in the middle

	FIELDS(m_Rail)
};

}
