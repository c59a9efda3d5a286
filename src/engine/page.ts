import { EventDispatcher } from './event-dispatcher';

/** Tells who listens ("hide", "show") when the page goes to the background and comes back. */
export class Page extends EventDispatcher {
  hidden = false;

  watch(document: Document): void {
    const tell = () => this.set(document.visibilityState === 'hidden');
    document.addEventListener('visibilitychange', tell);
    tell();
  }

  /** Listeners run inside the call: a hidden page gets no further frame. */
  set(hidden: boolean): void {
    if (hidden === this.hidden) return;
    this.hidden = hidden;
    this.fire(hidden ? 'hide' : 'show');
  }
}
