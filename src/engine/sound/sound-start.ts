/** Amplitude below which nothing can be heard. */
const SILENCE = 0.01;
/** Longest silence that an encoder adds, in seconds. */
const LONGEST = 0.05;

/** Seconds of silence that an encoder has added before a sound. Skipped, so that a hit is heard when it is seen. */
export function soundStart(sound: AudioBuffer): number {
  const samples = sound.getChannelData(0);
  const end = Math.min(samples.length, LONGEST * sound.sampleRate);
  let first = 0;
  while (first < end && Math.abs(samples[first]) < SILENCE) first++;
  return first / sound.sampleRate;
}
