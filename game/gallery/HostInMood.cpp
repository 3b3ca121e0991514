/*
 * Triggers the Animator once with m_Mood and passes taps to the Chatter.
 */
#include "HostInMood.h"

namespace RadazTrovapark::Gallery
{

REGISTER(HostInMood)

void HostInMood::OnStart()
{
	Need<Animator>().SetTrigger(m_Mood);
	Need<Touchable>().Tapped.Add(this, [chatter = &Need<Chatter>()] { chatter->SayNext(); });
}

}
