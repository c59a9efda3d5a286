export { RuntimeDefaults as Global } from './config/runtime-defaults';
export { SwitchDefaults as SwitchM0, type SwitchRecord } from './config/switch-defaults';
