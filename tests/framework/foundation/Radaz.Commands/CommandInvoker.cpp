/*
 * Takes an invoker back and forth through commands that set one int, then checks commands whose
 * receiver is gone.
 */
#include <Radaz.Commands/CommandInvoker.h>
#include <doctest/doctest.h>

using namespace Radaz::Commands;

TEST_CASE("Commands are undone and done again")
{
	int value = 0, receiver = 0;
	const auto set = [&](int next)
	{
		return std::make_shared<SetPrivateValueCommand<int, int>>(&receiver, next, [&] { return value; }, [&](int v) { value = v; });
	};
	CommandInvoker invoker;
	const auto a = set(1), b = set(2);
	invoker.Execute(a);
	invoker.Execute(b);
	CHECK(invoker.RevertPrevious() == b);
	CHECK(value == 1);
	CHECK(invoker.ExecuteNext() == b);
	value = 7; // by other code
	// Undoing b restores the 1 it found when it ran, whatever other code has written since.
	invoker.RevertPrevious();
	CHECK(value == 1);
	// A new command after an undo drops b from what could be done again; the two undos below then
	// lead from 5 to 1 to 0.
	invoker.Execute(set(5));
	CHECK_FALSE(invoker.HasNext());
	invoker.RevertPrevious();
	invoker.RevertPrevious();
	CHECK(value == 0);
	CHECK(invoker.RevertPrevious() == nullptr);
	CHECK_THROWS_AS(invoker.Execute(nullptr), Radaz::ArgumentNullError);
	invoker.Clear();
	CHECK_FALSE(invoker.HasNext());
	CHECK_THROWS_AS(a->Execute(), Radaz::ArgumentNullError); // it has been disposed of

	auto object = std::make_unique<Engine::Object>();
	SetPrivateValueCommand<Engine::Object, int> late(object.get(), 1, [&] { return value; }, [&](int v) { value = v; });
	object = nullptr;
	CHECK_THROWS_AS(late.Execute(), Radaz::ArgumentNullError);
}
