import { Component } from '../../scene3d';

/** Marks the child node that carries the stages of a virtual camera. */
export class PipelineMarker extends Component {}
