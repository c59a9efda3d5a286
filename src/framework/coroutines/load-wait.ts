import { type LoadType, loader } from '../../engine';
import { type GroupLoadOptions, ResourceRegistry } from '../resources/resource-registry';

/** Base of the objects that a coroutine yields to wait for a load. */
export class LoadWait {
  _finished = false;

  get finished(): boolean {
    return this._finished;
  }
  exe(..._what: unknown[]): this {
    return this;
  }
}

/** Waits for a resource to load or fail. */
export class ResourceWait extends LoadWait {
  override exe(url: string | string[], type?: LoadType): this {
    const end = () => {
      this._finished = true;
    };
    loader.load(url, end, undefined, type);
    return this;
  }
}

/** Waits until all files of a content group are available. */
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
