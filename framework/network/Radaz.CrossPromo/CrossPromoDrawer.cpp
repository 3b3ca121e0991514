/*
 * Owns the tray's configuration and controller and counts app starts and game loops in the save
 * data. Load must come first: it counts the start and requests the document. Enable then checks
 * the configuration and launch count, makes the controller on first need and hands it the
 * location; a refusal ends in Disable, which may destroy the whole object.
 */
#include "CrossPromoDrawer.h"
#include "CrossPromoController.h"
#include <Radaz.Saving/SaveManager.h>

namespace Radaz::CrossPromo
{

REGISTER(CrossPromoDrawer)

using Saving::SaveManager;

namespace
{

PerRun<bool> s_IsReady;

void IncrementAndSaveCounter(const std::string& key)
{
	const int count = SaveManager::Instance().Load(key, 0);
	// Starts again at 0 just below the largest int, because adding 1 to that one would overflow.
	SaveManager::Instance().Save(key, count >= std::numeric_limits<int>::max() - 1 ? 0 : count + 1);
}

}

bool CrossPromoDrawer::IsReady() { return *s_IsReady; }
void CrossPromoDrawer::GameLoopCompleted() { IncrementAndSaveCounter(GameLoopsCountKey); }
CrossPromoConfiguration* CrossPromoDrawer::Configuration() const { return m_Configuration; }
CrossPromoController* CrossPromoDrawer::Controller() const { return _crossPromoController; }

// The tray itself is made when a screen wants it: at most starts none does.
void CrossPromoDrawer::Load(SceneObject* crossPromoController)
{
	m_Template = crossPromoController;
	IncrementAndSaveCounter(LaunchCountKey); // first: a screen may wait for the document
	m_Configuration = Configurations::DynamicConfiguration::Create<CrossPromoConfiguration>();
	m_Configuration->Updated.Add(this, [this](Configurations::DynamicConfiguration&) { OnConfigurationUpdated(); });
	m_Configuration->Load();
}

void CrossPromoDrawer::OnConfigurationUpdated()
{
	// Sends ConfigurationUpdated for the first document of a run; later updates change the
	// configuration without this event.
	if (std::exchange(*s_IsReady, true)) return;
	ConfigurationUpdated(*m_Configuration);
}

bool CrossPromoDrawer::ShouldSkipLocation(const std::string& locationName) const
{
	const CrossPromoLocation* location = m_Configuration ? m_Configuration->Location(locationName) : nullptr;
	// With SkipUntilSessionCount 3, starts 1 and 2 are skipped and the third isn't. A location
	// that isn't in the document is not skipped here.
	return location && SaveManager::Instance().Load(LaunchCountKey, 1) < location->SkipUntilSessionCount;
}

void CrossPromoDrawer::Enable(const std::string& location)
{
	if (!m_Configuration) return;
	if (!m_Configuration->Enabled || ShouldSkipLocation(location)) return Disable();
	if (!_crossPromoController)
	{
		_crossPromoController = Copy(m_Template->Need<CrossPromoController>(), &Owner(), Keep::World);
		_crossPromoController->Init(*m_Configuration);
	}
	if (!_crossPromoController->Enable(location)) Disable();
}

void CrossPromoDrawer::SetVisible(bool visible, bool instant)
{
	if (_crossPromoController) _crossPromoController->SetVisible(visible, instant);
}

void CrossPromoDrawer::Disable()
{
	if (!m_Configuration) return;
	SuppressExitGate = false;
	// Before the object is destroyed, so that an open tray still reports its closing.
	if (_crossPromoController) _crossPromoController->Disable();
	if (m_Configuration->DestroyCrossPromoOnDisable) Destroy(&Owner());
}

}
