import { loader } from '../../engine';

/** A loaded resource that several things use. The last one that lets go frees it. */
export class RefCountedAsset {
  rc = 1;

  constructor(
    readonly url: string,
    /** How it was loaded. */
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
