using Zoqa.Framework.Tests.Data;

// Started by a test. Saves again and again until the process is killed.
SavedCounter.CountForEver(args[0]);
