#pragma once
#include <Radaz.Patterns/Singleton/SingletonComponent.h>

namespace Radaz::CrossPromo
{

class CrossPromoConfiguration;
class CrossPromoController;

// The tray of sibling apps. Screens that have one say when it may come and when it has to go; its document decides the rest.
//
//     CrossPromoDrawer::Instance().Enable("LandingPage");
class CrossPromoDrawer : public Patterns::Singleton::SingletonComponent<CrossPromoDrawer>
{
public:
	static constexpr const char *LaunchCountKey = "CrossPromoLaunchCount", *GameLoopsCountKey = "CrossPromoGameLoopsCount";

	Event<CrossPromoConfiguration&> ConfigurationUpdated; // once, when its document is there
	Event<> TrayOpened, TrayClosed;
	Event<const std::vector<std::string>&> CrossPromoClosed; // the tray, with the codes of those whose icons were tapped
	bool SuppressExitGate = false;                        // a grown-up has let the player pass already

	static bool IsReady(); // there has been a document in this run
	static void GameLoopCompleted(); // one more round is over

	void Load(SceneObject* crossPromoController); // a template; at each start
	void Enable(const std::string& location);
	void Disable();                               // and it goes for this run, unless the document keeps it
	void SetVisible(bool visible, bool instant);  // makes room for something else for a while
	bool ShouldSkipLocation(const std::string& locationName) const;

	CrossPromoConfiguration* Configuration() const; // none before Load
	CrossPromoController* Controller() const;         // none before Enable; it tells how the tray is, and can be told to open or close it

private:
	void OnConfigurationUpdated();

	Ref<SceneObject> m_Template;
	Ref<CrossPromoConfiguration> m_Configuration;
	Ref<CrossPromoController> _crossPromoController;

	FIELDS()
};

}
