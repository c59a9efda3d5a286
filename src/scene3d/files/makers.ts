import { loader } from '../../engine';
import { loadHierarchy } from './load-hierarchy';

// The kinds of files that this script makes something of.
loader.handle('hierarchy', loadHierarchy);
loader.handle('scene', loadHierarchy);
