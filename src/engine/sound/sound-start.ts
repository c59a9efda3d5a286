/** Quieter than this nobody hears it. */
const SILENCE = 0.01;
/** No encoder puts more in front, in seconds. */
const LONGEST = 0.05;

/** Seconds of silence that an encoder has put before a sound. Without them a blow is heard when it lands. */
export function soundStart(sound: AudioBuffer): number {
  const samples = sound.getChannelData(0);
  const end = Math.min(samples.length, LONGEST * sound.sampleRate);
  let first = 0;
  while (first < end && Math.abs(samples[first]) < SILENCE) first++;
  return first / sound.sampleRate;
}
