#pragma once
#include <engine/animation/ClipPlayer.h>

namespace RadazTrovapark::DovozOdevo
{

// Waits beside the tower for a bee that comes down there, and can hardly wait while she is near the edge on its side.
class SnapFlower : public Component
{
protected:
	void OnEnable() override;
	void OnFrame() override;

private:
	void Open(bool isWide);

	Ref<SceneObject> m_Bee;
	Ref<ClipPlayer> m_Mouth;

	bool m_IsWideOpen = false;

	FIELDS(m_Bee, m_Mouth)
};

}
