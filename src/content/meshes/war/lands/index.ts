export { arena } from './arena';
export { fantasy } from './fantasy';
export { kingdom } from './kingdom';
export { scifi } from './scifi';
export { sea } from './sea';
export { spooky } from './spooky';
export { stoneAge } from './stone-age';
