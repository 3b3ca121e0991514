#pragma once
#include <engine/core/Class.h>
#include <engine/core/Component.h>

namespace RadazTrovapark::Gallery
{

// All classes that scene files can name, in a developers' window; a field filters them.
class ClassList : public Component
{
protected:
	void OnFrame() override;

private:
	bool m_IsOpen = true;
	std::string m_Filter;
	float m_Scroll = 0;

	FIELDS(m_IsOpen)
};

}
