/*
 * Builds the two rating dialogs and the components on their prefabs. The request with stars leads
 * through an age gate to the manager, which opens the store. The popup with faces notes in a
 * shared state how it was left; its Closed handler reads that to report the reason and to decide
 * whether platform requests may go on in this run. Both dialogs pause voices while they are open.
 */
#include "RateThisAppDialogBuilder.h"
#include "RateThisAppManager.h"
#include "RatingsTelemetry.h"
#include <Radaz.AgeGates/AgeGateBuilder.h>
#include <Radaz.Audio.Voiceovers/VoiceoverManager.h>
#include <Radaz.Audio/AudioManager.h>
#include <Radaz.Flow/FlowManager.h>
#include <Radaz.UI.Views/Dialogs/DialogPromptView.h>
#include <engine/animation/Tween.h>

namespace Radaz::Ratings
{

REGISTER(RateThisAppFaces)
REGISTER(RateThisAppPromptStars)

using namespace Radaz::UI::Views::Dialogs;

namespace
{

RectTransform* CopyOf(const char* path) { return Copy(Resources::Need<RectTransform>(path)); }

// Nobody speaks while the player is asked.
void SilenceVoices(DialogBuilder& dialog)
{
	// Shared by both handlers, which outlive this call. It is set only if the pause was made here.
	const auto isOurs = std::make_shared<bool>(false); // somebody else's pause goes on afterwards
	dialog.Opened.Add([isOurs]
	{
		auto& host = Audio::Voiceovers::VoiceoverManager::Instance();
		if (!Audio::AudioManager::Instance().IsVOEnabled() || host.IsPaused()) return;
		*isOurs = true;
		host.Pause();
		Audio::AudioManager::Instance().PauseVOSFX();
	});
	dialog.Closed.Add([isOurs]
	{
		// The exchange also clears the flag, so one pause is resumed at most once.
		if (!std::exchange(*isOurs, false)) return;
		Audio::Voiceovers::VoiceoverManager::Instance().Resume();
		Audio::AudioManager::Instance().ResumeVOSFX();
	});
}

}

// ---- the request ----

void RateThisAppDialogBuilder::Show() const
{
	DialogBuilder dialog;
	dialog.IsLocalized = true;
	dialog.IsInternetEnabled = true;
	dialog.TitleText = "RATE_APP_BTN";
	dialog.MessageText = "RATE_THIS_APP_MSG";
	dialog.ConfirmButtonText = "RATE_THIS_APP_YES";
	dialog.FlowParameters.Set(DialogPromptView::FlowParameterKeys::ConfirmIcon, "star");
	dialog.AddContent(CopyOf("Prefabs/ratings/Stars"));
	SilenceVoices(dialog);
	dialog.Confirmed.Add(&RateThisAppDialogBuilder::OnConfirmButtonPressed);
	// The event is copied into the handler, since the builder may be gone by the time the dialog
	// closes.
	dialog.Closed.Add([closed = Closed] { closed(); });
	dialog.ShowDialog();
}

// The request closes by itself when the gate above it has gone.
void RateThisAppDialogBuilder::OnConfirmButtonPressed()
{
	AgeGates::AgeGateBuilder gate;
	gate.FiringLocation = "RateThisApp";
	gate.Succeeded.Add([] { RateThisAppManager::Instance().HandleRateItPressed(); });
	gate.ShowAgeGate();
}

// ---- the faces ----

void RateThisAppFacesPopup::Show() const
{
	struct State { std::string entryPoint, trigger; };
	const auto* view = Flow::FlowManager::Instance().CurrentView();
	// The view is noted now, because by the time of closing the dialog itself may be the current
	// one.
	const auto state = std::make_shared<State>(State{view ? view->Key : "", ""});
	RectTransform* content = CopyOf("Prefabs/ratings/TwoFaces");
	auto& faces = content->Need<RateThisAppFaces>();
	faces.FaceReleased.Add([state, ratings = m_TriggerRatings](const std::string& name)
	{
		const bool isHappy = name == "Happy";
		// Set before closing, as the Closed handler takes an empty trigger for the close button.
		state->trigger = name;
		RatingsTelemetry::Count(isHappy ? &RateThisAppTracking::HappyFacePopupCount : &RateThisAppTracking::NeutralFacePopupCount);
		DialogPromptView::CloseView();
		if (isHappy) ratings();
	});
	faces.FocusLost.Add([state] { state->trigger = "LeaveApp"; });
	// Coming back closes the popup. The trigger is then "LeaveApp", so this isn't counted as a use
	// of the close button.
	faces.FocusGained.Add(&DialogPromptView::CloseView);

	DialogBuilder dialog;
	dialog.IsLocalized = true;
	dialog.MessageText = "RATE_THIS_APP_MSG";
	dialog.AddContent(content);
	SilenceVoices(dialog);
	dialog.Closed.Add([state]
	{
		if (state->trigger.empty())
		{
			state->trigger = "CloseButton";
			RatingsTelemetry::Count(&RateThisAppTracking::CloseButtonPopupCount);
		}
		// Anything but the happy face ends the requests for this run: ShouldShowRateThisApp and
		// TriggerRateThisApp both check this flag.
		if (state->trigger != "Happy") RateThisAppManager::Instance().ShowPlatformRatings = false;
		RatingsTelemetry::LogClosed(state->entryPoint, state->trigger);
	});
	dialog.ShowDialog();
}

void RateThisAppFaces::OnWake()
{
	// The button's object name is the answer passed on; the popup compares it with "Happy", so
	// renaming that object in the prefab would break the happy path.
	for (const auto& face : m_Faces) face->Released.Add(this, [this, name = face->Owner().Name()](auto&) { FaceReleased(name); });
}

void RateThisAppFaces::OnAppPause(bool isPaused)
{
	if (isPaused) FocusLost();
	else if (m_HasLostFocus) FocusGained();
	m_HasLostFocus = isPaused;
}

void RateThisAppPromptStars::OnStart()
{
	constexpr float Apart = 0.06f, Rising = 0.25f; // seconds
	Owner().SetSiblingIndex(0);
	Need<RectTransform>().MarkForLayout();
	Audio::AudioManager::Instance().PlayUISFX("show/sparkle");
	for (size_t i = 0; i < m_Stars.size(); ++i)
	{
		SceneObject* star = m_Stars[i];
		// The size set in the prefab is read before the star is shrunk, as it is the target of the
		// tween.
		const float size = star->LocalScale().x;
		star->SetLocalScale(0.001f);
		// Star 0 starts after 0.3 seconds and star 2 after 0.3 + 2 * 0.06 = 0.42, reaching its
		// size at 0.67.
		Tween::Scale(star, size, Rising).After(0.3f + float(i) * Apart).Ease(Ease::OutBack);
	}
}

}
