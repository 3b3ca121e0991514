/*
 * Shows queued questions one at a time and gives the answers to their callbacks. Show adds a
 * request and opens a box if there is none; the request stays in the list while its box is up,
 * until Answer or Hide removes it. Both merely mark the box as leaving, and OnFrame plays the way
 * out, destroys it and opens the next. Input is taken right after Touches in the input phase, so a
 * box also blocks what lies behind it. Queue and current box are shared in s_State.
 */
#include "DialogBox.h"
#include <Radaz.Audio/AudioManager.h>
#include <Radaz.Sprites/Plate.h>
#include <algorithm>
#include <engine/animation/Ease.h>
#include <engine/core/FrameLoop.h>
#include <engine/core/Log.h>
#include <engine/core/Resources.h>
#include <engine/core/Scenes.h>
#include <engine/core/Time.h>
#include <engine/device/Touches.h>
#include <engine/drawing/Drawing.h>
#include <engine/physics3d/Colliders3D.h>

namespace Radaz::Platforms::Dialogs
{

REGISTER(DialogBox)

using UI::Components::ButtonLook;
using UI::Components::UIButton;

namespace
{

constexpr float Width = 640, TextWidth = 560, LineHeight = 56;
constexpr float AboveText = 84, AboveTextWithSign = 122, BelowText = 46, TextToButtons = 116, ButtonToButton = 124, BelowButtons = 94;
constexpr float OpeningTime = 0.3f, LeavingTime = 0.2f, HostDelay = 0.15f, HostTime = 0.3f;
constexpr float HostScale = 0.86f, HostNeck = 148, HostSunk = 52, HostHeight = 190; // above the paper
constexpr float SignHeight = 88, VeilAlpha = 0.72f;

// Broken into as few lines as can be, which are then about as long as each other.
std::string Wrapped(const TextMesh& mesh, const std::string& text)
{
	const auto wrap = [&](float width) { return mesh.Wrap(text, 1, width); };
	const auto lines = [](const std::string& wrapped) { return std::count(wrapped.begin(), wrapped.end(), '\n'); };
	std::string best = wrap(TextWidth);
	// Tries 540, 520 and so on, down to a third of TextWidth, and stops at the first width that
	// costs another line. A text with two lines at 560 thus keeps the narrowest tried wrapping
	// before a third line appears.
	for (float width = TextWidth - 20; width > TextWidth / 3; width -= 20)
	{
		std::string narrower = wrap(width);
		if (lines(narrower) > lines(best)) break;
		best = std::move(narrower);
	}
	return best;
}

void Sound(AudioClip* clip)
{
	if (!Audio::AudioManager::IsInstanceNull()) Audio::AudioManager::Instance().PlayUISFX(clip); // else the app is still starting
}

}

// Numbers start at 1 and go up by one. A box that is still leaving counts as present, so a request
// made then waits until OnFrame has removed it.
int DialogBox::Show(Content content, std::function<void(int)> onAnswer)
{
	State& state = *s_State;
	state.requests.push_back({++state.lastNumber, std::move(content), std::move(onAnswer)});
	const int number = state.lastNumber;
	if (!state.box) ShowNext();
	return number;
}

void DialogBox::Hide(int number)
{
	State& state = *s_State;
	const auto found = std::find_if(state.requests.begin(), state.requests.end(), [&](const Request& request) { return request.number == number; });
	if (found == state.requests.end()) return;
	// Copied, because erasing the request makes found invalid. The box stays up if another request
	// says the same: with 3 and 4 alike, Hide(3) leaves it there for 4. An unknown or already
	// answered number changes nothing.
	const Content content = found->content;
	state.requests.erase(found);
	const bool isStillWanted = std::any_of(state.requests.begin(), state.requests.end(), [&](const Request& request) { return request.content == content; });
	if (state.box && !isStillWanted && state.box->m_Content == content) state.box->m_IsLeaving = true;
}

int DialogBox::Waiting() { return int(s_State->requests.size()); }

std::optional<DialogBox::Places> DialogBox::Shown()
{
	const DialogBox* box = s_State->box;
	// A box without buttons is reported as none, since there is no first button to give a place
	// for.
	if (!box || box->m_Buttons.empty()) return {};
	const glm::vec2 size = box->m_Paper->Size(), button = box->m_Buttons[0]->Need<BoxCollider3D>().Size(), place = box->m_Buttons[0]->Owner().LocalPosition();
	// Corner and size, with room for the host added at the top: a paper of 640 by 400 gives {-320,
	// -200, 640, 590}.
	return Places{{-size.x / 2, -size.y / 2, size.x, size.y + HostHeight}, {place.x - button.x / 2, place.y - button.y / 2, button.x, button.y}};
}

void DialogBox::ShowNext()
{
	State& state = *s_State;
	if (state.requests.empty()) return;
	state.box = Copy(Resources::Need<SceneObject>("Prefabs/UI/Dialog"))->Get<DialogBox>();
	Scenes::KeepAcrossLoads(state.box->Owner());
	// Fill gets the content of the front request, which isn't taken out of the list here.
	state.box->Fill(state.requests.front().content);
}

// All who have said the same are answered together. An answer may well show the next box.
void DialogBox::Answer(int button)
{
	State& state = *s_State;
	state.box->m_IsLeaving = true;
	Sound(Audio::AudioManager::FindSFX("show/dialog_out"));
	const Content content = state.box->m_Content;
	// Equal requests go to the back and the rest keep their order: from A, B, A both A are
	// answered and B remains.
	const auto others = std::stable_partition(state.requests.begin(), state.requests.end(), [&](const Request& request) { return request.content != content; });
	const std::vector<Request> answered(std::make_move_iterator(others), std::make_move_iterator(state.requests.end()));
	// Has to come before the callbacks, since these may call Show or Hide and so change the list.
	// They run from the separate vector, each in its own guard.
	state.requests.erase(others, state.requests.end());
	for (const Request& request : answered) if (request.onAnswer) Log::Guard(nullptr, [&] { request.onAnswer(button); });
}

// Before all who listen to fingers and keys, whatever screen they belong to.
void DialogBox::OnWake()
{
	Touches::LetRest(); // whoever holds one loses it
	// The function holds this, so it has to be removed before the box is gone.
	FrameLoop::AddAfter(FramePhase::Input, typeid(Touches), typeid(DialogBox), [this] { TakeInput(); });
}

void DialogBox::OnDestroy() { StopListening(); }

// Once, and before the next box begins to.
void DialogBox::StopListening()
{
	// OnFrame calls this first and OnDestroy again later. By then the next box may have registered
	// under the same type, and a second removal would take away its input.
	if (std::exchange(m_IsListening, false)) FrameLoop::Remove<DialogBox>(FramePhase::Input);
}

// Lays the box out from the top down and then centres it. m_Content is set first because AddButton
// reads the captions from it.
void DialogBox::Fill(const Content& content)
{
	m_Content = content;
	const bool hasTitle = !content.title.empty();
	m_Title->text = content.title;
	m_Sign->Owner().SetActive(hasTitle);
	if (hasTitle) m_Sign->SetSize({m_Title->SizeOf(content.title, 1).x + 116, 0});
	m_Message->text = Wrapped(*m_Message, content.message);

	// Two buttons share a row, while other numbers are stacked: 2 gives 1 row, 3 give 3, none
	// gives 0.
	const int count = int(content.buttons.size()), rows = count == 2 ? 1 : count;
	const float lines = 1 + float(std::count(m_Message->text.begin(), m_Message->text.end(), '\n'));
	const float textEnd = (hasTitle ? AboveTextWithSign : AboveText) + (lines - 1) * LineHeight;
	// One line without a title and with two buttons: 84 + 116 + 94 = 294. Three lines with a title
	// and three buttons: textEnd is 122 + 2 * 56 = 234, and the height 234 + 116 + 2 * 124 + 94 =
	// 692.
	const float height = textEnd + (rows ? TextToButtons + float(rows - 1) * ButtonToButton + BelowButtons : BelowText + LineHeight / 2);
	const float top = height / 2;
	m_Paper->SetSize({Width, height});
	m_Sign->Owner().SetLocalPosition({0, top, 0});
	// Midway between the first and the last line. Three lines without a title lie at 84 to 196
	// below the top, so the text is placed at 140.
	m_Message->Owner().SetLocalPosition({0, top - (textEnd + (hasTitle ? AboveTextWithSign : AboveText)) / 2, 0});
	m_Close->Owner().SetLocalPosition({Width / 2 - 28, top - 4, 0});
	m_Close->Owner().SetActive(content.isCancellable);

	for (int i = 0; i < count; ++i)
	{
		// Of two buttons the first stands on the right; stacked ones go down by 124 each.
		const glm::vec2 place(count == 2 ? (i == 0 ? 146 : -146) : 0, top - textEnd - TextToButtons - (count == 2 ? 0 : float(i) * ButtonToButton));
		m_Buttons.emplace_back(AddButton(count == 2 ? *m_Half : *m_Single, place, i, count));
	}
	// m_Opened is still 0, so the box takes its small starting pose now instead of being seen at
	// full size until the first OnFrame.
	ShowOpened();
	Sound(Audio::AudioManager::FindSFX("show/dialog_in"));
}

UIButton* DialogBox::AddButton(const ButtonLook& like, glm::vec2 place, int index, int count)
{
	ButtonLook* look = Copy(like, m_Panel);
	look->Owner().SetName("Answer" + std::to_string(index));
	look->Owner().SetLocalPosition({place, 0});
	look->Owner().SetActive(true);
	look->SetText(m_Content.buttons[index]);
	look->SetColor(index == 0 ? "amber" : "violet");
	// The second of two gets a cross, but in a longer list the buttons after the first have no
	// icon.
	look->SetIcon(index == 0 ? "tick" : count == 2 ? "cross" : "");
	return look->Get<UIButton>();
}

UIButton* DialogBox::ButtonAt(glm::vec2 place) const
{
	const auto covers = [&](const UIButton& button)
	{
		const BoxCollider3D& box = button.Need<BoxCollider3D>();
		const glm::vec2 off = glm::abs(glm::vec2(button.Owner().Position() + box.Centre()) - place);
		return button.Owner().IsActive() && off.x <= box.Size().x / 2 && off.y <= box.Size().y / 2;
	};
	// The cross is asked first and wins where it overlaps a button. It is switched off when the
	// box can't be cancelled, and covers() then passes over it.
	if (covers(*m_Close)) return m_Close;
	for (const Ref<UIButton>& button : m_Buttons) if (covers(*button)) return button;
	return nullptr;
}

void DialogBox::TakeInput()
{
	// Read before the key is taken on the next line. Escape is taken even if this box can't be
	// cancelled, so it doesn't reach the screen behind.
	const bool isBack = Keys::WasPressed(Key::Escape) && !m_IsLeaving && m_Content.isCancellable;
	Keys::Take(Key::Escape);
	for (const Touch& touch : std::vector(Touches::All()))
	{
		if (touch.phase != TouchPhase::Began) continue;
		Touches::Take(touch.id);
		// One finger at a time: while a button is held or the box is leaving, further touches are
		// taken but press nothing.
		UIButton* button = m_Held || m_IsLeaving ? nullptr : ButtonAt(m_Camera->PlaceAt(touch.position));
		if (!button) continue;
		m_Held = button;
		m_Finger = touch.id;
		Sound(button->ButtonDownSFX);
	}
	if (const Touch* touch = m_Held ? Touches::FindTaken(m_Finger) : nullptr) FollowFinger(*touch);
	if (isBack) Answer(Cancelled);
}

void DialogBox::FollowFinger(const Touch& touch)
{
	// A button fires when the finger is lifted on it, not when it lands. Sliding off shows it
	// released, sliding back shows it pressed again, and lifting elsewhere or a cancelled touch
	// drops it.
	const bool isOn = ButtonAt(m_Camera->PlaceAt(touch.position)) == m_Held, isUp = touch.phase == TouchPhase::Ended || touch.phase == TouchPhase::Cancelled;
	m_Held->SwitchSprite(isOn && !isUp ? m_Held->ButtonDownSpriteName : m_Held->ButtonUpSpriteName);
	if (!isUp) return;
	// The hold is ended before any answer is given, whichever way the touch ends.
	const Ref<UIButton> fired = std::exchange(m_Held, nullptr);
	if (!isOn || touch.phase == TouchPhase::Cancelled || m_IsLeaving) return;
	Sound(fired->ButtonFireSFX);
	// The place in m_Buttons is the answer, so the second button gives 1, and the cross gives -1.
	Answer(fired == m_Close ? Cancelled : int(std::find(m_Buttons.begin(), m_Buttons.end(), fired) - m_Buttons.begin()));
}

void DialogBox::OnFrame()
{
	// A long frame, such as one spent loading, counts as a thirtieth of a second, so the movement
	// isn't skipped.
	const float frame = std::min(Time::UnscaledFrame(), 1 / 30.f);
	// A box that has been open for ten seconds starts leaving at 0.2, so it takes no longer than
	// LeavingTime. One that had opened for just 0.1 goes back from there.
	if (m_IsLeaving) m_Opened = std::min(m_Opened, LeavingTime);
	m_Opened += m_IsLeaving ? -frame : frame;
	ShowOpened();
	if (m_Opened > 0 || !m_IsLeaving) return;
	s_State->box = nullptr;
	// Must come before ShowNext, whose new box registers its input under the same type.
	StopListening();
	Destroy(&Owner());
	ShowNext();
}

void DialogBox::ShowOpened()
{
	const glm::vec2 screen = glm::max(glm::vec2(Drawing::ScreenSize()), 1.f);
	m_Camera->orthographicSize = std::max(768 * screen.y / screen.x, 1024.f) / 2; // lying windows show more beside it
	const float t = std::clamp(m_Opened / (m_IsLeaving ? LeavingTime : OpeningTime), 0.f, 1.f);
	// Opening overshoots full size a little and settles. Leaving shrinks gently to begin with and
	// collapses in the last quarter; the 0.001 keeps the scale from becoming zero.
	m_Panel->SetLocalScale(m_IsLeaving ? glm::mix(0.9f, 1.f, Eased(Ease::OutQuad, t)) * std::min(1.f, 4 * t + 0.001f) : glm::mix(0.8f, 1.f, Eased(Ease::OutBack, t)));
	// Reaches full strength at two thirds of the opening, after 0.2 seconds.
	m_Veil->OwnMaterial()->SetColor(m_Veil->OwnMaterial()->Color().WithAlpha(m_Content.darkens ? VeilAlpha * std::min(t * 1.5f, 1.f) : 0));
	// He starts to rise at 0.15 seconds and is up at 0.45, later than the paper; on leaving he
	// sinks along with it.
	const float risen = m_IsLeaving ? t : std::clamp((m_Opened - HostDelay) / HostTime, 0.f, 1.f);
	const float edge = m_Sign->Owner().IsActive() ? SignHeight / 2 : 0; // of what he looks over
	// Limited by the paper's height so that he doesn't stick out below: a height of 294 allows 114
	// units, and from 350 on it is the full 170.
	const float top = m_Paper->Size().y / 2, hidden = std::min(170.f, 2 * top - 180); // behind the paper, whole
	m_Host->SetLocalPosition({0, top + edge - HostSunk - HostNeck * HostScale - hidden * (1 - Eased(Ease::OutBack, risen)), 0});
}

}
