import {
  type Cast,
  Collider,
  castAll,
  castNearest,
  type Hit,
  type Shape,
  SphereShape,
  worldOf,
} from '../../collision';
import { type Vec2MappingType, Vec3, type Xy } from '../../engine';
import type { Camera, LayerTable, Node3D } from '../../scene3d';
import { stageToWorld } from '../nodes/screen-points';
import type { FrameworkScene } from '../scenes/framework-scene';
import { StageStore } from '../scenes/stage-store';
import { startModuleThen, startWithFileThen } from './module-files';
import { PhysicsKind } from './physics-kind';
import { offerOtherModule, offerSpaceModule } from './physics-modules';
import { buildInPlane, planeLibrary } from './plane-physics';
import { nodeFromRecord } from './record-nodes';

export interface Ray {
  origin: Vec3;
  /** Direction of the ray, of any length. */
  direction: Vec3;
}

/** Output of a ray or shape cast: receives the nearest hit, or a list of all hits. */
type Out = Hit | Hit[];
type Layer = string | number;
type Scene = FrameworkScene | null;

interface PhysicsStart {
  main?: PhysicsKind;
  se?: PhysicsKind;
  /** Options for a 2D physics library. */
  transformFromRender?: boolean;
  mapping_type?: Vec2MappingType;
  debug?: boolean;
}

/** Collision layers of a scene (by default the displayed one), and casts that only hit what collides with a layer. */
export class CollisionLayers {
  /** Kinds of physics with which the game was started: main and secondary. */
  static MAIN = PhysicsKind.None;
  static SE = PhysicsKind.None;

  private static started = false;

  /** True if nodes loaded from files get 2D physics components. */
  static BC = false;

  /** Starts the physics, then calls `done`: at once, unless the first call has to wait for a 2D physics library. */
  static init<T>(config: PhysicsStart, context: T, done: (this: T) => void): void {
    if (CollisionLayers.started) {
      done.call(context);
      return;
    }
    CollisionLayers.started = true;
    CollisionLayers.MAIN = config.main || PhysicsKind.Space;
    CollisionLayers.SE = config.se || PhysicsKind.Space;
    const { useB2, SE } = CollisionLayers;
    const library = useB2 || CollisionLayers.isB2(SE) ? planeLibrary() : null;
    if (!library) {
      done.call(context);
      return;
    }
    if (useB2) buildInPlane(() => CollisionLayers.BC);
    const ready = () => {
      CollisionLayers.BC = library.hasComponents;
      done.call(context);
    };
    library.start(context, ready, config, true);
  }

  /** Whether two colliders can collide: each one's mask has to contain the other's group. */
  static canHit(a: Collider, b: Collider): boolean {
    return (a.collisionGroup & b.canCollideWith) !== 0 && (b.collisionGroup & a.canCollideWith) !== 0;
  }

  static readonly _cNJ = nodeFromRecord;
  static readonly _reg = startModuleThen;
  static readonly _load = startWithFileThen;
  static readonly defP3 = offerSpaceModule;
  static readonly defPX = offerOtherModule;

  /** Whether the main physics is 2D. */
  static get useB2(): boolean {
    return CollisionLayers.isB2(CollisionLayers.MAIN);
  }
  static isB2(kind: PhysicsKind): boolean {
    return kind === PhysicsKind.Flat;
  }

  /** Moves a node to a layer, together with its colliders, but not its children. */
  static sGM(node: Node3D, layer: Layer): void {
    const scene = node.scene as Scene;
    if (!scene?.phy_n || !scene.phy_g || !scene.phy_m) return;
    const number = typeof layer === 'string' ? scene.phy_n[layer] : layer;
    if (number === undefined) throw new Error(`the scene has no collision layer "${layer}"`);
    node.layer = number;
    for (const component of node.components) {
      if (!(component instanceof Collider) || component.collisionGroup === scene.phy_g[number]) continue;
      component.collisionGroup = scene.phy_g[number];
      component.canCollideWith = scene.phy_m[number];
    }
  }

  /** Group bit of a layer; -1, which collides with everything, if the scene doesn't know the layer. */
  static gGroup(scene: Scene, layer: Layer): number {
    return valueFor(scene, scene?.phy_g, layer);
  }

