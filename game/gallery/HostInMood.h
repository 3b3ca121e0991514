#pragma once
#include "Chatter.h"
#include "Touchable.h"

namespace RadazTrovapark::Gallery
{

// The host in one mood for good. Tapped, he says something in it. It stands beside his Chatter and a Touchable.
class HostInMood : public Component
{
protected:
	void OnStart() override;

private:
	std::string m_Mood;

	FIELDS(m_Mood)
};

}
