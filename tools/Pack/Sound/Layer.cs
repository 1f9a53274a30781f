/*
 * Computes the samples of one sound from the settings in its fields. Render works out the length,
 * fills a buffer through PluckedString or Oscillate, and passes the same buffer through Shape for
 * loudness, Formants for voices, Sift for distortion and filters, and FadeEnds. Each step changes
 * the samples in place, so their order matters. Settings of type Ramp change over the layer's life
 * and are read by time in seconds. Rendering leaves the fields unchanged, and random numbers come
 * from the layer's seed plus the caller's.
 */
namespace Pack.Sound;

/// <summary>A sound source with its envelope and filters. Effects and instruments consist of one or more layers.</summary>
internal sealed class Layer
{
    /// <summary>
    /// Pitch and filter frequencies are worked out once per this many samples, which saves costly
    /// calls for each sample.
    /// </summary>
    private const int ControlStep = 16;

    public required Source Source;
    public required int Seed;

    public Ramp? Pitch;
    public Ramp? Tune;
    /// <summary>
    /// A filter that is null is left out, except that Drive brings in a high-pass of its own.
    /// </summary>
    public Ramp? Low, High, Band;
    /// <summary>
    /// Has to be set for a voice, since Render passes it on without a check.
    /// </summary>
    public Ramp? Vowel;
    /// <summary>
    /// Belongs to the band-pass if there is one, otherwise to the low-pass.
    /// </summary>
    public float Sharpness = 0.71f;
    public float Size = 1;
    /// <summary>
    /// Speed of the modulating wave as a multiple of the layer's frequency. It and ModIndex are
    /// only heard with a sine.
    /// </summary>
    public float ModRatio = 1;
    public Ramp? ModIndex;
    /// <summary>
    /// Rates are in cycles per second. Wobble bends the pitch by Depth semitones; Shake lowers the
    /// loudness by up to the share Depth.
    /// </summary>
    public (float Rate, float Depth) Wobble, Shake;
    public float Detune;
    public float Width = 0.5f;
    public float Bright = 0.5f;
    public float Drive;

    /// <summary>
    /// Attack and Decay are in seconds, Sustain is the level that the decay approaches, where 1 is
    /// the peak.
    /// </summary>
    public float Attack = 0.002f, Decay = 0.3f, Sustain;
    public float? Release;

    public float At, For, Gain = 1, Pan;
    public float? Room, Echo;
    public int Times = 1;
    public float Every, Step, Fade = 1, Scatter;

    /// <summary>Whether the pitch is fixed, like that of a drum, instead of following the notes.</summary>
    public bool HasOwnPitch => Pitch != null || Source == Source.Noise;

    /// <param name="frequency">Frequency of the note. Ignored by a layer with a fixed pitch.</param>
    /// <param name="shift">Semitones to add, also to a fixed pitch.</param>
    /// <param name="hold">Seconds for which the note is held. Only used by layers with a release or sustain.</param>
    public float[] Render(float frequency, float shift, float hold, int seed)
    {
        // A release can cut the life short but not prolong it. With the default attack and decay,
        // life is 0.302 s; a hold of 0.2 s and a release of 0.1 s make it 0.2 s and the whole
        // sound 0.3 s.
        var life = Sustain > 0 ? hold : Attack + Decay;
        var end = life;
        if (Release is { } release)
        {
            life = Math.Min(life, hold);
            end = life + release;
        }
        // The extra sample means that the buffer is never empty, which FadeEnds relies on.
        var samples = new float[(int)(end * Mixer.Rate) + 1];

        // A string gets only its pitch at time 0, so later changes of pitch don't reach it.
        if (Source == Source.String) PluckedString.Fill(samples, PitchAt(0, life, frequency, shift), Decay, Bright, Seed + seed);
        else Oscillate(samples, frequency, shift, life, new Random(Seed + seed));
        // Comes before Sift, so that distortion gets weaker as the sound fades.
        Shape(samples, life);
        if (Source == Source.Voice) Formants.Apply(samples, Vowel!, Size, life);
        Sift(samples, life);
        FadeEnds(samples);
        return samples;
    }

    private float PitchAt(float time, float life, float frequency, float shift)
    {
        var pitch = Pitch?.At(time, life) ?? frequency;
        var semitones = shift + (Tune?.At(time, life) ?? 0);
        // The wobble grows to its full depth over the first sixth of a second.
        if (Wobble.Depth > 0) semitones += Wobble.Depth * MathF.Sin(MathF.Tau * Wobble.Rate * time) * Math.Min(1, time * 6);
        return pitch * MathF.Pow(2, semitones / 12);
    }

