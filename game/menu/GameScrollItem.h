#pragma once
#include <Radaz.Sprites/RadazSprite.h>
#include <game/meta/schedule/GameScheduleService.h>

namespace RadazTrovapark::MainMenu
{

// A game's tile on the wheel, closed. While it rests in the middle, an OpenTile stands in its place.
class GameScrollItem : public Component
{
public:
	static constexpr const char* SPRITE_COLLECTION_PATH = "SpriteAtlases/GameTiles/{0}/{0}Data";
	static constexpr const char* GAME_TILE_FORMAT = "GameCard_{0}";
	static constexpr const char* TITLE_FORMAT = "Title_{0}_en"; // on the wheel and at the vote a game has one name all over the world

	// Shows one of a game's own drawings; {0} stands for the game. With a material it looks like that one.
	static void ShowDrawing(Radaz::Sprites::RadazSprite& sprite, const eGames& game, const std::string& format, const Material* look = nullptr);

	static void LoadDrawings(const eGames& game, std::initializer_list<std::string> formats); // while the menu goes on

	void Initialize(int id, const eGames& game);

	int ItemID() const { return m_ItemID; }
	const eGames& Game() const { return *m_Game; }
	const std::string& GameID() const { return m_Game->Value(); }
	float CurrentPositionRatio() const { return m_CurrentPositionRatio; }

	void SetPlace(float ratio);  // beyond the visible part of the wheel it is switched off
	void SetOpen(bool isOpen);   // something else is seen in its place
	void ShowStatus(std::optional<GameSchedule::GameScheduleService::eGameStatus> status = {}); // today's, unless one is given
	GameSchedule::GameScheduleService::eGameStatus Status() const { return m_Status; } // the same as long as the player looks on, whatever the clock says
	void SetFlight(float flight, bool isForwards); // 0 to 1, how much it is blurred; forwards: down

private:
	void Show();

	Ref<Radaz::Sprites::RadazSprite> m_Card, m_Frame, m_Edge;
	Ref<Radaz::Sprites::RadazSprite> m_Badge; // of a game that comes or leaves soon
	Ref<Radaz::Sprites::RadazSprite> m_Trail; // in the game's colour, while the wheel flies
	Ref<Material> m_CardMaterial;
	int m_ItemID = 0;
	const eGames* m_Game = nullptr;
	GameSchedule::GameScheduleService::eGameStatus m_Status = GameSchedule::GameScheduleService::eGameStatus::DEFAULT;
	float m_CurrentPositionRatio = 0;
	float m_CardAlpha = 1;
	bool m_IsOpen = false;

	FIELDS(m_Card, m_Frame, m_Edge, m_Badge, m_Trail, m_CardMaterial)
};

}
