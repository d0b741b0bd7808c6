/*
 * Loads saved festival records as JSON, writes them again and checks that nothing of the old
 * format is lost.
 */
using System.Text.Json.Nodes;
using Zoqa.Christmas;
using Zoqa.Festivals;
using Zoqa.MoonFair;

namespace Zoqa.Tests.Festivals;

public sealed class FestivalRecordTests
{
    [Fact]
    public void Records_of_older_versions_load_and_keep_their_format()
    {
        Check<ChristmasActData>("""
            {"season":2027,"isUnlockAct":true,"lastLoginDayTime":1828872000116,"popBegin":true,"hasSeenShop":true,"isReported":true,
            "waitComStartLevelChat":2,"isHaveUnlockLevelWaitCom":1,"curLevelIndex":2,"boxStateInfo":["1_1001/1107","0_"]}
            """);
        Check<MidAutumnActData>("""
            {"pretime":1820361600000,"isUnlockAct":true,"lastLoginDayTime":1821009600116,"popBegin":true,"shopRedPoint":1,"reported":2,
            "curLanternRiddle":{"id":3,"content":{"key":"a"},"options":[],"answer":{"key":"b"}},"isHaveUnlockLevelWaitCom":1,"curLevelIndex":2}
            """);

        static void Check<T>(string saved) where T : FestivalLevelData
        {
            var record = Json.ToObject<T>(saved)!;
            // The first record has no pretime, only a season, so loading must derive a time in
            // 2027 from it; the second brings its own pretime from that year.
            Assert.Equal(2027, TimeHelper.ToDateTime(record.pretime).Year);
            var written = Json.ToObject(Json.ToJson(record))!;
            // Goes through the fields of the saved text only: each must return with an equal
            // value, while additional fields in the new text are allowed.
            Assert.All(Json.ToObject(saved)!.AsObject(), field => Assert.True(JsonNode.DeepEquals(field.Value, written[field.Key]), field.Key));
        }
    }
}
