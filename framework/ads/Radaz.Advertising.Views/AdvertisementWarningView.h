#pragma once
#include <Radaz.AgeGates/AgeGateTypes.h>
#include <Radaz.Events/EachOnce.h>
#include <Radaz.Flow/View.h>
#include <engine/canvas/RectTransform.h>
#include <engine/core/Scenes.h>

namespace Radaz::Advertising::Views
{

// Tells grown-ups that there are ads, asks how old the player is, or both, as the ads' document wants it. Then the flow goes on.
class AdvertisementWarningView : public Flow::View
{
public:
	static constexpr const char* PASSED_AGEGATE_KEY = "PASSED_ADVERTISEMENT_AGEGATE";

	static Events::EachOnce<>& OnDidPassAdWarningView();

	// Remembers how the question for the age has ended. False when the app ends with it, as the ads' document may want.
	static bool Settle(AgeGates::AgeGateChallengeResult result);

	void OnViewOpened() override;

protected:
	void OnFrame() override;
	virtual void ShowAdvertisementMessageBox();
	virtual void TriggerNextSceneFlowAction();

private:
	using Step = void (AdvertisementWarningView::*)();

	Step FirstStep() const;
	Step StepAfterMessage() const;
	Step StepAfterAgeGate() const;
	void ShowAdvertisementAgeGate();
	void OnAgeGateClosed(AgeGates::AgeGateChallengeResult result);

	std::string m_NextSceneActionKey = "GO_TO_MAIN_MENU";
	std::string m_DialogMessageKey = "AGEGATE_DISABLE_ADS";
	Scenes::Mode m_SceneLoadingMode = Scenes::Mode::Additive; // of that action
	Ref<RectTransform> m_Example; // a template: how ads look

	Step m_Next = nullptr; // as soon as no screen is on its way

	FIELDS(m_NextSceneActionKey, m_SceneLoadingMode, m_DialogMessageKey, m_Example)
};

}
