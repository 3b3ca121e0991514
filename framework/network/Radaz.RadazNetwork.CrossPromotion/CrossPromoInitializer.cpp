/*
 * Hands the prefab to the tray's single instance and reports success at once.
 */
#include <Radaz.CrossPromo/CrossPromoDrawer.h>
#include <Radaz.Initialization/ModuleInitializer.h>

namespace Radaz::RadazNetwork::Drawer
{

using CrossPromo::CrossPromoDrawer;

// Loads the tray of sibling apps.
class CrossPromoInitializer : public Initialization::ModuleInitializer<>
{
protected:
	void InitializeModule() override
	{
		CrossPromoDrawer::Instance().Load(_crossPromoControllerPrefab);
		OnSuccess();
	}
	// Whether an instance exists is asked first, so that Instance() is called only when there is
	// one. The tray's own configuration decides, not a flag kept here.
	bool IsModuleInitialized() const override { return !CrossPromoDrawer::IsInstanceNull() && CrossPromoDrawer::Instance().Configuration(); } // the landing page may ask first

private:
	Ref<SceneObject> _crossPromoControllerPrefab;

	FIELDS(_crossPromoControllerPrefab)
};

REGISTER(CrossPromoInitializer)

}
