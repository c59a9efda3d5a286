// The 2D library reads `navigator.userAgent` while it loads. Tests without a browser lack it.
if (typeof navigator === 'undefined') {
  Object.defineProperty(globalThis, 'navigator', { value: { userAgent: '' }, configurable: true });
}
