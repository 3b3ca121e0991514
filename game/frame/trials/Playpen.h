#pragma once
#include <engine/scripts/Monkey.h>

namespace RadazTrovapark
{

class eGames;

// Keeps random fingers in the game that the app was started in. They leave the home buttons and the back key alone, and where a
// way has led to the main menu all the same, they are back in the game at once. From any other scene they may go where they like.
class Playpen : public Component
{
public:
	static void PutRound(Monkey& monkey);

protected:
	void OnFrame() override;

private:
	Ref<Monkey> m_Monkey;
	const eGames* m_Game = nullptr;
};

}
