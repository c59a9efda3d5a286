import { hookBridge } from './parts/route-hook';

hookBridge(window.JSBridge);
