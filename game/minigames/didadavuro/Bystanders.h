#pragma once
#include <game/frame/faces/Onlookers.h>

namespace RadazTrovapark::DidadAvuro
{

// Toys on both sides of the track, who watch. Those that are left behind stand again farther ahead.
class Bystanders : public Component
{
public:
	void Init();
	void Cheer();
	void Cringe();

protected:
	void OnWake() override;
	void OnPhysicsStep() override;

private:
	struct Toy
	{
		Ref<SceneObject> whole, body; // without its shadow
		glm::vec3 place;              // of the whole, at first
	};

	Ref<SceneObject> m_Player;
	float m_Length = 42; // of their rows

	Ref<Onlookers> m_Faces;
	std::vector<Toy> m_Toys;

	FIELDS(m_Player, m_Length)
};

}
