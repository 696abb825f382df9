using System.Globalization;
using Velmorra.Engine;
using Velmorra.Engine.Drawing;

namespace Velmorra.Analytics.Data;

/// <summary>What the game runs on; told once for each installation.</summary>
public sealed class DeviceSpecInfo() : ReqBase("device_spec_info")
{
    public sealed class DevicesInfo
    {
        public string device_model = DeviceInfo.Model;
        public string os_version = DeviceInfo.System;
        public string display_width = Text(Screen.Width);
        public string display_height = Text(Screen.Height);
        public string dpi = "";
        public string cpu_name = DeviceInfo.Processor;
        public string cpu_core = Text(Environment.ProcessorCount);
        public string cpu_clock = "";
        public string system_memory = Text(DeviceInfo.MemoryMegabytes);
        public string gpu_memory = "";
        public string gpu_name = "";
        public string gpu_version = "";
        public string gpu_max_texture_size = "";

        static string Text(double number) => Math.Round(number).ToString(CultureInfo.InvariantCulture);
    }

    public DevicesInfo event_params = new();
}
