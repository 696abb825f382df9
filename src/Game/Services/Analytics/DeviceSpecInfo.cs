/*
 * Gathers the device's screen, processor, memory and graphics card as texts for one event. The
 * values are read from DeviceInfo when the record is constructed, not when it is sent, and a
 * record that is used again keeps them.
 */
using System.Globalization;
using Velmorra.Engine;

namespace Velmorra.Analytics.Data;

/// <summary>Reports the device that the game runs on, once for each installation.</summary>
public sealed class DeviceSpecInfo() : ReqBase("device_spec_info")
{
    public sealed class DevicesInfo
    {
        public string device_model = DeviceInfo.Model;
        public string os_version = DeviceInfo.System;
        public string display_width = Text(DeviceInfo.Screen.Width);
        public string display_height = Text(DeviceInfo.Screen.Height);
        public string dpi = StringHelper.ObjectToString(DeviceInfo.Screen.Dpi);
        public string cpu_name = DeviceInfo.Processor;
        /// <summary>
        /// Counts logical processors, so four cores with two threads each give "8".
        /// </summary>
        public string cpu_core = Text(Environment.ProcessorCount);
        public string cpu_clock = DeviceInfo.ProcessorMegahertz;
        public string system_memory = Text(DeviceInfo.MemoryMegabytes);

        /// <summary>In megabytes; empty if the driver doesn't tell.</summary>
        public string gpu_memory = DeviceInfo.Card.MemoryMegabytes > 0 ? Text(DeviceInfo.Card.MemoryMegabytes) : "";
        public string gpu_name = DeviceInfo.Card.Name;
        public string gpu_version = DeviceInfo.Card.Version;
        public string gpu_max_texture_size = Text(DeviceInfo.Card.LargestTexture);

        /// <summary>
        /// Rounds to a whole number and ignores the system's language, so 1919.6 becomes "1920"
        /// everywhere. Halves go to the even neighbour: 2.5 becomes "2".
        /// </summary>
        static string Text(double number) => Math.Round(number).ToString(CultureInfo.InvariantCulture);
    }

    public DevicesInfo event_params = new();
}
