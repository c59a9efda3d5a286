import { compareCrowds } from './bench/crowds';

await compareCrowds();
