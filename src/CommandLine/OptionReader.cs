using System.CommandLine;
using System.CommandLine.Help;

namespace Sevens.CommandLine;

/// <summary>
/// Reads the command line of the game and of every tool. Declare each option with what to do with its value, then call <see cref="Read"/>.
/// Every mistake is a <see cref="FormatException"/> of one line; the library alone would print the whole help with it.
/// </summary>
public sealed class OptionReader(string program, string description)
{
    private readonly Command command = new(program, description) { new HelpOption("--help", "-h") };
    private readonly List<Action<ParseResult>> steps = [];

    /// <summary>An option without a value.</summary>
    public void Flag(string name, string help, Action set)
    {
        var option = new Option<bool>(name) { Description = help, Arity = ArgumentArity.Zero };
        command.Add(option);
        steps.Add(parsed =>
        {
            if (parsed.GetValue(option))
                set();
        });
    }

    /// <param name="example">Stands for the value in the help.</param>
    /// <param name="take">Throws a <see cref="FormatException"/> for a bad value; <see cref="Values"/> reads the usual kinds.</param>
    public void Value(string name, string example, string help, Action<string> take)
    {
        var option = new Option<string>(name) { Description = help, HelpName = example };
        command.Add(option);
        steps.Add(parsed =>
        {
            if (parsed.GetValue(option) is not { } value)
                return;
            if (value == "" || value.StartsWith("--", StringComparison.Ordinal))
                throw new FormatException($"{name} needs a value.");
            try
            {
                take(value);
            }
            catch (FormatException fault)
            {
                throw new FormatException($"{name}: {fault.Message}", fault);
            }
        });
    }

    /// <summary>Accepts an option that the help does not show and somebody else reads, with or without a value.</summary>
    public void Hidden(string name) => command.Add(new Option<string>(name) { Hidden = true, Arity = ArgumentArity.ZeroOrOne });

    /// <summary>The words that belong to no option, one after the other.</summary>
    public void Words(string name, string help, Action<string> take)
    {
        var argument = new Argument<string[]>(name) { Description = help, Arity = ArgumentArity.ZeroOrMore };
        command.Add(argument);
        steps.Insert(0, parsed =>
        {
            foreach (string word in parsed.GetValue(argument) ?? [])
                take(word.StartsWith('-') ? throw Unknown(word) : word);
        });
    }

    /// <returns>False if help was asked for and has been printed: the program ends with 0.</returns>
    /// <exception cref="FormatException">A word is unknown, or a value is missing or bad.</exception>
    public bool Read(IReadOnlyList<string> words)
    {
        var parsed = command.Parse(words, new ParserConfiguration { ResponseFileTokenReplacer = null, EnablePosixBundling = false });
        if (parsed.Action is HelpAction)
        {
            parsed.Invoke();
            return false;
        }

        if (parsed.UnmatchedTokens.Count > 0)
            throw Unknown(parsed.UnmatchedTokens[0]);
        if (parsed.Errors.Count > 0)
            throw new FormatException(parsed.Errors[0].Message);
        foreach (var step in steps)
            step(parsed);
        return true;
    }

    private FormatException Unknown(string word) => new($"There is no option {word}; {program} --help names all.");
}
