#pragma once
#include "NameGenerator.h"
#include <Radaz.Flow/View.h>

namespace RadazTrovapark::MainMenu
{

// The sign that the show is closed. Nobody can put it away; it goes when the configuration opens the show again.
class LockoutView : public Radaz::Flow::View
{
protected:
	void OnFrame() override;

	FIELDS()
};

// The name machine over the menu, which opens anew with the new name.
class NameGeneratorView : public Radaz::Flow::View
{
public:
	void OnViewLoaded(const SharedParameters& parameters) override;

private:
	void OnNameChosen();

	Ref<NameGenerator> m_NameGenerator;

	FIELDS(m_NameGenerator)
};

}
