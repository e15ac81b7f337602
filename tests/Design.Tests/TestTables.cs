using System.Text.Json.Nodes;

/// <summary>Small design documents: every table is there, and only the rows a test names are in it.</summary>
static class TestTables
{
    public static DesignTables With(string tables) => DesignTables.Parse(Json(tables));

    public static string Json(string tables = "{}")
    {
        var document = new JsonObject();
        foreach (var table in typeof(DesignTables).GetProperties().Where(property => property.PropertyType.IsGenericType))
            document[table.Name] = new JsonArray();
        foreach (var (name, rows) in JsonNode.Parse(tables)!.AsObject())
            document[name] = rows?.DeepClone();
        return document.ToJsonString();
    }
}
