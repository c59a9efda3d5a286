import { Component } from '../../scene3d';

/** Marks the child node that carries a virtual camera's stages: the components that position and rotate the camera. */
export class PipelineMarker extends Component {}
