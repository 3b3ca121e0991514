#include <Radaz.Initialization/ModuleInitializer.h>

namespace Radaz::Tweening::Initialization
{

// Tweens need no preparation. The module is there so that start-up lists and others' dependencies can name it.
class TweenInitializer : public Radaz::Initialization::ModuleInitializer<>
{
protected:
	void InitializeModule() override { OnSuccess(); }
	bool IsModuleInitialized() const override { return true; }

	FIELDS()
};
REGISTER(TweenInitializer)

}
