/*
 * Moves and colours a small figure at the tray button, which ducks while the button is held and
 * turns its pupils towards the pointer. Places are computed from those kept at waking, so nothing
 * drifts.
 */
#include "PeepingGuest.h"
#include "CrossPromoDrawer.h"
#include <Radaz.Cameras/CameraManager.h>
#include <Radaz.Saving/SaveManager.h>
#include <engine/core/Numbers.h>
#include <engine/core/Time.h>
#include <engine/device/Touches.h>

namespace Radaz::CrossPromo
{

REGISTER(PeepingGuest)

namespace
{

constexpr float Ducked = 40, DuckingSpeed = 600; // units, and units a second
constexpr float Reach = 6, Near = 60;            // of his eyes; from there on he doesn't look aside as far as he can

PerRun<int> s_Guests;

}

void PeepingGuest::OnWake()
{
	m_Place = Owner().LocalPosition();
	m_Ahead = m_Pupils->LocalPosition();
	m_Button->Pressed.Add(this, [this] { m_IsDucking = true; });
	m_Button->Released.Add(this, [this] { m_IsDucking = false; });
}

void PeepingGuest::OnEnable()
{
	// At launch 3 with four colours, the first guest gets colour 3 and the next one colour 0. At
	// least one colour is needed.
	const int guest = Saving::SaveManager::Instance().Load(CrossPromoDrawer::LaunchCountKey, 0) + (*s_Guests)++;
	for (auto& sprite : m_Coloured) sprite->SetColor(m_Colors[size_t(guest) % m_Colors.size()]);
}

void PeepingGuest::OnFrame()
{
	const float height = MoveTowards(Owner().LocalPosition().y, m_Place.y - (m_IsDucking ? Ducked : 0), DuckingSpeed * Time::Frame());
	Owner().SetLocalPosition({m_Place.x, height, m_Place.z});
	const glm::vec2 finger = Cameras::CameraManager::Instance().GUICamera()->PlaceAt(Touches::PointerPosition());
	const glm::vec2 way = finger - glm::vec2(Owner().Position());
	// A finger 30 units away moves the pupils by 3, one 120 away by the full 6. Near also prevents
	// a division by zero.
	m_Pupils->SetLocalPosition(m_Ahead + glm::vec3(way * (Reach / std::max(glm::length(way), Near)), 0));
}

}
