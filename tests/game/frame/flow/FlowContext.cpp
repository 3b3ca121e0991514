/*
 * Builds the same view twice over one saved state, to see that the second goes on where the first
 * was left. The Reader offers the saved state and passes on what happens to the view, the Book
 * picks the state to begin with, and the Pages write down what they hear. The saved state is
 * created outside the loop because it has to outlive the first view.
 */
#include "TestRun.h"
#include <game/frame/flow/FlowContext.h>

using namespace RadazTrovapark::Flow;

namespace
{

struct LastPage : SaveState
{
	std::string id;
	// An empty id means that no view has been closed yet, so the first one starts afresh.
	bool CanResume() const override { return !id.empty(); }
};

class Page : public FlowState
{
public:
	std::string told;
	void Initialize(const SharedParameters&) override { told += "new "; }
	void Resume(const SharedParameters&) override { told += "again "; }
	void LoseFocus(const SharedParameters&) override { told += "covered "; }
	void CloseView(const SharedParameters&) override { told += "closed "; }
};

class Book : public FlowContext
{
public:
	Ref<LastPage> last;
	std::string start = "first";
	std::string StartStateId() const override { return start; }
	void Resume(const SharedParameters& parameters, SaveState& saved) override
	{
		// This must come before the base class resumes, as StartStateId hands out this value.
		start = static_cast<LastPage&>(saved).id;
		FlowContext::Resume(parameters, saved);
	}
	void SaveAndClose() override { last->id = CurrentState()->StateId; }
};

class Reader : public FlowContextViewComponent
{
public:
	Ref<LastPage> last;
	::SaveState* SaveState() const override { return last; }
};

}

TEST_CASE("A view whose states are kept goes on in the one where it was left, and only that one hears what happens to it")
{
	TestRun run;
	const Ref<LastPage> last = DataAsset::New<LastPage>();
	// Both pages hear that the view begins or resumes, but only the current one hears that it is
	// covered and closed. The second pass expects to begin on the second page, whose id was saved
	// at the end of the first pass.
	for (const auto& [begins, toldFirst, toldSecond] : {std::array{"first", "new ", "new covered closed "}, {"second", "again ", "again covered closed "}})
	{
		SceneObject* object = SceneObject::New("Book");
		Book* book = object->Add<Book>();
		std::array pages{object->Add<Page>(), object->Add<Page>()};
		pages[0]->StateId = "first";
		pages[1]->StateId = "second";
		for (Page* page : pages) book->States.emplace_back(page);
		book->AssignContextToAllStates();
		Reader* reader = object->Add<Reader>();
		reader->last = book->last = last;
		reader->OnViewLoaded(nullptr);
		reader->OnViewOpened();
		CHECK(book->CurrentState()->StateId == begins);
		book->SetCurrentState("second");
		reader->LoseFocus(nullptr);
		reader->CloseView(nullptr);
		CHECK(pages[0]->told == toldFirst);
		CHECK(pages[1]->told == toldSecond);
	}
}
