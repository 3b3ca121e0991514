#pragma once
#include <engine/animation/IAnimatedFields.h>
#include <engine/core/Class.h>
#include <engine/core/Component.h>

namespace RadazTrovapark::Host
{

// The picture on the host's screen. Clips change his mood and his mouth apart from each other, so that he speaks in all moods.
class Face : public Component, public IAnimatedFields
{
public:
	void OnFieldsAnimated() override;

private:
	std::string m_Mood = "neutral";
	std::string m_Mouth = "0"; // to 3; 0 is shut

	FIELDS(m_Mood, m_Mouth)
};

}