    private void Oscillate(float[] samples, float frequency, float shift, float life, Random random)
    {
        // Detune adds one copy below and one above the pitch. A Detune of 0.12 semitones gives the
        // factors 0.993, 1 and 1.007. Dividing by the root of 3 keeps the power close to that of a
        // single wave.
        var copies = Detune > 0 ? 3 : 1;
        var strength = 1 / MathF.Sqrt(copies);
        for (var copy = 0; copy < copies; copy++)
        {
            var spread = MathF.Pow(2, (copy - copies / 2) * Detune / 12);
            // Copies start at random points of the cycle, so that they don't all begin in step.
            double phase = copies > 1 ? random.NextDouble() : 0, modPhase = 0;
            float step = 0, index = 0, jitter = 0;
            for (var i = 0; i < samples.Length; i++)
            {
                if (i % ControlStep == 0)
                {
                    var time = (float)i / Mixer.Rate;
                    step = PitchAt(time, life, frequency, shift) * spread / Mixer.Rate;
                    index = ModIndex?.At(time, life) ?? 0;
                    // A voice is never quite steady.
                    if (Source == Source.Voice) step *= 1 + (jitter = jitter * 0.9f + (random.NextSingle() - 0.5f) * 0.006f);
                }
                samples[i] += strength * Wave((float)phase, step, index * MathF.Sin(MathF.Tau * (float)modPhase), random);
                phase += step;
                // Wave expects the phase as a share of one cycle, so whole cycles are dropped.
                phase -= Math.Floor(phase);
                modPhase += step * ModRatio;
                modPhase -= Math.Floor(modPhase);
            }
        }
    }

    private float Wave(float phase, float step, float mod, Random random)
    {
        switch (Source)
        {
            case Source.Sine: return MathF.Sin(MathF.Tau * phase + mod);
            case Source.Triangle: return 1 - 4 * MathF.Abs(phase - 0.5f);
            case Source.Saw: return 2 * phase - 1 - Corner(phase, step);
            case Source.Square:
                // The phase counted from the falling edge, which needs smoothing just like the
                // rising one. The last term below removes the average: a Width of 0.25 would
                // otherwise leave an offset of -0.5.
                var half = phase + 1 - Width;
                if (half >= 1) half -= 1;
                return (phase < Width ? 1 : -1) + Corner(phase, step) - Corner(half, step) - (2 * Width - 1);
            case Source.Voice: return 2 * phase - 1 - Corner(phase, step) + 0.12f * (random.NextSingle() * 2 - 1);
            default: return random.NextSingle() * 2 - 1;
        }
    }

    /// <summary>Smooths the jump of a wave over two samples, which avoids aliasing.</summary>
    private static float Corner(float phase, float step)
    {
        // Just after the jump this goes from -1 to 0, and just before it from 0 to 1. Subtracted
        // from a saw, it makes both sides meet at 0.
        if (phase < step)
        {
            var t = phase / step;
            return t + t - t * t - 1;
        }
        if (phase > 1 - step)
        {
            var t = (phase - 1) / step;
            return t * t + t + t + 1;
        }
        return 0;
    }

    private void Shape(float[] samples, float life)
    {
        const float Silence = -6.9f; // natural logarithm of -60 dB
        var rings = Source == Source.String;
        float level = 0;
        for (var i = 0; i < samples.Length; i++)
        {
            var time = (float)i / Mixer.Rate;
            if (time < life || Release is null)
            {
                // A string gets its decay from PluckedString, so only the attack applies here.
                // Otherwise the part above Sustain falls to a thousandth after Decay seconds. An
                // Attack of 0 skips the division.
                level = time < Attack ? time / Attack
                    : rings ? 1
                    : Sustain + (1 - Sustain) * MathF.Exp(Silence * (time - Attack) / Decay);
                if (Shake.Depth > 0) level *= 1 - Shake.Depth * (0.5f + 0.5f * MathF.Sin(MathF.Tau * Shake.Rate * time));
                // The last level is kept, so the release starts from there without a jump.
                samples[i] *= level;
            }
            else samples[i] *= level * MathF.Exp(Silence * (time - life) / Release.Value);
        }
    }

    private void Sift(float[] samples, float life)
    {
        Filter low = default, high = default, band = default;
        // Distortion adds a constant offset, which this filter removes.
        var floor = High ?? (Drive > 0 ? new Ramp(30) : null);
        // Dividing by tanh(push) keeps an input of 1 at 1. A Drive of 0.1 gives a push of 1.8 and
        // a factor of about 1.06.
        var push = 1 + Drive * 8;
        var even = 1 / MathF.Tanh(push);
        for (var i = 0; i < samples.Length; i++)
        {
            // Also true for the first sample, so each filter is tuned before its first use.
            if (i % ControlStep == 0)
            {
                var time = (float)i / Mixer.Rate;
                if (Band != null) band.Tune(Band.At(time, life), Sharpness);
                if (Low != null) low.Tune(Low.At(time, life), Band == null ? Sharpness : 0.71f);
                if (floor != null) high.Tune(floor.At(time, life), 0.71f);
            }
            var x = samples[i];
            if (Drive > 0) x = MathF.Tanh(x * push) * even;
            if (Band != null) x = band.Band(x);
            if (Low != null) x = low.Low(x);
            if (floor != null) x = high.High(x);
            samples[i] = x;
        }
    }

    /// <summary>Fades the ends in and out, because a wave that starts or stops away from zero clicks.</summary>
    private static void FadeEnds(float[] samples)
    {
        // The last 4 ms, or half of a very short sound, fall to zero. At the start only the first
        // sample is set to zero, since an Attack above 0 already rises from there.
        var fade = Math.Min(samples.Length / 2, Mixer.Rate / 250);
        for (var i = 0; i < fade; i++) samples[samples.Length - 1 - i] *= (float)i / fade;
        samples[0] = 0;
    }
}
