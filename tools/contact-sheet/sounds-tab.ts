import { RESOURCE_FILES, resourcePath } from '../../src/content/registry';
import { entry, type Tab } from './tab';

const ids = RESOURCE_FILES.filter(([, , file]) => file.endsWith('.mp3')).map(([id]) => id);

/** Shows each sound's waveform; a click plays the sound. */
export const soundsTab: Tab = {
  name: 'sounds',
  async show(area) {
    const decoder = new OfflineAudioContext(1, 1, 44100);
    for (const id of ids) {
      const url = `../content/${resourcePath(id)}`;
      const file = await (await fetch(url)).arrayBuffer();
      const sound = await decoder.decodeAudioData(file);
      const course = drawCourse(sound.getChannelData(0), 180, 60);
      course.onclick = () => new Audio(url).play();
      entry(area, `${id}: ${sound.duration.toFixed(1)} s`, course);
    }
  },
};

function drawCourse(samples: Float32Array, width: number, height: number): HTMLCanvasElement {
  const canvas = document.createElement('canvas');
  canvas.width = width;
  canvas.height = height;
  const context = canvas.getContext('2d')!;
  context.fillStyle = '#d8f3ff';
  context.fillRect(0, 0, width, height);
  context.fillStyle = '#2f8dff';
  const step = samples.length / width;
  for (let x = 0; x < width; x++) {
    let peak = 0;
    for (let i = Math.floor(x * step); i < (x + 1) * step; i++)
      peak = Math.max(peak, Math.abs(samples[i] ?? 0));
    context.fillRect(x, (height * (1 - peak)) / 2, 1, Math.max(1, height * peak));
  }
  return canvas;
}
