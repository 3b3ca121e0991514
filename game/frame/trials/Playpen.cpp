/*
 * Finds what can be pressed on the screen, and holds random fingers to one game. The component
 * waits until the flow has settled, notes the game that it finds then and hangs a filter on the
 * Monkey. From then on it only watches for the main menu and goes back from there. If it finds no
 * game with a key, it destroys itself and leaves the Monkey as it was.
 */
#include "Playpen.h"
#include <Radaz.Flow/FlowManager.h>
#include <Radaz.UI.Components/UIButton.h>
#include <engine/canvas/Selectable.h>
#include <engine/core/Time.h>
#include <engine/drawing/Camera.h>
#include <engine/drawing/Drawing.h>
#include <game/frame/TrovaparkView.h>

namespace RadazTrovapark
{

using Radaz::Flow::FlowManager;
using Radaz::UI::Components::UIButton;

namespace
{

constexpr float StayTime = 20; // seconds
// On a picture 1000 pixels wide a finger is kept off when it is less than 120 pixels from the
// button's middle.
constexpr float HomeButtonRadius = 0.12f; // widths of the picture, with some room

std::optional<glm::vec2> Pixel(const SceneObject& object, glm::vec3 place)
{
	const Camera* camera = Camera::ThatShows(object.Layer());
	return camera ? std::optional(glm::vec2(camera->WorldToScreen(place))) : std::nullopt;
}

bool IsOnHomeButton(glm::vec2 place)
{
	const auto buttons = Scenes::FindAll<UIButton>();
	return std::any_of(buttons.begin(), buttons.end(), [&](const UIButton* button)
	{
		const auto middle = button->Name().starts_with("Home") ? Pixel(button->Owner(), button->Owner().Position()) : std::nullopt;
		return middle && glm::distance(*middle, place) < HomeButtonRadius * float(Drawing::ScreenSize().x);
	});
}

}

std::vector<glm::vec2> ShownButtons()
{
	std::vector<glm::vec2> places;
	const auto add = [&places, size = glm::vec2(Drawing::ScreenSize())](std::optional<glm::vec2> place)
	{
		// Clamping leaves a place as it is only if it lies within the picture, edges included.
		// Objects without a camera come as an empty place and are dropped too.
		if (place && glm::clamp(*place, glm::vec2(0), size) == *place) places.push_back(*place);
	};
	for (const auto* button : Scenes::FindAll<UIButton>()) if (button->IsEnabled) add(Pixel(button->Owner(), button->Owner().Position()));
	for (const Selectable* control : Selectable::All())
	{
		const auto corners = control->Rect().WorldCorners();
		if (control->IsInteractable()) add(Pixel(control->Owner(), (corners[0] + corners[2]) / 2.f));
	}
	return places;
}

void Playpen::PutRound(Monkey& monkey) { monkey.Owner().Add<Playpen>()->m_Monkey = &monkey; }

void Playpen::OnFrame()
{
	// The instance is asked for first, as the calls after it need one.
	if (FlowManager::IsInstanceNull() || FlowManager::Instance().IsBusy() || !FlowManager::Instance().CurrentView()) return;
	if (m_Game)
	{
		if (FlowManager::Instance().CurrentView()->Key != FlowConstants::Views::MAIN_MENU_VIEW) return;
		FlowConstants::GoToGame(m_Game->Value());
		// The filter reads this time through the component, so after each return the home buttons
		// are out of reach for another 20 seconds.
		m_StaysUntil = Time::RealSinceStart() + StayTime;
		return;
	}
	const auto* game = Scenes::FindOne<TrovaparkView>();
	if (!game || !game->GameKey()) return Destroy(this);
	m_Game = game->GameKey();
	m_StaysUntil = Time::RealSinceStart() + StayTime;
	m_Monkey->pressesBackKey = false;
	m_Monkey->keepsOff = [this](glm::vec2 place) { return Time::RealSinceStart() < m_StaysUntil && IsOnHomeButton(place); };
}

}
