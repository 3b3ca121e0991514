#include <Radaz.Flow/ViewComponent.h>
#include <game/meta/transitions/SceneTransitionManager.h>

namespace RadazTrovapark::Launch
{

// Stands in a screen that may follow one which has covered everything as it left.
class UncoversScreen : public Radaz::Flow::ViewComponent
{
public:
	void OnViewLoaded(const SharedParameters&) override
	{
		auto& transition = Transitions::SceneTransitionManager::Instance();
		if (transition.IsScreenHidden()) transition.ShowScreenFade();
	}

	FIELDS()
};
REGISTER(UncoversScreen)

}
