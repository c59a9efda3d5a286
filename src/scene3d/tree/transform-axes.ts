import type { Vec3 } from '../../engine';

/** Each axis of a node's local transform as a property of its own, so that tweens can animate it by name. */
export abstract class TransformAxes {
  abstract localPosition: Vec3;
  abstract localRotationEuler: Vec3;
  abstract localScale: Vec3;

  get localPositionX(): number {
    return this.localPosition.x;
  }
  set localPositionX(value: number) {
    const own = this.localPosition;
    own.x = value;
    this.localPosition = own;
  }
  get localPositionY(): number {
    return this.localPosition.y;
  }
  set localPositionY(value: number) {
    const own = this.localPosition;
    own.y = value;
    this.localPosition = own;
  }
  get localPositionZ(): number {
    return this.localPosition.z;
  }
  set localPositionZ(value: number) {
    const own = this.localPosition;
    own.z = value;
    this.localPosition = own;
  }

  get localRotationEulerX(): number {
    return this.localRotationEuler.x;
  }
  set localRotationEulerX(value: number) {
    const own = this.localRotationEuler;
    own.x = value;
    this.localRotationEuler = own;
  }
  get localRotationEulerY(): number {
    return this.localRotationEuler.y;
  }
  set localRotationEulerY(value: number) {
    const own = this.localRotationEuler;
    own.y = value;
    this.localRotationEuler = own;
  }
  get localRotationEulerZ(): number {
    return this.localRotationEuler.z;
  }
  set localRotationEulerZ(value: number) {
    const own = this.localRotationEuler;
    own.z = value;
    this.localRotationEuler = own;
  }

  get localScaleX(): number {
    return this.localScale.x;
  }
  set localScaleX(value: number) {
    const own = this.localScale;
    own.x = value;
    this.localScale = own;
  }
  get localScaleY(): number {
    return this.localScale.y;
  }
  set localScaleY(value: number) {
    const own = this.localScale;
    own.y = value;
    this.localScale = own;
  }
  get localScaleZ(): number {
    return this.localScale.z;
  }
  set localScaleZ(value: number) {
    const own = this.localScale;
    own.z = value;
    this.localScale = own;
  }
}
