import { createMp3Encoder } from 'wasm-media-encoders';
import { RATE, type Signal } from './signal';

/** One encoder serves all files, one after the other. */
export async function mp3Writer(): Promise<(signal: Signal, bitrate: 32 | 48 | 64) => Uint8Array> {
  const encoder = await createMp3Encoder();
  return (signal, bitrate) => {
    encoder.configure({ sampleRate: RATE, channels: 1, bitrate });
    // The encoder answers with a window into its own memory, which the next call writes again.
    const body = encoder.encode([signal]).slice();
    const tail = encoder.finalize();
    const file = new Uint8Array(body.length + tail.length);
    file.set(body);
    file.set(tail, body.length);
    return file;
  };
}
