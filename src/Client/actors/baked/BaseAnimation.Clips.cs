namespace Client;

/// <summary>What the model's template says: stretches of the texture's time axis, and which state plays which.</summary>
public sealed partial class BaseAnimation
{
    [Serializable]
    public sealed class AnimationData
    {
        public string name = "";
        /// <summary>Where the clip begins and ends, in seconds.</summary>
        public float startNum, endNum;
        public bool isLoop;
    }

    [Serializable]
    public sealed class StateNameToClipName
    {
        public string stateName = "", clipName = "";
    }

    public List<AnimationData> animDataList = [];
    public List<StateNameToClipName> statesToClipName = [];
    /// <summary>Seconds of the whole texture.</summary>
    public float totalAnimLen;
}