  /** Mask with the bits of all layers that a layer collides with; -1 (all) if the scene doesn't know the layer. */
  static gMask(scene: Scene, layer: Layer): number {
    return valueFor(scene, scene?.phy_m, layer);
  }

  // Ray and shape casts. `out` receives the nearest hit, or as a list all hits, nearest first. `_all` is ignored.

  static rayGM(
    ray: Ray,
    distance: number,
    layer: Layer,
    out: Out,
    _all = false,
    scene: Scene = mainScene(),
  ): boolean {
    return cast(0, ray.origin, endOf(ray, distance), out, layer, scene);
  }

  /** Sweeps a sphere or an axis-aligned box from one position to another. */
  static shapeGM(
    shape: Shape,
    from: Vec3,
    to: Vec3,
    out: Out,
    layer: Layer,
    _all = false,
    scene: Scene = mainScene(),
  ): boolean {
    if (shape instanceof SphereShape) return cast(shape.radius, from, to, out, layer, scene);
    return cast(0, from, to, out, layer, scene, shape.size);
  }

  /** Sweeps a sphere over `distance` times `ray.direction`. The radius is rounded down to tenths, but at least 0.1. */
  static sphereGM(
    radius: number,
    ray: Ray,
    distance: number,
    out: Out,
    layer: Layer,
    _all = false,
    scene: Scene = mainScene(),
  ): boolean {
    const tenths = Math.max(Math.floor(radius * 10 + 1e-6), 1);
    Vec3.scale(ray.direction, distance, end);
    Vec3.add(ray.origin, end, end);
    return cast(tenths / 10, ray.origin, end, out, layer, scene);
  }

  /** Casts a ray from the displayed scene's camera through a point in stage coordinates. */
  static camGM(point: Xy, layer: Layer, out: Out, shown = StageStore.main, _all = false): boolean {
    if (!shown) return false;
    CollisionLayers.stageRay(shown.camera, point, cameraRay);
    return CollisionLayers.rayGM(cameraRay, 100000, layer, out, false, shown.scene3D);
  }

  /** Computes the ray from a camera through a point in stage coordinates. */
  static stageRay(camera: Camera, { x, y }: Xy, out: Ray): void {
    seen.setValue(x, y, 0);
    stageToWorld(camera, seen, out.origin);
    seen.setValue(x, y, 1);
    stageToWorld(camera, seen, out.direction);
    Vec3.subtract(out.direction, out.origin, out.direction);
  }

  /** Sets a scene's collision layers, from a layer table or a record with the bit and the mask of each layer. */
  static setPL(table: LayerTable | Record<string, number>, scene: Scene = mainScene()): void {
    if (!scene) return;
    if (isLayerTable(table)) scene.parsePlm(table);
    else scene.parseCatMask(table);
  }
}

function mainScene(): Scene {
  return StageStore.main?.scene3D ?? null;
}

function isLayerTable(table: LayerTable | Record<string, number>): table is LayerTable {
  return 'li' in table;
}

function valueFor(scene: Scene, values: Record<number, number> | undefined, layer: Layer): number {
  const number = typeof layer === 'string' ? scene?.phy_n?.[layer] : layer;
  return values && scene?.phy_n && number !== undefined ? values[number] : -1;
}

function cast(
  radius: number,
  from: Vec3,
  to: Vec3,
  out: Out,
  layer: Layer,
  scene: Scene,
  size: Vec3 | null = null,
): boolean {
  if (!scene?.phy_n) return false;
  way.from = from;
  way.to = to;
  way.radius = radius;
  way.size = size;
  way.group = CollisionLayers.gGroup(scene, layer);
  way.mask = CollisionLayers.gMask(scene, layer);
  return Array.isArray(out) ? castAll(worldOf(scene), way, out) : castNearest(worldOf(scene), way, out);
}

function endOf({ origin, direction }: Ray, distance: number): Vec3 {
  Vec3.normalize(direction, end);
  Vec3.scale(end, distance, end);
  Vec3.add(origin, end, end);
  return end;
}

const seen = new Vec3(0, 0, 0);
const end = new Vec3(0, 0, 0);
const way: Cast = { from: end, to: end };
const cameraRay: Ray = { origin: new Vec3(0, 0, 0), direction: new Vec3(0, 0, 0) };
