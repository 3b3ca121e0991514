#include "DidadAvuroView.h"
#include <Radaz.Cameras/CameraManager.h>
#include <engine/core/Scenes.h>
#include <engine/device/Device.h>
#include <game/frame/trials/Autopilot.h>

namespace RadazTrovapark::DidadAvuro
{

namespace
{

constexpr float ShortSight = 0.4f, Sight = 1.1f; // seconds to the gate for which it pulls
constexpr float WorstPull = 0.35f;               // beside the best shape, as a part of the whole way
constexpr float WideForRails = 0.85f;
constexpr float Edge = 0.3f;                     // of the picture: farther out it puts the finger down anew

// Pulls the jelly as tall or wide as it gets where that fits through the next gate, else into the middle of all that do.
class Stretcher : public Autopilot
{
protected:
	void OnWake() override
	{
		m_Game = Scenes::FindOne<DidadAvuroView>();
		m_Level = Scenes::FindOne<DidadAvuroLevelController>();
		m_Jelly = Scenes::FindOne<DidadAvuroPlayer>();
	}

	void Play() override
	{
		if (!m_Game->IsRunning()) return LetGo();
		if (!IsHolding())
		{
			m_Place = Middle;
			return Hold(m_Place);
		}
		if (std::abs(m_Place.y - Middle.y) > Edge) return LetGo();
		const float sight = glm::mix(ShortSight, Sight, skill) * m_Game->CurrentSpeed();
		const DidadAvuroGate* gate = m_Level->NextGate();
		const bool isOnRails = m_Level->HasBridgeWithin(0); // where nobody may get narrow yet
		const bool comesGate = !isOnRails && gate && gate->Owner().Position().z - m_Jelly->Owner().Position().z < sight;
		const void* goal = comesGate ? static_cast<const void*>(gate) : m_Level->HasBridgeWithin(sight) ? m_Level.Get() : nullptr;
		if (!goal || std::exchange(m_Goal, goal) == goal) return;
		const float wanted = (comesGate ? BestRatio(*gate) : WideForRails) + Mistake() * WorstPull;
		m_Place.y -= (std::clamp(wanted, 0.f, 1.f) - m_Jelly->Ratio()) * DidadAvuroPlayer::FullDragLength() / Radaz::Cameras::CameraManager::Instance().GUICamera()->PixelRectangle().height;
		Hold(m_Place);
	}

private:
	float BestRatio(const DidadAvuroGate& gate) const
	{
		float first = -1, last = -1;
		for (float ratio = 0; ratio <= 1; ratio += 0.04f)
		{
			if (!gate.LetsPass(m_Jelly->Visuals().SizeAt(ratio))) continue;
			if (first < 0) first = ratio;
			last = ratio;
		}
		if (first == 0 || last > 0.95f) return first == 0 ? 0 : 1; // as far as it goes
		return (first + last) / 2;
	}

	Ref<DidadAvuroView> m_Game;
	Ref<DidadAvuroLevelController> m_Level;
	Ref<DidadAvuroPlayer> m_Jelly;
	const void* m_Goal = nullptr; // for which it has pulled last
	glm::vec2 m_Place{0};         // of the finger
};

const AutopilotFor<Stretcher> s_Stretcher("DIDAD_AVURO");

}

}
