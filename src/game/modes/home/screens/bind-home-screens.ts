import * as FGUI from '../../../../fgui';
import { HpBanner } from '../roles/hp-banner';
import { CardItem } from './cards/card-item';
import { CardUI } from './cards/card-ui';
import { NewCardUI } from './cards/new-card-ui';
import { HealthBanner } from './health-banner';
import { HomeUI } from './home-ui';
import { UnlockUI } from './unlock-ui';
import { UpGradeUI } from './up-grade-ui';
import { VideoMergeBanner } from './video-merge-banner';

/** Binds the classes of the Home mode's screens, and of their parts, to the layouts. */
export function bindHomeScreens(): void {
  const classes = [
    HomeUI,
    HpBanner,
    HealthBanner,
    VideoMergeBanner,
    UpGradeUI,
    UnlockUI,
    CardUI,
    CardItem,
    NewCardUI,
  ];
  FGUI.bind(classes.map((type) => [type.Path, type]));
}
