using Engine;

/// <summary>For documents that come from outside: a broken one must never end the start.</summary>
static class LoggedParsing
{
    extension(DesignTables)
    {
        /// <summary>Reads a design document; when it can't be used, the reasons go to the log.</summary>
        public static DesignTables? TryParse(string json)
        {
            try { return DesignTables.Parse(json); }
            catch (Exception error)
            {
                Log.Exception(error);
                return null;
            }
        }
    }
}
