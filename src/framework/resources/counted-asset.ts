import { loader } from '../../engine';

/** Counts the users of a loaded resource, and frees it when the last one releases it. */
export class RefCountedAsset {
  rc = 1;

  constructor(
    readonly url: string,
    /** Parameters with which the resource was loaded. */
    readonly prm: unknown = null,
  ) {}

  add(): void {
    this.rc += 1;
  }
  rel(): void {
    this.rc -= 1;
    if (this.rc !== 0) return;
    const resource = loader.get(this.url);
    loader.forget(this.url);
    if (loader.keeper?.canDrop(resource)) loader.keeper.free(resource);
  }
}
