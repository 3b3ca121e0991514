/*
 * Loads one page scene at a time beside the gallery's own and fits its cameras between the top of
 * the visible area and the title bar. Buttons, arrow keys and swipes all end in Turn, which moves
 * the index round and calls Show. Show swaps the scenes and then calls FitToScreen, which OnFrame
 * repeats when the window changes its size.
 */
#include "GalleryPages.h"
#include <Radaz.Cameras/CameraManager.h>
#include <Radaz.TouchInput/TouchManager.h>
#include <engine/animation/Tween.h>
#include <engine/core/PerRun.h>
#include <engine/device/Device.h>
#include <engine/device/Touches.h>

namespace RadazTrovapark::Gallery
{

REGISTER(GalleryPages)

namespace
{

constexpr float SwipeLength = 0.25f;     // of the screen's width
constexpr glm::vec2 PageSize{768, 1366}; // in units
constexpr float BarHeight = 112;         // below the page

PerRun<int> s_LastShown;

}

// Loaded anew after a change in a file, the gallery goes on at the page that was open.
void GalleryPages::OnStart()
{
	m_Previous->ButtonFiredResponse.Add(this, [this] { Turn(-1); });
	m_Next->ButtonFiredResponse.Add(this, [this] { Turn(1); });
	m_Current = *s_LastShown;
	Show();
}

void GalleryPages::Turn(int by)
{
	// The count is added because % keeps the sign of a negative number: with 5 pages, going back
	// from 0 gives (0 - 1 + 5) % 5 = 4. The list must not be empty.
	m_Current = (m_Current + by + int(m_Pages.size())) % int(m_Pages.size());
	Tween::PunchScale(&m_Title->Owner(), glm::vec3(0.15f), 0.3f, 2);
	Show();
}

void GalleryPages::Show()
{
	*s_LastShown = m_Current;
	const Page& page = m_Pages.at(m_Current);
	// Kept aside because m_Shown is overwritten next; it is null at the first page, when there is
	// nothing to unload.
	const Ref<Scene> before = m_Shown;
	m_Shown = Scenes::Load(page.scene, Scenes::Mode::Additive);
	if (before) Scenes::Unload(before);
	m_Title->text = page.title;
	FitToScreen();
}

void GalleryPages::FitToScreen()
{
	m_FittedTo = {Screen::Width(), Screen::Height()};
	const glm::vec2 screen(m_FittedTo);
	const Rectangle seen = Radaz::Cameras::CameraManager::Instance().GUICamera()->PixelRectangle();
	const float bar = BarHeight * seen.width / PageSize.x;
	// The smaller ratio wins, so the page keeps its shape. If 1080 x 2100 is seen, the bar takes
	// 157.5, the width allows a scale of 1.406 and the height 1.422, which makes the page 1080 x
	// 1921.
	const glm::vec2 page = glm::round(PageSize * std::min(seen.width / PageSize.x, (seen.height - bar) / PageSize.y));
	for (SceneObject* root : m_Shown->Roots())
		for (Camera* camera : root->GetAllBelow<Camera>())
		{
			// A viewport is given in fractions of the whole screen: centred across, and with its
			// upper edge at the top of what the GUI camera sees.
			camera->viewport = {(screen.x - page.x) / 2 / screen.x, (seen.Top() - page.y) / screen.y, page.x / screen.x, page.y / screen.y};
			camera->layers = camera->layers & ~Layers::Mask({"GUI"}); // the bar has a camera of its own
		}
}

void GalleryPages::OnFrame()
{
	if (m_FittedTo != glm::ivec2(Screen::Width(), Screen::Height())) FitToScreen();
	if (Keys::WasPressed(Key::Right)) Turn(1);
	if (Keys::WasPressed(Key::Left)) Turn(-1);
	ReadSwipe();
}

void GalleryPages::ReadSwipe()
{
	const Touch* touch = Touches::Pointer();
	if (!touch) return;
	if (touch->phase == TouchPhase::Began)
	{
		m_PressedAt = touch->position;
		m_IsSwipe = !Radaz::TouchInput::TouchManager::Instance().IsHeld(touch->id); // lists have swipes of their own
	}
	if (touch->phase != TouchPhase::Ended || !m_IsSwipe) return;
	const glm::vec2 way = touch->position - m_PressedAt;
	// On a screen 1000 wide, a way of 300 across and 100 up counts; with 160 up it is too steep.
	// Moving to the left brings the next page.
	if (std::abs(way.x) > SwipeLength * Screen::Width() && std::abs(way.x) > 2 * std::abs(way.y)) Turn(way.x < 0 ? 1 : -1);
}

}
