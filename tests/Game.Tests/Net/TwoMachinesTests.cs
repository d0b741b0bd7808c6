/*
 * Checks that purchases saved on a disk survive crashes, failed requests and changes between two
 * computers. Each round opens one machine, buys a few things and closes or kills it, while the set
 * of saved purchases grows. Then the faults stop, both machines are opened in turn until they must
 * agree, and the set is compared with the shop and what was put aside. The shop's data is reached
 * through static members, so one machine is closed before the next opens.
 */
using System.Globalization;
using Xunit.Abstractions;

namespace Zoqa.Tests.Net;

/// <summary>One player uses two computers, while the server fails and the game crashes at random.</summary>
public sealed class TwoMachinesTests(ITestOutputHelper output) : ServerTest
{
    /// <summary>Number of rounds. The environment variable allows longer runs.</summary>
    static readonly int rounds =
        int.TryParse(Environment.GetEnvironmentVariable("ZOQA_ROUNDS"), CultureInfo.InvariantCulture, out var count) ? count : 100;

    /// <summary>
    /// The number of rounds is the seed, so runs of equal length draw from the same sequence.
    /// </summary>
    readonly Random random = new(rounds);

    /// <summary>Purchases that were saved on a disk, so they must never be lost.</summary>
    readonly HashSet<string> bought = [];

    int questions, things;

    [Fact]
    public void Crashes_and_faults_lose_no_saved_purchase()
    {
        // Late is twice the timeout, so slow requests and late answers both run into it.
        Server.Late = 120;
        HttpManager.Timeout = TimeSpan.FromMilliseconds(60);
        using var home = new Machine(Server, "player-ann");
        using var work = new Machine(Server, "player-ann");
        LoginControl.AskToKeepLocalShop = ChooseShop;

        for (var round = 0; round < rounds; round++)
        {
            var worst = random.Next(3) == 0 ? 0.4 : 0;
            // In about a third of the rounds, 40% of the requests draw a fault. One of the ten
            // values is None, so about 36% really fail.
            Server.FaultOf = _ => random.NextDouble() < worst ? (Fault)random.Next((int)Fault.Huge + 1) : Fault.None;
            Play(random.Next(2) == 0 ? home : work);
        }

        Server.FaultOf = static _ => Fault.None;
        HttpManager.Timeout = TimeSpan.FromSeconds(10);
        List<string>? last = null;
        foreach (var machine in (Machine[])[home, work, home, work])
        {
            machine.Open();
            Assert.True(LoginControl.I.isLoginSuc);
            CheckPurchases();
            last = [.. Machine.Till.data.sold];
            machine.Close();
        }
        home.Open();
        Assert.Equal(last, Machine.Till.data.sold);
        home.Close();

        // Purchases count as kept if they are in the final shop or were put aside on either
        // machine.
        var kept = new[] { home, work }.SelectMany(static machine => machine.PutAside()).Concat(last!).ToHashSet();
        output.WriteLine($"{bought.Count} bought, {last!.Count} in the shop, {questions} questions, {Server.Requests.Count} requests");
        Assert.Empty(bought.Except(kept));
    }

    static void CheckPurchases()
    {
        Assert.Equal(Machine.Till.data.sold, Machine.Shelves.data.goods);
        // Each thing costs one coin: after 3 sales, 997 coins remain.
        Assert.Equal(1000, Machine.Till.data.coins + Machine.Till.data.sold.Count);
    }

    void Play(Machine machine)
    {
        machine.Open();
        CheckPurchases();
        for (var i = random.Next(6); i > 0; i--)
        {
            var thing = $"{++things}";
            Machine.Buy(thing);
            machine.RunFrame();
            if (random.Next(3) > 0)
                continue;
            // From here on, a kill must not lose these purchases. Those since the last flush may
            // be lost, so they aren't recorded.
            SaveQueue.Flush();
            bought.UnionWith(Machine.Till.data.sold);
        }
        if (random.Next(3) == 0)
        {
            machine.Kill();
            return;
        }
        machine.Close();
        bought.UnionWith(machine.Saved());
    }

    Task<bool> ChooseShop(GameDataVersionMgr shops)
    {
        questions++;
        return Task.FromResult(random.Next(2) == 0);
    }
}
