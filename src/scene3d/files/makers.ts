import { classes, loader } from '../../engine';
import { Animator } from '../render/components/animator';
import { loadBytes, loadMaterial, loadTexture } from '../render/resources';
import { loadHierarchy } from './load-hierarchy';

// Functions that create objects from loaded files, by the kind of file.
loader.handle('hierarchy', loadHierarchy);
loader.handle('scene', loadHierarchy);
loader.handle('material', loadMaterial);
loader.handle('texture', loadTexture);
loader.handle('arraybuffer', loadBytes);

classes.register('Animator', Animator);
