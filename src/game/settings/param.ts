import * as Ad from '../../ads';

/** Advert unit ids and server addresses of this release. */
export class Param extends Ad.Param {}
