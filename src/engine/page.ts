import { EventDispatcher } from './event-dispatcher';

/** Fires "hide" when the page goes to the background, and "show" when it comes back. */
export class Page extends EventDispatcher {
  hidden = false;

  watch(document: Document): void {
    const tell = () => this.set(document.visibilityState === 'hidden');
    document.addEventListener('visibilitychange', tell);
    tell();
  }

  /** Calls the listeners at once, since a hidden page gets no further frame. */
  set(hidden: boolean): void {
    if (hidden === this.hidden) return;
    this.hidden = hidden;
    this.fire(hidden ? 'hide' : 'show');
  }
}
