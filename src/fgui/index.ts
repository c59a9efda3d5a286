export { isPlain as is_native } from '../ui';
export { CH, showChannelPage } from './channel-pages';
export { CLICK_SOUND, onClick } from './clicks';
export { type MovingPanel, moveIn, playOut, shrinkOut } from './panel-motion';
export { type ScreenPath, split, url } from './screen-path';
export { bind, type ClassBinding, close, closeAll, create, exists, load, open, show } from './screens';
export { services } from './services';
export { stopAllOf, UIButton, UIComp, UIProgressBar } from './ui-comp';
export { UIPanel, Window } from './ui-panel';
