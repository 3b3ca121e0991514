#pragma once
#include <engine/core/Claims.h>
#include <engine/core/Class.h>
#include <engine/core/Component.h>

namespace RadazTrovapark
{

// Lets the main camera show so much of the world across, while its object is there, and more in a window that is too low for
// the least height. The layer GUI stays as wide as ever.
//
//     <MainCameraWidth m_Width="432" m_LeastHeight="768"/>
class MainCameraWidth : public Component
{
protected:
	void OnEnable() override;
	void OnDisable() override;

private:
	void Apply();

	Claim m_Shown;
	float m_Width = 768, m_LeastHeight = 0;

	FIELDS(m_Width, m_LeastHeight)
};

}
