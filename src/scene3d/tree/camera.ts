import type { WebGLRenderer } from 'three';
import { Vec4 } from '../../engine';
import type { FileContext } from '../files/build-hierarchy';
import type { CameraProps, NodeProps } from '../files/hierarchy-file';
import type { Material } from '../render/materials/material';
import { Node3D } from './node';
import { nodeSteps } from './node-steps';

/** Background that a camera draws before the scene. */
export enum ClearFlag {
  Color = 0,
  Sky = 1,
  /** Keeps what has already been drawn, and clears only the depth buffer. */
  DepthOnly = 2,
}

interface PictureTaker {
  take(library: WebGLRenderer, width: number, height: number): void;
}

/** Aspect ratio (width / height) of the screen that all camera views are designed for. */
const designAspect = 640 / 1138;

/** Factor on the visible height. Screens narrower than `designAspect` show a greater height, not less at the sides. */
const lengthened = (aspect: number): number => Math.max(1, designAspect / aspect);

/** Camera that looks along its -z axis. It only stores values; the renderer draws with them and sets `aspect`. */
export class Camera extends Node3D {
  near = 0.3;
  far = 1000;
  /** Vertical field of view in degrees. Enlarged on screens narrower than `designAspect`. */
  fieldOfView = 60;
  orthographic = false;
  /** Visible height of an orthographic camera, in scene units. */
  orthographicVerticalSize = 10;
  aspect = 1;
  clearFlag = ClearFlag.Color;
  clearColor = new Vec4(0, 0, 0, 1);
  /** Sky that only this camera shows; null for the sky of the scene. */
  skyMaterial: Material | null = null;
  /** Part of the canvas to draw into: x and y of its top left corner, width, height, as fractions of the canvas. */
  viewport = new Vec4(0, 0, 1, 1);

  /** Where narrower screens show the greater height: 0 half above and half below the usual view, 1 all above it. */
  extraAbove = 0;

  /** If set, copies the canvas for refracting materials before transparent objects are drawn. */
  grabs: PictureTaker | null = null;

  private finerColors = false;

  /** Allows colours above 1. Can only be switched on if the device supports them. */
  get enableHDR(): boolean {
    return this.finerColors;
  }
  set enableHDR(on: boolean) {
    if (!on || nodeSteps.acceptsHDR()) this.finerColors = on;
  }

  /** Half of the visible height at distance 1 from the camera, for an aspect ratio (width / height). */
  slope(aspect: number): number {
    return Math.tan((this.fieldOfView / 360) * Math.PI) * lengthened(aspect);
  }

  /** How far `extraAbove` shifts the view up, as a fraction of half the visible height. */
  drop(aspect: number): number {
    return this.extraAbove === 0 || this.orthographic ? 0 : this.extraAbove * (1 - 1 / lengthened(aspect));
  }

  /** Half of the visible height of an orthographic camera, for the given aspect ratio. */
  flatHalf(aspect: number): number {
    return (this.orthographicVerticalSize / 2) * lengthened(aspect);
  }

  override readProps(props: NodeProps & Partial<CameraProps>, file: FileContext): void {
    super.readProps(props, file);
    this.near = props.near ?? this.near;
    this.far = props.far ?? this.far;
    this.fieldOfView = props.fieldOfView ?? this.fieldOfView;
    this.orthographic = props.orthographic ?? this.orthographic;
    this.orthographicVerticalSize = props.orthographicVerticalSize ?? this.orthographicVerticalSize;
    this.clearFlag = props.clearFlag ?? this.clearFlag;
    if (props.clearColor) this.clearColor.fromArray(props.clearColor);
    if (props.viewport) this.viewport.fromArray(props.viewport);
    this.enableHDR = props.enableHDR ?? this.enableHDR;
  }

  override copyTo(clone: Camera): void {
    super.copyTo(clone);
    const { near, far, fieldOfView, orthographic, orthographicVerticalSize, clearFlag } = this;
    Object.assign(clone, { near, far, fieldOfView, orthographic, orthographicVerticalSize, clearFlag });
    clone.skyMaterial = this.skyMaterial;
    clone.enableHDR = this.enableHDR;
    this.clearColor.cloneTo(clone.clearColor);
    this.viewport.cloneTo(clone.viewport);
  }
}
