export { isPlain as is_native } from '../ui';
export { CH, showChannelPage } from './channel-pages';
export { onClick } from './clicks';
export { type MovingPanel, moveIn, playOut, shrinkOut } from './panel-motion';
export { split, url } from './screen-path';
export { bind, close, closeAll, cover, create, exists, load, open, show } from './screens';
export { services } from './services';
export { stopAllOf, UIButton, UIComp, UIProgressBar } from './ui-comp';
export { UIPanel, Window } from './ui-panel';
