using Zoqa.Tests.Data;

// Started by a test: saves without end until it is killed.
if (args is [var folder])
    SavedCounter.CountForEver(folder);
