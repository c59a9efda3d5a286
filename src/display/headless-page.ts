// The drawing library asks for the browser's name while it loads. Without a page (tests) there is none.
if (typeof navigator === 'undefined') {
  Object.defineProperty(globalThis, 'navigator', { value: { userAgent: '' }, configurable: true });
}
