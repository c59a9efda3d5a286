import * as Ad from '../../ads';

/** Advert units and servers of this release. */
export class Param extends Ad.Param {}
