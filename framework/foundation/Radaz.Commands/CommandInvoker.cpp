#include "CommandInvoker.h"

namespace Radaz::Commands
{

namespace
{

using Commands = std::vector<std::shared_ptr<ICommand>>;

// Runs the last command of one list, which then is the last of the other.
std::shared_ptr<ICommand> Pass(Commands& from, Commands& to, void (ICommand::*run)())
{
	if (from.empty()) return nullptr;
	const auto command = from.back();
	from.pop_back();
	(*command.*run)();
	to.push_back(command);
	return command;
}

}

void CommandInvoker::Execute(std::shared_ptr<ICommand> command)
{
	if (!command) throw ArgumentNullError("command");
	command->Execute();
	_previous.push_back(std::move(command));
	_next.clear();
}

std::shared_ptr<ICommand> CommandInvoker::ExecuteNext() { return Pass(_next, _previous, &ICommand::Execute); }
std::shared_ptr<ICommand> CommandInvoker::RevertPrevious() { return Pass(_previous, _next, &ICommand::Revert); }

void CommandInvoker::Clear()
{
	for (auto* commands : {&_next, &_previous})
		while (!commands->empty())
		{
			const auto command = commands->back();
			commands->pop_back(); // first, or one that fails would be in the way for ever
			command->Dispose();
		}
}

}
