#pragma once
#include <game/meta/dialogue/DialogueSequence.h>

namespace RadazTrovapark::Gallery
{

// The host says one thing after the other.
class TalkShow : public Component
{
protected:
	void OnStart() override;
	void OnDestroy() override;

private:
	void SayNext();

	std::vector<Ref<Dialogue::DialogueSequence>> m_Sequences;
	size_t m_Next = 0;

	FIELDS(m_Sequences)
};

}
