using Zoqa.Framework.Tests.Data;

// Started by a test: saves without end until it is killed.
SavedCounter.CountForEver(args[0]);
