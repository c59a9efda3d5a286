export { hitTest, mouseIn } from './hit-test';
export { ImageGroup } from './image-group';
export { pixelAt } from './pixel-at';
export { TabGroup } from './tab-group';
export { walk, walkChildren } from './walk';
