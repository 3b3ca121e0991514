/*
 * Runs the machine on which the player mixes three words and confirms them as a name. OnWake
 * connects buttons and reels; Initialize fills the reels from the save and lets the machine grow.
 * From then on OnFrame asks whether a reel is busy, and that one answer moves the tongue, gives
 * touches back and counts the idle time. Confirming sets m_IsConfirmed for good, after which
 * OnFrame gives no more hints and no touches back.
 */
#include "NameGenerator.h"
#include "WindowHeight.h"
#include <Radaz.Audio/AudioManager.h>
#include <Radaz.Saving/SaveManager.h>
#include <Radaz.TouchInput/TouchManager.h>
#include <engine/core/Time.h>
#include <engine/device/Device.h>
#include <game/meta/dialogue/DialogueManager.h>
#include <game/meta/names/NameGenerationService.h>
#include <game/meta/schedule/QZKSession.h>
#include <game/meta/telemetry/Telemetry.h>

namespace RadazTrovapark::MainMenu
{

REGISTER(NameGenerator)

using NameGeneration::NameGenerationService;
using Radaz::Audio::AudioManager;
using Radaz::Saving::SaveManager;

namespace
{

constexpr const char* WordKeys[] = {NameGenerationService::FIRST_GENERATED_NAME_KEY, NameGenerationService::SECOND_GENERATED_NAME_KEY, NameGenerationService::THIRD_GENERATED_NAME_KEY};
constexpr float TransitionTime = 0.3f;
constexpr float PupilHeight = -22, PupilWay = 9; // in the eye
constexpr float LeverDown = -62;                 // degrees

}

void NameGenerator::OnWake()
{
	m_RandomizeButton->ButtonFiredResponse.Add(this, &NameGenerator::GenerateNewName);
	m_ConfirmButton->ButtonFiredResponse.Add(this, &NameGenerator::OnConfirmButtonFired);
	for (SlotMachineWord* word : m_Words)
	{
		word->Interacted.Add([this, word] { LookAt(word->Owner().LocalPosition().y); });
		word->WordShifted.Add(this, &NameGenerator::OnWordShifted);
	}
}

void NameGenerator::Initialize(const Callback<>& confirmButtonResponse)
{
	m_OnConfirmed = confirmButtonResponse;
	if (Sessions::QZKSession::CurrentStep() == Sessions::eSessionSteps::SESSION_1_STEP_4) NameGenerationService::RegenerateSavedFullName(); // no player's choice yet
	// m_Words must hold exactly three: WordKeys has three entries, and ShowTongue asks for the
	// indexes 0 to 2.
	for (size_t i = 0; i < m_Words.size(); ++i) m_Words[i]->Initialize(SaveManager::Instance().Load(WordKeys[i], std::string()));
	AudioManager::Instance().PlaySFX("show/name_wheel");
	Screen::SizeChanged().Add(this, &NameGenerator::Arrange);
	Arrange();
	// Arrange has just set the full size, so it is read here before the machine shrinks to 0.01
	// and grows back to it.
	const glm::vec3 size = m_Machine->LocalScale();
	m_Machine->SetLocalScale(0.01f);
	Tween::Scale(m_Machine, size, TransitionTime).Ease(Ease::OutBack);
	m_IsSpinning = true; // so that the tongue comes out with the name
	ShowTongue(false);
	SetSelectionFrameToIdle({});
}

void NameGenerator::PlaySelectionFrame(const std::string& animation)
{
	using Radaz::Animations::WrapMode;
	if (m_SelectionFrameAnimation) m_SelectionFrameAnimation->Play(animation, {.WrapMode = WrapMode::ClampForever, .ClipEndedCallback = {this, &NameGenerator::SetSelectionFrameToIdle}});
}

void NameGenerator::SetSelectionFrameToIdle(const std::string&)
{
	if (m_SelectionFrameAnimation) m_SelectionFrameAnimation->Play(m_IdleAnimation, {.WrapMode = Radaz::Animations::WrapMode::Loop});
}

// The host beside the desk leaves the tongue free.
void NameGenerator::Arrange()
{
	const float high = WindowHeight::Ratio();
	Tweens::Kill(m_Machine);
	// At a ratio of 0.5 the scale is 0.95 and the height 110.5. A resize while the machine still
	// grows kills that tween and sets the full size at once.
	m_Machine->SetLocalScale(glm::mix(0.9f, 1.f, high));
	m_Machine->SetLocalPosition({0, glm::mix(128.f, 93.f, high), 0});
}

void NameGenerator::OnFrame()
{
	const bool isBusy = std::ranges::any_of(m_Words, [](const auto& word) { return word->IsBusy(); });
	if (isBusy) m_Stillness = 0;
	// Acts only on the frame where the answer changes: out when the last reel stops, in when the
	// first one starts.
	if (std::exchange(m_IsSpinning, isBusy) != isBusy) ShowTongue(!isBusy);
	if (!isBusy && !m_IsConfirmed) m_TouchesOff.End();
	// Counts from the last busy frame or touch. A hint sets it back to 0, so the next one comes
	// after five more idle seconds.
	if ((m_Stillness += Time::Frame()) < IDLE_TIME || m_IsConfirmed) return;
	m_Stillness = 0;
	Tween::PunchTurn(m_Lever, {0, 0, -14}, 0.8f, 2);
	m_ConfirmButton->SetGlitchKeyword(true);
}

void NameGenerator::OnInteracted()
{
	m_Stillness = 0;
	m_ConfirmButton->SetGlitchKeyword(false);
}

void NameGenerator::ShowTongue(bool isOut)
{
	if (isOut) m_NameDisplay->ShowName(NameGenerationService::FullNameOf(m_Words.at(0)->SelectedWord(), m_Words.at(1)->SelectedWord(), m_Words.at(2)->SelectedWord()));
	if (isOut) AudioManager::Instance().PlaySFX("show/tongue");
	Tweens::Kill(m_Tongue);
	Tween::Scale(m_Tongue, Axis::Y, isOut ? 1 : 0.01f, isOut ? 0.25f : 0.12f).Ease(isOut ? Ease::OutBack : Ease::InQuad);
}

void NameGenerator::LookAt(float height)
{
	OnInteracted();
	// A word 150 units up or down already turns the eyes fully. One at 75 gives 0.5 * 9 = 4.5, so
	// the pupils go to -22 + 4.5 = -17.5.
	const float way = std::clamp(height / 150, -1.f, 1.f) * PupilWay;
	for (SceneObject* pupil : m_Pupils)
	{
		Tweens::Kill(pupil);
		Tween::MoveLocal(pupil, Axis::Y, PupilHeight + way, 0.08f);
	}
}

void NameGenerator::GenerateNewName()
{
	m_RandomizerUsed = true;
	OnInteracted();
	// OnFrame ends this claim on the first frame without a busy reel.
	m_TouchesOff = Radaz::TouchInput::TouchManager::ClaimTouchesOff();
	for (SlotMachineWord* word : m_Words) word->Spin();
	AudioManager::Instance().PlaySFX("show/lever");
	Tweens::Kill(m_Lever);
	Sequence(m_Lever).Append(Tween::Turn(m_Lever, LeverDown, 0.12f)).Append(Tween::Turn(m_Lever, -8, 0.23f).Ease(Ease::OutBack, 3));
}

void NameGenerator::OnConfirmButtonFired()
{
	const bool isOnItsWay = std::ranges::any_of(m_Words, [](const auto& word) { return word->IsOnItsWay(); }); // a finger that rests on a reel is no reason to wait
	// The order matters: a press while a reel still moves must not set m_IsConfirmed, or the later
	// press that counts would be ignored.
	if (isOnItsWay || std::exchange(m_IsConfirmed, true)) return;
	m_TouchesOff = Radaz::TouchInput::TouchManager::ClaimTouchesOff(); // it stands as it was when she said that it is hers
	for (size_t i = 0; i < m_Words.size(); ++i) SaveManager::Instance().Save(WordKeys[i], m_Words[i]->SelectedWord());
	SaveManager::Instance().Save();
	Telemetry::UserNameSelected(m_RandomizerUsed);
	PlaySelectionFrame(m_ConfirmAnimation);
	Dialogue::DialogueManager::Instance().AnswerPlayer(m_NameChosenVO);
	m_OnConfirmed();
}

void NameGenerator::Hide(const Callback<>& onHidden)
{
	AudioManager::Instance().PlaySFX("show/gulp");
	for (SceneObject* object : {m_Machine.Get(), &m_ConfirmButton->Owner(), &m_RandomizeButton->Owner()}) Tween::Scale(object, 0.01f, TransitionTime).Ease(Ease::InBack);
	// One delay as long as the shrinking calls back once for all three objects.
	Tween::Delay(this, TransitionTime, onHidden);
}

}
