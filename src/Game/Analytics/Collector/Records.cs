using System.Globalization;
using Brasswick.Analytics.Feature;
using Brasswick.Analytics.Util;
using Engine;

namespace Brasswick.Analytics.Data;

// The kinds of records. Members are called, and stand in the order, as the collector knows them. A desktop has no mobile network: its code is 0.

/// <summary>An event of the game, under the game's own name for it.</summary>
sealed record ReqCustom(string event_name) : ReqBase(event_name);

/// <summary>Somebody is playing.</summary>
sealed record ReqSession() : ReqBase("session");

sealed record ReqUserInfo(string store_country = "", int network_code = 0) : ReqBase("user_info");

sealed record ReqProgress(int step, bool init) : ReqBase("progress")
{
    public string device_model { get; } = Device.Model;
    public int network_code { get; }
    public bool is_wifi { get; } = Engine.Network.IsLocalLink;
    public int total_play_time_sec { get; } = ProgressStepTimeManager.GetTime();
}

sealed record ReqPlayCount(string type) : ReqBase("play_count");

sealed record ReqLoadingProgress(
    string device_model, int network_code, int step, string success_response_time, int success_count, int fail_count, bool is_wifi, long uid,
    int app_start_count, bool device_first_login, string locale) : ReqBase("loading_progress");

sealed record ReqInappPurchase(string order_id, string product_id, string currency_code, string currency_price, string receipt) : ReqBase("inapp_purchase");

sealed record ReqInappPurchaseFailed(string order_id, string reason, string at, string id) : ReqBase("inapp_purchase_failed");

sealed record ReqGeneratedUID(long uid) : ReqBase("generated_user_id");

sealed record ReqGeneratedServerUID(long server_uid, string server) : ReqBase("generated_server_id");

sealed record ReqAd : ReqBase
{
    internal ReqAd(string event_name, BrasswickAdInfo ad) : base(event_name)
    {
        (ad_type, mediation, revenue) = ($"{ad.ad_type}", $"{ad.mediation}", ad.revenue);
        (ad_network, ad_unit_id, ad_placement) = (Said(ad.ad_network), Said(ad.ad_unit_id), Said(ad.ad_placement));
    }

    public string ad_type { get; }
    public string mediation { get; }
    public string ad_network { get; }
    public string ad_unit_id { get; }
    public string ad_placement { get; }
    public double revenue { get; }

    static string Said(string? text) => string.IsNullOrWhiteSpace(text) ? "" : text;
}

/// <summary>What kind of machine it is.</summary>
sealed record DeviceSpecInfo() : ReqBase("device_spec_info")
{
    public string device_model { get; } = Device.Model;
    public string os_version { get; } = Device.System;
    public string display_width { get; } = Text(Screen.Width);
    public string display_height { get; } = Text(Screen.Height);
    public string dpi { get; } = Text(Screen.DotsPerInch);
    public string cpu_name { get; } = Device.Processor;
    public string cpu_core { get; } = Text(Device.ProcessorCount);
    public string cpu_clock { get; } = Text(Device.ProcessorMegahertz);
    public string system_memory { get; } = Text(Device.MemoryMegabytes);
    public string gpu_memory { get; } = Text(0);
    public string gpu_name { get; } = Device.Graphics.Name;
    public string gpu_version { get; } = Device.Graphics.Version;
    public string gpu_max_texture_size { get; } = Text(Device.Graphics.LargestTexture);
    public string language { get; } = LanguageHelper.LanguageTo2LetterISOCode();

    static string Text(IFormattable number) => number.ToString(null, CultureInfo.InvariantCulture);
}
