#pragma once
#include <engine/core/Class.h>
#include <engine/core/Component.h>

namespace RadazTrovapark::DizuZidid
{

// The arms of everybody below it, on both sides: thorns reach for the hoop, fans clap.
class Arms : public Component
{
public:
	void Lift(float part); // 0: as they were drawn, 1: all the way
	void Clap();

protected:
	void OnWake() override;

private:
	struct Arm
	{
		Ref<SceneObject> object;
		glm::quat rotation; // as it was drawn
		float angle;        // degrees
	};

	std::string m_Name;   // that all of them begin with
	float m_Angle = 20;   // degrees, all the way

	std::vector<Arm> m_Arms;
	float m_Lifted = 0;

	FIELDS(m_Name, m_Angle)
};

}
