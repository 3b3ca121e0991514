#pragma once
#include <engine/scripts/Monkey.h>

namespace RadazTrovapark
{

class eGames;

// Where those lie that can be seen and pressed, in the world and on canvases, in pixels. Random fingers aim at them.
std::vector<glm::vec2> ShownButtons();

// Keeps random fingers in the game that the app was started in. They leave the back key alone, and the home buttons for a while;
// from the main menu they are back in the game at once. From any other scene they may go where they like.
class Playpen : public Component
{
public:
	static void PutRound(Monkey& monkey);

protected:
	void OnFrame() override;

private:
	Ref<Monkey> m_Monkey;
	const eGames* m_Game = nullptr;
	float m_StaysUntil = 0; // in real time
};

}
