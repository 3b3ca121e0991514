#include "Playpen.h"
#include <Radaz.Flow/FlowManager.h>
#include <Radaz.UI.Components/UIButton.h>
#include <engine/drawing/Camera.h>
#include <engine/drawing/Drawing.h>
#include <game/frame/TrovaparkView.h>

namespace RadazTrovapark
{

using Radaz::Flow::FlowManager;
using Radaz::UI::Components::UIButton;

namespace
{

constexpr float HomeButtonRadius = 0.12f; // widths of the picture, with some room

bool IsOnHomeButton(glm::vec2 place)
{
	const auto buttons = Scenes::FindAll<UIButton>();
	return std::any_of(buttons.begin(), buttons.end(), [&](const UIButton* button)
	{
		const SceneObject& object = button->Owner();
		const Camera* camera = object.Name().starts_with("Home") ? Camera::ThatShows(object.Layer()) : nullptr;
		return camera && glm::distance(glm::vec2(camera->WorldToScreen(object.Position())), place) < HomeButtonRadius * float(Drawing::ScreenSize().x);
	});
}

}

void Playpen::PutRound(Monkey& monkey) { monkey.Owner().Add<Playpen>()->m_Monkey = &monkey; }

void Playpen::OnFrame()
{
	if (FlowManager::IsInstanceNull() || FlowManager::Instance().IsBusy() || !FlowManager::Instance().CurrentView()) return;
	if (m_Game)
	{
		if (FlowManager::Instance().CurrentView()->Key == FlowConstants::Views::MAIN_MENU_VIEW) FlowConstants::GoToGame(m_Game->Value());
		return;
	}
	const auto* game = Scenes::FindOne<TrovaparkView>();
	if (!game || !game->GameKey()) return Destroy(this);
	m_Game = game->GameKey();
	m_Monkey->pressesBackKey = false;
	m_Monkey->keepsOff = &IsOnHomeButton;
}

}
