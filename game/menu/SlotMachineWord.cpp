/*
 * Keeps a reel's position as a fractional number of words in m_Place and draws it with five boxes
 * on a turning drum. Dragging, keys and spins all change it through SetPlace; moves that run by
 * themselves go through GoAndSnap, which replaces the last one and ends by springing to a whole
 * word. Initialize must run before any of them, because Wrapped divides by the length of the word
 * list.
 */
#include "SlotMachineWord.h"
#include <Radaz.Audio/AudioManager.h>
#include <Radaz.Cameras/CameraManager.h>
#include <Radaz.Colors/Palette.h>
#include <engine/core/Numbers.h>
#include <engine/device/Device.h>
#include <game/meta/names/NameGenerationService.h>

namespace RadazTrovapark::MainMenu
{

REGISTER(SlotMachineWord)

using NameGeneration::NameGenerationService;
using Radaz::TouchInput::TouchEvent;
using Radaz::UI::Components::Text::BoundedText;

namespace
{

constexpr int BoxCount = 5;
constexpr float WordAngle = 74, DrumRadius = 54; // degrees, units
constexpr float WayOfWord = 70;                  // units that a finger moves for the next one
constexpr float MOMENTUM = 0.24f;                // part of a finger's speed that a reel keeps
constexpr float DECELERATION = 40;               // words a second, each second
constexpr int NUM_LOOPS_FIRST_WORD = 3;          // of a spin; each reel turns once more than the one above
constexpr float SpinSpeed = 13, SpinEnd = 2;     // words a second; words over which it slows down
// Below half a word, so that rounding doesn't pick the next word during the overrun.
constexpr float Overrun = 0.45f;                 // words; then it springs back
constexpr float SNAP_DURATION = 0.5f, SNAP_OVERSHOOT = 6;
const Color PlateColors[] = {Color::FromHex(0x8E80D6), Color::White};
const Color TextColors[] = {Radaz::Colors::Palette::Indigo, Radaz::Colors::Palette::Night};

}

void SlotMachineWord::OnWake()
{
	SwipeMoved.Add(this, &SlotMachineWord::OnSwipeMoved);
	m_TapUp->ButtonFiredResponse.Add(this, &SlotMachineWord::ScrollOneUp);
	m_TapDown->ButtonFiredResponse.Add(this, &SlotMachineWord::ScrollOneDown);
	for (int i = 0; i < BoxCount; ++i)
	{
		SceneObject* box = Copy(*m_BoxTemplate, m_Drum);
		m_Boxes.push_back({box->Get<Radaz::Sprites::RadazSprite>(), box->Find("Edge")->Get<Radaz::Sprites::RadazSprite>(), box->GetBelow<BoundedText>(true)});
	}
}

void SlotMachineWord::Initialize(const std::string& currentWord)
{
	m_WordList = m_WordType == eWordType::FIRST_WORD ? NameGenerationService::GetTitles()
		: m_WordType == eWordType::SECOND_WORD ? NameGenerationService::GetAdjectives() : NameGenerationService::GetNouns();
	// One empty word keeps the list usable when the service has none.
	if (m_WordList.empty()) m_WordList.emplace_back();
	const auto found = std::ranges::find(m_WordList, currentWord);
	SetPlace(found == m_WordList.end() ? 0 : float(found - m_WordList.begin()));
}

int SlotMachineWord::Wrapped(int word) const
{
	const int count = int(m_WordList.size());
	// The second step brings negative words into range: with 13 words, -1 becomes 12.
	return (word % count + count) % count;
}

const std::string& SlotMachineWord::SelectedWord() const { return m_WordList.at(size_t(Wrapped(int(std::lround(m_Place))))); }

void SlotMachineWord::SetPlace(float place)
{
	const bool isNext = std::lround(place) != std::lround(m_Place);
	m_Place = place;
	for (int i = 0; i < BoxCount; ++i) ShowBox(m_Boxes[size_t(i)], i);
	// Only a word that passes while the reel is dragged or under way ticks and is reported; the
	// spring back stays silent.
	if (!isNext || !IsBusy()) return;
	Radaz::Audio::AudioManager::Instance().PlaySFX("show/wheel_tick");
	WordShifted();
}

// Of the words that this box may show, the one next to the front.
void SlotMachineWord::ShowBox(Box& box, int number)
{
	// Box n shows only words n, n + 5, n + 10 and so on, before wrapping. At place 7, box 3 takes
	// lround(0.8) * 5 + 3 = 8, one word or 74 degrees from the front. A box changes its word when
	// it is 2.5 words away, behind the drum where it is hidden.
	const int word = int(std::lround((m_Place - float(number)) / BoxCount)) * BoxCount + number;
	const float angle = glm::radians((m_Place - float(word)) * WordAngle), front = std::cos(angle);
	SceneObject& object = box.plate->Owner();
	object.SetActive(front > 0.05f);
	if (!object.IsActive()) return;
	object.SetLocalPosition({0, DrumRadius * std::sin(angle), 0});
	object.SetLocalScale({0.95f + 0.05f * front, front, 1});
	box.plate->SetColor(Blend(PlateColors[0], PlateColors[1], front * front));
	box.edge->SetAlpha(std::clamp(front * 10 - 9, 0.f, 1.f));
	box.text->Need<TextMesh>().color = Blend(TextColors[0], TextColors[1], front);
	if (std::exchange(box.word, Wrapped(word)) != box.word) box.text->UpdateText(m_WordList[size_t(box.word)]);
}

// ---- movement ----

void SlotMachineWord::SetTouchesEnabled(bool enabled)
{
	for (const auto& key : {m_TapUp, m_TapDown}) key->SetEnabled(enabled);
}

Tween SlotMachineWord::WayTo(float place, float seconds)
{
	return Tween::To(this, [this] { return m_Place; }, [this](float value) { SetPlace(value); }, place, seconds);
}

void SlotMachineWord::GoAndSnap(Sequence way, float word)
{
	m_Way.Kill();
	m_IsOnItsWay = true;
	// The reel counts as on its way while way runs, but not during the spring back. The keys come
	// back only at the very end.
	m_Way = way.Call([this] { m_IsOnItsWay = false; }).Append(WayTo(word, SNAP_DURATION).Ease(Ease::OutBack, SNAP_OVERSHOOT)).Call([this] { SetTouchesEnabled(true); });
}

// One word at a time.
void SlotMachineWord::Push(int words)
{
	Interacted();
	SetTouchesEnabled(false);
	const float end = std::round(m_Place) + float(words);
	// From 4, one word up goes to 5.45 in 1.45 / 13 = 0.11 seconds, then back to 5. The factor
	// words also turns the overrun round for the other direction.
	GoAndSnap(Sequence(this).Append(WayTo(end + Overrun * float(words), (1 + Overrun) / SpinSpeed).Ease(Ease::Linear)), end);
}

void SlotMachineWord::Spin()
{
	const float end = std::round(m_Place) + float((NUM_LOOPS_FIRST_WORD + int(m_WordType)) * BoxCount);
	// From 0 the first reel has 15 words to go: 13 in one second, the last 2 and the overrun in
	// 0.38. OutQuad begins at twice its average speed, so the factor 2 lets the slowing set in
	// without a jerk.
	GoAndSnap(Sequence(this).Append(WayTo(end - SpinEnd, (end - SpinEnd - m_Place) / SpinSpeed).Ease(Ease::Linear))
		.Append(WayTo(end + Overrun, 2 * (SpinEnd + Overrun) / SpinSpeed).Ease(Ease::OutQuad)), end);
}

float SlotMachineWord::WordsOf(glm::vec2 way)
{
	const Camera& camera = *Radaz::Cameras::CameraManager::Instance().GUICamera();
	return (camera.PlaceAt(way * glm::vec2(Screen::Width(), Screen::Height())) - camera.PlaceAt({0, 0})).y / WayOfWord;
}

bool SlotMachineWord::OnTouchBegan(const TouchEvent& touch)
{
	// A touch during a push would kill the sequence that enables the keys again, so it is refused.
	if (!m_TapUp->IsEnabled || !SwipeDetector::OnTouchBegan(touch)) return false; // a key moves it just now
	m_Way.Kill();
	m_IsOnItsWay = false;
	m_IsTouched = true;
	Interacted();
	return true;
}

void SlotMachineWord::OnSwipeMoved(glm::vec2 step) { SetPlace(m_Place + WordsOf(step)); }

// Also after a tap it falls back to its word. A finger that is taken off it flings nothing: the name has been chosen.
void SlotMachineWord::OnTouchEnded(const TouchEvent& touch)
{
	SwipeDetector::OnTouchEnded(touch);
	if (!std::exchange(m_IsTouched, false)) return;
	const float speed = touch.Phase == TouchPhase::Cancelled ? 0 : WordsOf(CurrentMomentum()) * MOMENTUM;
	// The way of a steady braking: 20 words a second last 0.5 seconds and 5 words, so from 3.2 the
	// reel runs to 8.2 and snaps to 8.
	const float seconds = std::abs(speed) / DECELERATION, end = m_Place + speed * seconds / 2;
	GoAndSnap(Sequence(this).Append(WayTo(end, seconds).Ease(Ease::OutQuad)), std::round(end));
}

}
