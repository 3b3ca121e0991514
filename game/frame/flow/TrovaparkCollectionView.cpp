/*
 * Hands View's own opening and closing sequences to the hexagon transition as callbacks, so they
 * run when the transition manager calls them, not at once.
 */
#include "TrovaparkCollectionView.h"
#include <game/meta/transitions/SceneTransitionManager.h>

namespace RadazTrovapark
{

using Transitions::SceneTransitionManager;

void TrovaparkCollectionView::StartOpeningSequence()
{
	SceneTransitionManager::Instance().ShowScreenHex({this, [this] { View::StartOpeningSequence(); }});
}

void TrovaparkCollectionView::StartClosingSequence()
{
	SceneTransitionManager::Instance().HideScreenHex({this, [this] { View::StartClosingSequence(); }});
}

}
