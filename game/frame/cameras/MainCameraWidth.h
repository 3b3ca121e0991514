#pragma once
#include <engine/core/Class.h>
#include <engine/core/Component.h>

namespace RadazTrovapark
{

// Lets the main camera show so much of the world across, while its object is there. The layer GUI stays as wide as ever.
//
//     <MainCameraWidth m_Width="432"/>
class MainCameraWidth : public Component
{
protected:
	void OnEnable() override;
	void OnDisable() override;

private:
	void Apply();

	float m_Width = 768;

	FIELDS(m_Width)
};

}
