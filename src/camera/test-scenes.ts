import { clock } from '../engine';
import * as W from '../framework';
import { buildHierarchy, type Camera, Node3D, type NodeRecord, type Scene3D } from '../scene3d';
import { CameraBrain } from './brain/camera-brain';
import './component-types';
import { RigCore } from './core/rig-core';
import { VirtualCamera } from './virtual-camera/virtual-camera';

type Triple = [number, number, number];
type Quadruple = [number, number, number, number];

/** One virtual camera of a mode scene, as the scene's file has it. */
interface Shot {
  position: Triple;
  rotation: Quadruple;
  near: number;
  halfHeight?: number;
  framing?: object;
  composer?: boolean;
}

const ease = { m_DefaultBlend: { m_Style: 1, m_Time: 2 }, m_UpdateMethod: 2, m_BlendUpdateMethod: 1 };
const halfTurn: Quadruple = [0, 1, 0, 0];
const offset = (y: number, z: number, m_CameraDistance = 10) => ({
  m_TrackedObjectOffset: { x: 0, y, z },
  m_CameraDistance,
});

export const shots = {
  home: [
    {
      position: [0, 7.481629, -12.28428],
      rotation: [-0.1564345, 0, 0, -0.9876884],
      near: 3,
      framing: offset(4.4, -2.8, 9.97236),
    },
    {
      position: [0, 21.16001, -6.5],
      rotation: [-0.4771587, 0, 0, -0.8788172],
      near: 3,
      framing: offset(12.7733, -1.05361),
      composer: true,
    },
    {
      position: [0, 11.38424, -13.30356],
      rotation: [-0.2546019, 0, 0, -0.967046],
      near: 0.3,
      framing: offset(6.46, -4.6),
    },
  ],
  war: [
    {
      position: [0, 2.090842, -5.954597],
      rotation: [-0.04361941, 0, 0, -0.9990483],
      near: 3,
      framing: offset(0.66, 10.4, 16.41707),
      composer: true,
    },
    {
      position: [0, 24.222, -16.473],
      rotation: [-0.3502074, 0, 0, -0.9366722],
      near: 3,
      framing: offset(17.66141, -8.9259),
    },
  ],
  tower: [
    { position: [0, 2, 4.45], rotation: halfTurn, near: 0.3, halfHeight: 3.1 },
    { position: [1.7, 2, 4.45], rotation: halfTurn, near: 0.3, halfHeight: 3 },
    { position: [3.4, 2, 4.45], rotation: halfTurn, near: 0.3, halfHeight: 3 },
    {
      position: [-1.078, 1.35, 14.3],
      rotation: halfTurn,
      near: 1,
      halfHeight: 1.5,
      framing: {
        ...offset(0.35, 5),
        m_XDamping: 0,
        m_YDamping: 0,
        m_ZDamping: 0,
        m_SoftZoneWidth: 0,
        m_SoftZoneHeight: 0,
      },
    },
  ],
} satisfies Record<string, Shot[]>;

export type Mode = keyof typeof shots;

function virtualCamera(shot: Shot, index: number): NodeRecord {
  const stages = [{ type: 'CiPi' }];
  if (shot.composer) stages.push({ type: 'CiCo' });
  if (shot.framing) stages.push({ type: 'CiFT', ...shot.framing });
  const lens = {
    FieldOfView: 60,
    OrthographicSize: shot.halfHeight ?? 5,
    NearClipPlane: shot.near,
    FarClipPlane: 1000,
    Dutch: 0,
  };
  const camera = { type: 'CiVC', m_Priority: 10, m_StandbyUpdate: 2, m_Lens: lens };
  return {
    type: 'Sprite3D',
    props: { name: `CM vcam${index + 1}`, position: shot.position, rotation: shot.rotation },
    components: [camera],
    child: [{ type: 'Sprite3D', props: { name: 'cm' }, components: stages }],
  };
}

function sceneRecord(mode: Mode): NodeRecord {
  return {
    type: 'Scene3D',
    child: [
      {
        type: 'Camera',
        props: { name: 'Main Camera', orthographic: mode === 'tower' },
        components: [{ type: 'CiBr', ...ease } as { type: string }],
      },
      {
        type: 'Sprite3D',
        props: { name: 'CM', rotation: [0, 0, 0, -1] },
        child: shots[mode].map(virtualCamera),
      },
    ],
  };
}

/** A mode scene in play, moved frame by frame. */
export class TestScene {
  readonly scene: Scene3D;
  readonly camera: Camera;
  readonly brain: CameraBrain;
  readonly target = new Node3D();
  private time = clock.now;

  constructor(mode: Mode) {
    RigCore.__i();
    this.scene = buildHierarchy(sceneRecord(mode)) as Scene3D;
    this.scene.addChild(this.target);
    this.camera = this.scene.getChildByName('Main Camera') as Camera;
    this.brain = this.camera.getComponent(CameraBrain)!;
    clock.wallClock = () => this.time;
    this.scene.running = true;
  }

  virtual(index: number): VirtualCamera {
    return this.scene.getChildByName('CM')!.getChildAt(index).getComponent(VirtualCamera)!;
  }

  /** As the modes do it: only the chosen node stays active, and it is switched off and on. */
  show(index: number, seconds: number, follow: Node3D | null = this.target): void {
    this.scene.getChildByName('CM')!.children.forEach((node, i) => {
      if (i !== index) node.active = false;
      else {
        this.brain.m_DefaultBlend.m_Time = seconds;
        node.getComponent(VirtualCamera)!.Follow = follow;
        node.active = false;
        node.active = true;
      }
    });
  }

  /** One frame; `move` is what the game does in it. */
  frame(milliseconds = 20, move?: () => void): void {
    this.time += milliseconds;
    clock.begin();
    W.FPS.lc++;
    W.FPS.pushFPS();
    move?.();
    this.scene.runScripts();
    this.scene.runLateScripts();
  }

  frames(count: number, milliseconds = 20): void {
    for (let i = 0; i < count; i++) this.frame(milliseconds);
  }

  get place(): number[] {
    const { x, y, z } = this.camera.transform.position;
    return [x, y, z];
  }

  /** The scene leaves the stage for good, with all that the rig knows of it. */
  close(): void {
    RigCore.ForcedDeltaTime = -1;
    this.scene.destroy();
  }
}
