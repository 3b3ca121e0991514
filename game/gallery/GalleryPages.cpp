#include "GalleryPages.h"
#include <engine/animation/Tween.h>
#include <engine/core/PerRun.h>
#include <engine/device/Device.h>
#include <engine/device/Touches.h>
#include <engine/drawing/Camera.h>
#include <optional>

namespace RadazTrovapark::Gallery
{

REGISTER(GalleryPages)

namespace
{

constexpr float SwipeLength = 0.25f; // of the screen's width
constexpr float ArrowRadius = 60;
constexpr glm::vec2 PageSize{768, 1366};        // in units
constexpr float BarHeight = 80;                 // below the page

PerRun<std::optional<int>> s_LastShown;

}

// Loaded anew after a change in a file, the gallery goes on at the page that was open.
void GalleryPages::OnStart()
{
	m_Current = s_LastShown->value_or(m_Current);
	Show();
}

void GalleryPages::Turn(int by)
{
	m_Current = (m_Current + by + int(m_Pages.size())) % int(m_Pages.size());
	const Ref<SceneObject> arrow = by > 0 ? m_Next : m_Previous;
	if (arrow) Tween::PunchScale(arrow, glm::vec3(-0.2f), 0.3f, 2);
	Show();
}

void GalleryPages::Show()
{
	if (m_Pages.empty()) return;
	*s_LastShown = m_Current;
	const Page& page = m_Pages[m_Current];
	const Ref<Scene> before = m_Shown;
	m_Shown = Scenes::Load(page.scene, Scenes::Mode::Additive);
	if (before) Scenes::Unload(before);

	// The arrows and the title are drawn by a camera of their own, on top.
	for (SceneObject* root : m_Shown->Roots())
		for (Camera* camera : root->GetAllBelow<Camera>()) camera->layers &= ~Layers::Mask({"GUI"});
	if (m_Title) m_Title->text = page.title;
	FitToScreen();
}

void GalleryPages::FitToScreen()
{
	m_FittedTo = {Screen::Width(), Screen::Height()};
	const glm::vec2 screen(m_FittedTo), whole(PageSize.x, PageSize.y + BarHeight);
	const float pixelsPerUnit = std::min(screen.x / whole.x, screen.y / whole.y);
	const glm::vec2 page = glm::round(PageSize * pixelsPerUnit) / screen;
	for (SceneObject* root : m_Shown->Roots())
		for (Camera* camera : root->GetAllBelow<Camera>()) camera->viewport = {(1 - page.x) / 2, 1 - page.y, page.x, page.y};
	if (auto* camera = Owner().GetBelow<Camera>()) camera->orthographicSize = screen.y / pixelsPerUnit / 2;
	if (m_Bar) m_Bar->SetPosition({0, (BarHeight - screen.y / pixelsPerUnit) / 2, 0});
}

void GalleryPages::OnFrame()
{
	if (m_Shown && m_FittedTo != glm::ivec2(Screen::Width(), Screen::Height())) FitToScreen();
	if (Keys::WasPressed(Key::Right)) Turn(1);
	if (Keys::WasPressed(Key::Left)) Turn(-1);
	ReadFinger();
}

void GalleryPages::ReadFinger()
{
	const Touch* touch = Touches::Find(0);
	if (!touch) return;
	if (touch->phase == TouchPhase::Began) m_PressedAt = touch->position;
	if (touch->phase != TouchPhase::Ended) return;

	const glm::vec2 way = touch->position - m_PressedAt;
	if (std::abs(way.x) > SwipeLength * Screen::Width() && std::abs(way.x) > 2 * std::abs(way.y))
	{
		Turn(way.x < 0 ? 1 : -1);
		return;
	}
	const auto* camera = Owner().GetBelow<Camera>();
	if (!camera) return;
	const glm::vec2 place(camera->ScreenToWorld({touch->position, 0}));
	if (m_Next && glm::distance(place, glm::vec2(m_Next->Position())) < ArrowRadius) Turn(1);
	else if (m_Previous && glm::distance(place, glm::vec2(m_Previous->Position())) < ArrowRadius) Turn(-1);
}

}
