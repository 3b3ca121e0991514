#pragma once
#include <Radaz.Advertising/Services/AdStatusListener.h>
#include <Radaz.Flow/View.h>
#include <Radaz.UI.Components/UIButton.h>

namespace Radaz::Advertising::Views
{

// Says that an ad comes, and shows it. Whoever doesn't want to wait goes on at once, and nobody waits for long: one lamp after
// the other goes out, and then the flow goes on anyway.
class AdvertisementIntroView : public Flow::View
{
public:
	void OnViewOpened() override;
	virtual void GoToNextScene();

protected:
	void OnWake() override;
	void OnFrame() override;
	virtual void OnInterstitialClick() { _timeoutTimer.Stop(); }

private:
	void PreloadResult(bool isLoaded, const std::string& location);
	void OnAdStatusReceived(Services::AdStatusListener& listener);

	std::string _actionKey = "GO_TO_MAIN_MENU";
	std::vector<Ref<UI::Components::UIButton>> m_SkipButtons;
	std::vector<Ref<SceneObject>> m_Lamps; // one for each share of the time

	Timing::AutoTimer _timeoutTimer{0};
	bool m_IsDone = false, _isWaitingOnFlow = false;

	FIELDS(_actionKey, m_SkipButtons, m_Lamps)
};

}
