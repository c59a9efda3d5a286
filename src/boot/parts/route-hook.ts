import type { ShellBridge } from '../../engine';

const TAG = '[ExecRouteHook]';
const LINE = '='.repeat(36);

/** Calls to reroute within the phone app: "service.action" as called, and the service that answers it. */
const ROUTES: Record<string, string> = { 'toastPlugin.getFor': 'JSBridgePlugin' };

const log = (...parts: unknown[]) => console.log(TAG, ...parts);

/** Wraps the phone app's `exec`: logs every call, and sends it to the service that answers it. */
export function hookBridge(bridge: ShellBridge | undefined): void {
  log('JSBridge:', bridge);
  log('JSBridge.exec:', bridge?.exec);
  if (typeof bridge?.exec !== 'function') {
    log('JSBridge.exec does not exist');
    return;
  }
  const exec = bridge.exec;
  bridge.exec = (success, failure, service, action, args) => {
    log(LINE);
    log('call captured');
    log('service:', service);
    log('action:', action);
    log('args:', args);
    const routed = ROUTES[`${service}.${action}`] ?? service;
    if (routed !== service) log(`route matched: ${service}.${action} becomes ${routed}.${action}`);
    log('calling the app');
    log(LINE);
    exec.call(
      bridge,
      (reply) => {
        log('success:', reply);
        success?.(reply);
      },
      (error) => {
        log('failure:', error);
        failure?.(error);
      },
      routed,
      action,
      args,
    );
  };
  log('hook installed');
}
