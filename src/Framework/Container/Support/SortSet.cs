/*
 * Keeps elements sorted by score and finds them by element, score or rank. A dictionary maps each
 * element to its score, and nodes linked on several levels hold the order. Score queries become
 * ranks through CountBelow; PathTo turns a rank into the nodes in front of it, from which the
 * private methods read, insert or unlink. Insert and Unlink must keep the dictionary, spans, back
 * links, tail, levelCount and Count in step, since the searches rely on them.
 */
using System.Collections;

namespace Zoqa.Container;

/// <summary>
/// A set in ascending order of scores; among equal scores, the newest element comes first. It is a skip list whose links store
/// how many elements they skip, so finding a rank is as fast as finding a score.
/// </summary>
public sealed class SortSet<TElement, TScore> : IEnumerable<TElement>
    where TElement : notnull
    where TScore : IComparable<TScore>
{
    /// <summary>Random numbers for the levels of a node are below this.</summary>
    const int RandomRange = 65535;

    readonly int maxLevel;
    /// <summary>
    /// Stands before the first element, with links for maxLevel levels. Its default element and
    /// score are never compared, as searches look at the next node.
    /// </summary>
    readonly SetNode header;

    /// <summary>A node gets another level as long as random numbers are below this.</summary>
    readonly double levelThreshold;

    readonly Random random = new();
    readonly IComparer<TScore> comparer;
    readonly Dictionary<TElement, TScore> scores = [];

    /// <summary>Number of levels that the highest node has.</summary>
    int levelCount = 1;

    /// <summary>
    /// Null when the set is empty. Last, Pop and backward iteration start here.
    /// </summary>
    SetNode? tail;

    public SortSet(double probability = 0.25, int maxLevel = 32)
        : this(Comparer<TScore>.Default, probability, maxLevel)
    {
    }

    public SortSet(IComparer<TScore> comparer, double probability = 0.25, int maxLevel = 32)
    {
        Guard.Requires<ArgumentOutOfRangeException>(probability is > 0 and < 1);
        Guard.Requires<ArgumentNullException>(comparer is not null);
        this.comparer = comparer;
        // For 0.25 this is 16383.75, and Random.Next yields 0 to 65534, so about one node in four
        // gets a second level.
        levelThreshold = probability * RandomRange;
        this.maxLevel = Math.Max(1, maxLevel);
        header = new SetNode(default!, default!, this.maxLevel);
    }

    public int Count { get; private set; }

    public TElement this[int rank] => GetElementByRank(rank);

    /// <summary>Adds an element, or changes the score of an existing one.</summary>
    public void Add(TElement element, TScore score)
    {
        RequireElement(element);
        Guard.Requires<ArgumentNullException>(score is not null, "score should not be null.");
        // Insert would throw on an element that the dictionary already has. Adding again with an
        // unchanged score thus moves the element ahead of its equals.
        Remove(element);
        Insert(element, score);
    }

    public bool Remove(TElement element)
    {
        var rank = GetRank(element);
        if (rank < 0)
            return false;

        RemoveRange(rank, rank);
        return true;
    }

    public bool Contains(TElement element)
    {
        RequireElement(element);
        return scores.ContainsKey(element);
    }

    public TScore GetScore(TElement element)
    {
        RequireElement(element);
        return scores[element];
    }

    /// <summary>Index of the element in the order, from 0; -1 if the set does not contain it.</summary>
    public int GetRank(TElement element)
    {
        RequireElement(element);
        if (!scores.TryGetValue(element, out var score))
            return -1;

        // This is the first rank with the score; the loop then walks through the equal ones. With
        // scores 1, 2, 2, 3, the search for the older 2 starts at rank 1 and ends at 2.
        var rank = CountBelow(score);
        var node = NodeAt(rank)!;
        while (!EqualityComparer<TElement>.Default.Equals(node.Element, element))
        {
            node = node.Links[0].Next!;
            rank++;
        }

        return rank;
    }

    public int GetRevRank(TElement element)
    {
        var rank = GetRank(element);
        return rank < 0 ? -1 : Count - rank - 1;
    }

    /// <summary>Returns the element at a rank. A negative rank counts as 0.</summary>
    public TElement GetElementByRank(int rank)
    {
        if (Count == 0)
            throw new InvalidOperationException("SortSet is Null");

        rank = Math.Max(0, rank);
        return NodeAt(rank) is { } node
            ? node.Element
            : throw new ArgumentOutOfRangeException($"Rank is out of range [{rank + 1}]");
    }

    /// <summary>
    /// A reverse rank of Count or more gives the first element: with 3 elements, 5 becomes -3,
    /// which counts as 0. A negative one lands past the last rank and throws.
    /// </summary>
    public TElement GetElementByRevRank(int rank) => GetElementByRank(Count - rank - 1);

    public TElement First() =>
        (header.Links[0].Next ?? throw new InvalidOperationException("SortSet is empty.")).Element;

    public TElement Last() => (tail ?? throw EmptyError()).Element;

    /// <summary>Removes and returns the element with the lowest score.</summary>
    public TElement Shift() => Take(header.Links[0].Next);

    /// <summary>Removes and returns the element with the highest score.</summary>
    public TElement Pop() => Take(tail);

    public TElement[] ToArray() => Collect(0, Count - 1);

    public void Clear()
    {
        Array.Clear(header.Links);
        scores.Clear();
        tail = null;
        levelCount = 1;
        Count = 0;
    }

    /// <summary>Number of elements with a score from start to end, both included.</summary>
    public int GetRangeCount(TScore start, TScore end)
    {
        var (first, last) = ScoreRange(start, end, "start", "end");
        return last - first + 1;
    }

    public TElement[] GetElementRangeByScore(TScore startScore, TScore stopScore)
    {
        var (first, last) = ScoreRange(startScore, stopScore, "startScore", "stopScore");
        return Collect(first, last);
    }

    public TElement[] GetElementRangeByRank(int startRank, int stopRank)
    {
        var (first, last) = RankRange(startRank, stopRank);
        return Collect(first, last);
    }

    public int RemoveRangeByScore(TScore startScore, TScore stopScore)
    {
        var (first, last) = ScoreRange(startScore, stopScore, "startScore", "stopScore");
        return RemoveRange(first, last);
    }

    public int RemoveRangeByRank(int startRank, int stopRank)
    {
        var (first, last) = RankRange(startRank, stopRank);
        return RemoveRange(first, last);
    }

    /// <summary>
    /// Iterates over the elements in ascending or descending order. Elements may be removed during the iteration.
    /// </summary>
    public Iterator GetIterator(bool forward = true) => new(this, forward);

    public Iterator GetEnumerator() => GetIterator();

    IEnumerator<TElement> IEnumerable<TElement>.GetEnumerator() => GetIterator();

    IEnumerator IEnumerable.GetEnumerator() => GetIterator();

    static void RequireElement(TElement element) =>
        Guard.Requires<ArgumentNullException>(element is not null, "element should not be null.");

    static InvalidOperationException EmptyError() => new("SortSet is empty");

    (int First, int Last) ScoreRange(TScore start, TScore end, string startName, string endName)
    {
        Guard.Requires<ArgumentNullException>(start is not null, $"{startName} should not be null.");
        Guard.Requires<ArgumentNullException>(end is not null, $"{endName} should not be null.");
        Guard.Requires<ArgumentOutOfRangeException>(
            comparer.Compare(start, end) <= 0, $"{startName} should not larger than {endName}.");
        // The second count includes scores equal to end, so one less is the last rank. Scores 1,
        // 2, 2, 5 with the range 2 to 4 give (1, 2); 3 to 4 gives (3, 2), which callers treat as
        // empty.
        return (CountBelow(start), CountBelow(end, orEqual: true) - 1);
    }

    (int First, int Last) RankRange(int startRank, int stopRank)
    {
        // A start past the end passes the check and gives an empty range: with 3 elements, 5 to 9
        // becomes (5, 2).
        startRank = Math.Max(startRank, 0);
        Guard.Requires<ArgumentOutOfRangeException>(
            stopRank >= startRank, "startRank should not larger than stopRank.");
        return (startRank, Math.Min(stopRank, Count - 1));
    }

    /// <summary>
    /// Adds up the spans of the links it follows, from the highest level down, so the result is
    /// also the rank of the first element not counted. A limit of 1 lets equal scores through, for
    /// which Compare gives 0.
    /// </summary>
    int CountBelow(TScore score, bool orEqual = false)
    {
        var limit = orEqual ? 1 : 0;
        var count = 0;
        var node = header;
        for (var i = levelCount - 1; i >= 0; i--)
        {
            while (node.Links[i].Next is { } next && comparer.Compare(next.Score, score) < limit)
            {
                count += node.Links[i].Span;
                node = next;
            }
        }

        return count;
    }

    /// <summary>
    /// A rank of Count or more leads to the last node, which has no successor, so the result is
    /// null.
    /// </summary>
    SetNode? NodeAt(int rank) => PathTo(rank)[0].Node.Links[0].Next;

    /// <summary>Finds the last node before a rank on each level, and its distance from the header.</summary>
    (SetNode Node, int Position)[] PathTo(int rank)
    {
        var path = new (SetNode, int)[maxLevel];
        // Levels from levelCount up keep this entry, which Insert needs when the new node is the
        // highest so far.
        Array.Fill(path, (header, 0));
        var (node, position) = path[0];
        for (var i = levelCount - 1; i >= 0; i--)
        {
            // Position counts the elements up to and including the node, so the node at rank 2 has
            // position 3, and the walk stops before the wanted rank.
            while (node.Links[i].Next is { } next && position + node.Links[i].Span <= rank)
            {
                position += node.Links[i].Span;
                node = next;
            }

            path[i] = (node, position);
        }

        return path;
    }

    void Insert(TElement element, TScore score)
    {
        scores.Add(element, score);
        // Counting only lower scores puts the new element ahead of its equals.
        var rank = CountBelow(score);
        var path = PathTo(rank);
        var node = new SetNode(element, score, RandomLevel());
        // A new level starts as one link from the header to the end. A link without a next node
        // spans the elements that remain after its owner.
        for (; levelCount < node.Links.Length; levelCount++)
            header.Links[levelCount].Span = Count;

        for (var i = 0; i < levelCount; i++)
        {
            var (before, position) = path[i];
            ref var link = ref before.Links[i];
            if (i < node.Links.Length)
            {
                // Splits the link at the new node. A span of 5 from position 0, with rank 2,
                // becomes 3 up to the node and 3 after it. A link that passes over the node just
                // grows by 1.
                node.Links[i] = new Link { Next = link.Next, Span = link.Span - (rank - position) };
                link = new Link { Next = node, Span = rank - position + 1 };
            }
            else
            {
                link.Span++;
            }
        }

        // The first node gets null, not the header, so that backward iteration ends there.
        node.Previous = rank == 0 ? null : path[0].Node;
        SetPrevious(node.Links[0].Next, node);
        Count++;
    }

    int RandomLevel()
    {
        var height = 1;
        while (height < maxLevel && random.Next(RandomRange) < levelThreshold)
            height++;
        return height;
    }

    TElement[] Collect(int first, int last)
    {
        var elements = new TElement[Math.Max(0, last - first + 1)];
        if (elements.Length == 0)
            return elements;

        var before = PathTo(first)[0].Node;
        for (var i = 0; i < elements.Length; i++)
        {
            before = before.Links[0].Next!;
            elements[i] = before.Element;
        }

        return elements;
    }

    int RemoveRange(int first, int last)
    {
        if (last < first)
            return 0;

        var path = PathTo(first);
        // The path stays valid because the nodes in front of the range are not removed; each turn
        // takes the node that has moved up to the first rank.
        for (var i = first; i <= last; i++)
            Unlink(path[0].Node.Links[0].Next!, path);
        return last - first + 1;
    }

    /// <summary>Removes a node. The node keeps its own links, so that an iterator that has reached it can continue.</summary>
    void Unlink(SetNode node, (SetNode Node, int Position)[] path)
    {
        for (var i = 0; i < levelCount; i++)
        {
            ref var link = ref path[i].Node.Links[i];
            // A link to the node takes over its span: 3 to the node and 2 beyond it become 5, less
            // 1 for the node itself. Links that pass over the node only lose the 1.
            if (link.Next == node)
                link = new Link { Next = node.Links[i].Next, Span = link.Span + node.Links[i].Span };
            link.Span--;
        }

        SetPrevious(node.Links[0].Next, node.Previous);
        // Drops levels left empty, so that searches do not start there; Insert sets the header's
        // span again when it reopens one.
        while (levelCount > 1 && header.Links[levelCount - 1].Next is null)
            levelCount--;

        scores.Remove(node.Element);
        node.IsDeleted = true;
        Count--;
    }

    void SetPrevious(SetNode? node, SetNode? previous)
    {
        if (node is null)
            tail = previous;
        else
            node.Previous = previous;
    }

    TElement Take(SetNode? node)
    {
        if (node is null)
            throw EmptyError();

        Remove(node.Element);
        return node.Element;
    }

    public struct Iterator : IEnumerator<TElement>, IEnumerable<TElement>
    {
        readonly SortSet<TElement, TScore> sortSet;
        readonly bool forward;
        SetNode? current;

        internal Iterator(SortSet<TElement, TScore> sortSet, bool forward)
        {
            this.sortSet = sortSet;
            this.forward = forward;
            Reset();
        }

        public readonly TElement Current => current!.Element;

        readonly object IEnumerator.Current => Current;

        public bool MoveNext()
        {
            // The kept links of a removed node can lead to a node that was removed after it, so
            // the walk goes on until it meets one still in the set.
            do
            {
                current = forward ? current!.Links[0].Next
                    : current is null ? sortSet.tail
                    : current.Previous;
            }
            while (current is { IsDeleted: true });

            return current is not null;
        }

        /// <summary>
        /// Forward iteration starts on the header, before the first element. Backward iteration has
        /// no node behind tail, so null marks its start and the first MoveNext reads tail.
        /// </summary>
        public void Reset() => current = forward ? sortSet.header : null;

        public readonly void Dispose()
        {
        }

        /// <summary>
        /// Hands out a copy of the struct, so a foreach goes on from the position that this
        /// iterator has reached.
        /// </summary>
        public readonly Iterator GetEnumerator() => this;

        readonly IEnumerator<TElement> IEnumerable<TElement>.GetEnumerator() => this;

        readonly IEnumerator IEnumerable.GetEnumerator() => this;
    }

    sealed class SetNode(TElement element, TScore score, int height)
    {
        public readonly TElement Element = element;
        public readonly TScore Score = score;
        public readonly Link[] Links = new Link[height];
        public SetNode? Previous;
        public bool IsDeleted;
    }

    /// <summary>A link to the next node on a level. The span is the number of steps to that node on the lowest level.</summary>
    struct Link
    {
        public SetNode? Next;
        public int Span;
    }
}
