import type { ContentGroup } from '../kit/content-group';
import { TRACK_SIGNS } from './digits';
import { RUNNER_PLAIN } from './plain';
import { writeSkies } from './skies';
import { writePictures } from './write-pictures';

/** Everything that materials show on the track and in the effects. */
export const group: ContentGroup = {
  start: true,
  uses: ['content/registry', 'content/materials/paths.ts'],
  async build(output) {
    await writePictures(output, [...TRACK_SIGNS, ...RUNNER_PLAIN]);
    await writeSkies(output);
  },
};
