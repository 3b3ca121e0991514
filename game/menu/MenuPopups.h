#pragma once
#include "NameGenerator.h"
#include <Radaz.Flow/View.h>

namespace RadazTrovapark::MainMenu
{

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
