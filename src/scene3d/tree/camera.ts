import type { WebGLRenderer } from 'three';
import { Vec4 } from '../../engine';
import type { FileContext } from '../files/build-hierarchy';
import type { CameraProps, NodeProps } from '../files/hierarchy-file';
import type { Material } from '../render/materials/material';
import { Node3D } from './node';
import { nodeSteps } from './node-steps';

/** What a camera's picture is cleared with. */
export enum ClearFlag {
  Color = 0,
  Sky = 1,
  /** Draws over what is there. */
  DepthOnly = 2,
}

interface PictureTaker {
  take(library: WebGLRenderer, width: number, height: number): void;
}

/** Width to height of the picture that all views are laid out for. */
const designAspect = 640 / 1138;

/** On a longer phone more is seen above and below, never less at the sides: the whole board stays on the screen. */
const lengthened = (aspect: number): number => Math.max(1, designAspect / aspect);

/** Looks along its -z. Holds the values only; the renderer draws with them and sets the aspect. */
export class Camera extends Node3D {
  near = 0.3;
  far = 1000;
  /** Vertical, degrees. */
  fieldOfView = 60;
  orthographic = false;
  /** Full height of the view without perspective. */
  orthographicVerticalSize = 10;
  aspect = 1;
  clearFlag = ClearFlag.Color;
  clearColor = new Vec4(0, 0, 0, 1);
  /** In place of the scene's. */
  skyMaterial: Material | null = null;
  /** Part of the picture in fractions: x, y from the top left, width, height. */
  viewport = new Vec4(0, 0, 1, 1);

  /** How much of what a longer phone shows beyond the design lies above: 1 for all of it, 0 for half. */
  extraAbove = 0;

  /** Takes a copy of the picture before the see-through things are drawn. */
  grabs: PictureTaker | null = null;

  private finerColors = false;

  /** Colours beyond 1. Switching it off always works, switching it on only where the device can. */
  get enableHDR(): boolean {
    return this.finerColors;
  }
  set enableHDR(on: boolean) {
    if (!on || nodeSteps.acceptsHDR()) this.finerColors = on;
  }

  /** Half the height that is seen at distance 1, for a picture of this width to height. */
  slope(aspect: number): number {
    return Math.tan((this.fieldOfView / 360) * Math.PI) * lengthened(aspect);
  }

  /** How far the middle of the design stands below that of the picture, in halves of its height. */
  drop(aspect: number): number {
    return this.extraAbove === 0 || this.orthographic ? 0 : this.extraAbove * (1 - 1 / lengthened(aspect));
  }

  /** The same as `slope` without perspective, at any distance. */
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
