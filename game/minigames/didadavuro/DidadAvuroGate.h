#pragma once
#include "DidadAvuroLandmark.h"
#include <Radaz.Sprites/Plate.h>
#include <game/frame/faces/Onlookers.h>

namespace RadazTrovapark::DidadAvuro
{

enum class eGateType
{
	HI, MID, LO, MID_LO, HI_MID, MID_T_BAR, SKINNY, MID_TRIPLE_WIDE, MID_HALF, HI_LIMBO, LOW_LIMBO, LOW_LIMBO_WALL, MID_LIMBO, SKINNY_WALL, HI_MEGA, LO_MEGA, IMPOSSIBLE
};

// A big toy face. Its open mouth is the way through.
class DidadAvuroGate : public DidadAvuroLandmark
{
public:
	eGateType GateType() const { return m_GateType; }
	glm::vec2 Mouth() const { return m_Mouth; }
	bool LetsPass(glm::vec2 size) const; // of the jelly, from side to side and from the ground up

	void Spawn(SceneObject& player); // who is watched; it sleeps until he comes near
	void OnGatePassed();
	void OnGateHit(bool isFatal);

protected:
	void OnWake() override;
	void OnFrame() override;

private:
	enum class State { Asleep, Awake, Startled, LeftBehind, Done };
	void FitLights();
	void Duck();
	void Become(State state, std::string_view mood);

	eGateType m_GateType = eGateType::HI;
	glm::vec2 m_Mouth{0};
	Ref<SceneObject> m_Look, m_FloorLight;
	Ref<Radaz::Sprites::Plate> m_Flash; // goes out from the mouth

	Ref<Onlookers> m_Faces;
	Ref<SceneObject> m_Light; // inside the mouth
	float m_Depth = 0;        // from front to back
	Ref<SceneObject> m_Player;
	State m_State = State::Asleep;

	FIELDS(m_GateType, m_Mouth, m_Look, m_FloorLight, m_Flash)
};

}
