import { captions } from '../captions';
import type { PackageTable } from '../packing/package-table';
import { arrival } from '../parts/movements';
import { videoButton } from '../parts/paper';
import { component, image, label, screen } from '../parts/parts';
import { shared } from '../parts/shared';
import { soldierStage } from '../parts/soldier-stage';

/** Screen that offers a skin to try. The soldier is drawn in 3D between the title and the button. */
export const tryPackage: PackageTable = {
  name: 'Try',
  folder: 'res/atlas/fgui',
  components: {
    Main: {
      ...screen,
      parts: [
        ...soldierStage,
        image('ribbon', shared.orangeSlab, [110, 150, 420, 108], { pinY: 'camera' }),
        label('title', captions.tryOn, [120, 158, 400, 82], 54, { pinY: 'camera' }),
        component('btn_close', shared.closeButton, [538, 60], { pinX: 'right', pinY: 'camera' }),
        component('btn_video', 'VideoButton', [140, 900], { pinY: 'bottom' }),
      ],
      transitions: [
        {
          name: 't0',
          auto: true,
          times: 1,
          steps: [
            ...['ribbon', 'title'].flatMap((part) => arrival(part, 'y', -240, 0)),
            ...arrival('btn_video', 'y', 60, 0),
          ],
        },
      ],
    },
    VideoButton: videoButton(captions.free),
  },
  binders: [{ name: 'TryUI', item: 'Main', fields: 'btn_close btn_video t0' }],
};
