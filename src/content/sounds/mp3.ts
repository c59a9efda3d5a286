import { createMp3Encoder } from 'wasm-media-encoders';
import { RATE, type Signal } from './signal';

/** Returns a function that encodes signals as MP3. All files share one encoder. */
export async function mp3Writer(): Promise<(signal: Signal, bitrate: 32 | 48 | 64) => Uint8Array> {
  const encoder = await createMp3Encoder();
  return (signal, bitrate) => {
    encoder.configure({ sampleRate: RATE, channels: 1, bitrate });
    // `encode` returns a view of the encoder's memory, which the next call overwrites.
    const body = encoder.encode([signal]).slice();
    const tail = encoder.finalize();
    const file = new Uint8Array(body.length + tail.length);
    file.set(body);
    file.set(tail, body.length);
    return file;
  };
}
