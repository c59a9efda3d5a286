import { type LoadType, loader } from '../../engine';
import { type GroupLoadOptions, ResourceRegistry } from '../resources/resource-registry';

/** Yielded by a coroutine that waits until something has come in. */
export class LoadWait {
  _finished = false;

  get finished(): boolean {
    return this._finished;
  }
  exe(..._what: unknown[]): this {
    return this;
  }
}

/** Waits for a resource; a load that fails ends the wait too. */
export class ResourceWait extends LoadWait {
  override exe(url: string | string[], type?: LoadType): this {
    const end = () => {
      this._finished = true;
    };
    loader.load(url, end, undefined, type);
    return this;
  }
}

/** Waits for a content group. */
export class GroupWait extends LoadWait {
  override exe(group: string | number, options: GroupLoadOptions = {}): this {
    const fcb = () => {
      this._finished = true;
      options.fcb?.call(options.caller);
    };
    ResourceRegistry.ls(group, { ...options, fcb });
    return this;
  }
}
