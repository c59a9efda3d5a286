import { classes } from '../../engine';
import { Component } from '../../scene3d';

/** Marks a collider as the ground of a road. */
export class RoadSurface extends Component {
  static readonly _n = 'RoadSurface';
}

classes.register(RoadSurface._n, RoadSurface);
