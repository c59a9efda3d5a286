import { stage } from '../../../display';
import { clock, eases, frame, Tween, Vec3, Vec4, type Xyz } from '../../../engine';
import * as W from '../../../framework';
import {
  Animator,
  Camera,
  ClearFlag,
  DirectionalLight,
  Node3D,
  PictureTarget,
  Scene3D,
} from '../../../scene3d';
import { ModelView, type UIComponent, type UIObject } from '../../../ui';
import { changePlayerMat } from '../../shared/soldier-looks';

/** Camera, light and placement of a model on a screen. */
interface PreviewLook {
  camera: Vec3;
  /** Degrees by which the camera looks down, and to the left. */
  tilt: number;
  turn: number;
  /** Euler angles of the light in degrees, for a coordinate system with a mirrored x axis. */
  light: Xyz;
  ambient: number;
  /** Scale of the model, and height of the ground below it. */
  size: number;
  ground: number;
  /** Fixed angle of the model in degrees; null lets it turn. */
  angle: number | null;
  /** Stage units by which the model is shifted to the left. */
  left: number;
  /** The screen's pedestal, if it has one: the model stands on it, whatever the height of the stage. */
  plate: UIObject | null;
}

const USUAL: PreviewLook = {
  camera: new Vec3(0, 0.5, 8),
  tilt: 0,
  turn: 0,
  light: { x: 50, y: 188.48, z: 0 },
  ambient: 160 / 255,
  size: 1.7,
  ground: -1,
  angle: null,
  left: 0,
  plate: null,
};

/** Speed of a turning model in degrees per second, and its first angle, from which it soon faces the viewer. */
const TURNING = 40;
const FIRST_ANGLE = -50;
/** The first model on a screen grows from this fraction of its size, within `GROWING` milliseconds. */
const SMALL = 0.3;
const GROWING = 250;
/** Where the model stands on its plate: this fraction of the plate's height below its upper edge. */
const PLATE_TOP = 0.4;

const angles = new Vec3();
const foot = new Vec3();

/** Shows a soldier above the other parts of a 2D screen. His own 3D scene is drawn into a texture. */
export class ModelPreview {
  private readonly scene = new Scene3D();
  private readonly camera = new Camera();
  private readonly stand = new Node3D();
  /** Parent of the model: turns and scales it. */
  private readonly holder = new Node3D();
  /** Node beside the model that doesn't turn, for a companion. */
  readonly hp_pet = new Node3D();
  private target!: PictureTarget;
  private view!: ModelView;
  /** Resource id of the model that was requested last. */
  private wanted = 0;
  private shown = 0;
  private readonly look: PreviewLook;

  constructor(
    private readonly screen: UIComponent,
    look: Partial<PreviewLook> = {},
  ) {
    const { scene, camera, stand } = this;
    this.look = { ...USUAL, ...look };
    const { camera: place, tilt, turn, light: shine, ambient, size, ground } = this.look;
    const light = new DirectionalLight();
    light.transform.localRotationEuler = W.Conversion.UnityToLayaRE(shine);
    camera.transform.localPosition = place;
    camera.transform.localRotationEuler = new Vec3(-tilt, turn, 0);
    camera.clearFlag = ClearFlag.Color;
    camera.clearColor = new Vec4(0, 0, 0, 0);
    scene.ambientColor.setValue(ambient, ambient, ambient);
    W.TR3.SetTR(stand, { lp: [0, ground, 0], ls: size });
    stand.addChild(this.holder);
    stand.addChild(this.hp_pet);
    for (const node of [camera, light, stand]) scene.addChild(node);
    this.makeView();
    stage.on('resize', this, this.fitStage);
    frame.addUpdate(this.draw);
  }

  /**
   * Shows a model, then calls `done`, even if loading failed. Doesn't call it if the model is already shown, or if
   * another model is requested or the preview disposed meanwhile.
   */
  show(id: number, done: () => void, scale = 1): void {
    this.wanted = id;
    if (id === this.shown) {
      Tween.clearAll(this.holder);
      this.holder.transform.localScale = new Vec3(scale);
      return;
    }
    W.Mem.G({ id }, null, (model: Node3D | null) => {
      if (this.wanted !== id) {
        W.Mem.rec(model, { self: true, rcom: true });
        return;
      }
      Tween.clearAll(this.holder);
      this.holder.transform.localScale = new Vec3(scale);
      if (model) {
        this.take(model);
        if (!this.shown)
          Tween.from(this.holder, { localScale: new Vec3(SMALL * scale) }, GROWING, eases.backOut);
      }
      this.shown = model ? id : 0;
      done();
    });
  }

  /** Parent node of the model; `role` is the model itself. */
  get hp_role(): Node3D {
    return this.holder;
  }
  get role(): Node3D | null {
    return this.holder.children[0] ?? null;
  }

  dispose(): void {
    this.wanted = 0;
    Tween.clearAll(this.holder);
    frame.removeUpdate(this.draw);
    stage.offOwner(this);
    this.dropView();
    W.Mem.rec(this.scene, { rcom: true });
    this.scene.destroy();
  }

  private makeView(): void {
    const target = new PictureTarget(stage.width, stage.height);
    const view = new ModelView(target.width, target.height, () => W.spaceRenderer.textureOf(target));
    view.setSize(target.width, target.height);
    view.x = -this.look.left;
    view.y = this.rise();
    this.target = target;
    this.view = this.screen.add(view);
  }

  /** Vertical offset in stage units that puts the model on its plate. */
  private rise(): number {
    const { camera, stand } = this;
    const { plate } = this.look;
    if (!plate) return 0;
    W.TR3.WorldToScreen2(camera, stand.transform.position, foot);
    return plate.y + plate.height * PLATE_TOP - foot.y;
  }

  private dropView(): void {
    this.view.dispose();
    this.target.destroy();
  }

  private fitStage(): void {
    this.dropView();
    this.makeView();
  }

  private take(model: Node3D): void {
    W.Mem.rec(this.holder, { rcom: true });
    W.Comp.destroy(model);
    this.holder.addChild(model);
    W.TR3.SetTR(model, { lp: 0, le: 0, ls: 1 });
    model.active = true;
    angles.setValue(0, this.look.angle ?? FIRST_ANGLE, 0);
    this.holder.transform.localRotationEuler = angles;
    changePlayerMat(model);
    // Hides the name above the soldier, which isn't needed here.
    const plate = model.getChildByName('name');
    if (plate) plate.active = false;
    model.children[0]?.getComponent(Animator)?.play('idle');
  }

  private readonly draw = () => {
    if (this.look.angle === null) this.turn();
    this.scene.runAnimators(clock.delta / 1000);
    if (frame.drawing) W.spaceRenderer.drawToTarget(this.scene, this.camera, this.target);
  };

  private turn(): void {
    const { transform } = this.holder;
    angles.setValue(0, (transform.localRotationEuler.y + (TURNING * clock.delta) / 1000) % 360, 0);
    transform.localRotationEuler = angles;
  }
}
