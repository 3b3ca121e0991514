/*
 * Fills a scroll list with copies of one row, each with a made-up title, and highlights the row
 * that is tapped. The rows have to exist before Initialization is called.
 */
#include "SongList.h"
#include <engine/animation/Tween.h>
#include <engine/text/TextMesh.h>

namespace RadazTrovapark::Gallery
{

REGISTER(SongList)

namespace
{

constexpr const char* First[] = {"Robot", "Jelly", "Rocket", "Bubble", "Pickle", "Moon", "Cactus", "Wobbly", "Sleepy", "Turbo"};
constexpr const char* Second[] = {"Samba", "Boogie", "Parade", "Lullaby", "Polka", "Hop", "Disco", "Waltz", "March"};

}

void SongList::OnWake()
{
	for (int i = 0; i < m_Count; ++i)
	{
		SceneObject* row = Copy(*m_Row, &ScrollData->Owner());
		row->SetName(fmt::format("Song{:04}", i + 1));
		// IDs count from 0, names and numbers from 1: ID 0 is Song0001.
		row->Need<Radaz::UI::Scrollers::ScrollDataItem>().SetItemID(std::to_string(i));
		// Ten and nine words share no factor, so 90 titles pass before one returns; the eleventh
		// is Robot Boogie.
		row->Find("Row/Title")->Need<TextMesh>().text = fmt::format("{} {}", First[i % std::size(First)], Second[i % std::size(Second)]);
		row->Find("Row/Number")->Need<TextMesh>().text = std::to_string(i + 1);
	}
	ScrollData->Initialization(true);
}

void SongList::OnItemTouchTap(Radaz::UI::Scrollers::ItemContainer& container)
{
	ScrollData->HighlightItem(container.ItemID);
	Tween::PunchScale(container.Item(), {0.03f, -0.06f, 0}, 0.3f, 2);
}

}
