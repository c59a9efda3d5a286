import * as FGUI from '../../../../fgui';
import { HP_BANNER, HpBanner } from '../roles/hp-banner';
import { HealthBanner } from './health-banner';
import { HomeUI } from './home-ui';
import { UpGradeUI } from './up-grade-ui';
import { VideoMergeBanner } from './video-merge-banner';

/** Who runs the screens of the Home mode and their parts. */
export function bindHomeScreens(): void {
  FGUI.bind([
    [HomeUI.Path, HomeUI],
    [HP_BANNER, HpBanner],
    [HealthBanner.Path, HealthBanner],
    ['res/atlas/fgui_main/Home/VideoMergeBanner', VideoMergeBanner],
    [UpGradeUI.Path, UpGradeUI],
  ]);
}
