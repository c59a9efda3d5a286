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

/** How a screen looks at its model. */
interface PreviewLook {
  camera: Vec3;
  /** Degrees by which the camera looks down, and to its left. */
  tilt: number;
  turn: number;
  /** As the authoring tool gives them. */
  light: Xyz;
  ambient: number;
  /** Size of the model, and height of the ground that it stands on. */
  size: number;
  ground: number;
  /** Degrees at which the model stands still; without them it turns. */
  angle: number | null;
  /** Stage units by which the picture stands further left. */
  left: number;
  /** Part of the screen on which the model stands, however high the stage is. */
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

/** Degrees a second, and where it begins: the model passes the front soon. */
const TURNING = 40;
const FIRST_ANGLE = -50;
/** Whoever comes to an empty screen grows from this part of his size, in so many milliseconds. */
const SMALL = 0.3;
const GROWING = 250;
/** Middle of a plate's top, as a part of its picture's height. */
const PLATE_TOP = 0.4;

const angles = new Vec3();
const foot = new Vec3();

/** Shows a soldier on a screen, above its other parts: a scene of its own that is drawn into a picture. */
export class ModelPreview {
  private readonly scene = new Scene3D();
  private readonly camera = new Camera();
  private readonly stand = new Node3D();
  /** Turns, and has the scale of what is shown. */
  private readonly holder = new Node3D();
  /** Stands still beside it, for who goes with the model. */
  readonly hp_pet = new Node3D();
  private target!: PictureTarget;
  private view!: ModelView;
  /** Resource id that was asked for last. */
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
   * `done` also comes when the model cannot be had, but not after the preview has gone. The model that stands there
   * already only changes its scale.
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

  /** The node that holds the model, and the model. */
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

  /** Stage units by which the picture is moved for the model to stand on its plate. */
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
    // Who it is can be seen.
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
