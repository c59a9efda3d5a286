import { stage } from '../../../display';
import { clock, frame, Vec3, Vec4 } from '../../../engine';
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
import { ModelView, type UIComponent } from '../../../ui';
import { changePlayerMat } from '../../shared/soldier-looks';

const AMBIENT = 160 / 255;
/** As the authoring tool gives them. */
const LIGHT_ANGLES = { x: 50, y: 188.48, z: 0 };
const CAMERA_PLACE = new Vec3(0, 0.5, 8);
/** Degrees a second. */
const TURNING = 40;

const angles = new Vec3();

/** Shows a soldier on a screen, above its other parts: a scene of its own that is drawn into a picture. */
export class ModelPreview {
  private readonly scene = new Scene3D();
  private readonly camera = new Camera();
  private readonly holder = new Node3D();
  private readonly target = new PictureTarget(stage.width, stage.height);
  private readonly view: ModelView;
  /** Resource id that was asked for last. */
  private wanted = 0;

  constructor(screen: UIComponent) {
    const { scene, camera, target } = this;
    const light = new DirectionalLight();
    light.transform.localRotationEuler = W.Conversion.UnityToLayaRE(LIGHT_ANGLES);
    camera.transform.localPosition = CAMERA_PLACE;
    camera.clearFlag = ClearFlag.Color;
    camera.clearColor = new Vec4(0, 0, 0, 0);
    scene.ambientColor.setValue(AMBIENT, AMBIENT, AMBIENT);
    for (const node of [camera, light, this.holder]) scene.addChild(node);
    this.view = screen.add(
      new ModelView(target.width, target.height, () => W.spaceRenderer.textureOf(target)),
    );
    this.view.setSize(stage.width, stage.height);
    frame.addUpdate(this.draw);
  }

  /** `done` also comes when the model cannot be had, but not after the preview has gone. */
  show(id: number, done: () => void): void {
    this.wanted = id;
    W.Mem.G({ id }, null, (model: Node3D | null) => {
      if (this.wanted !== id) {
        W.Mem.rec(model, { self: true, rcom: true });
        return;
      }
      if (model) this.take(model);
      done();
    });
  }

  dispose(): void {
    this.wanted = 0;
    frame.removeUpdate(this.draw);
    this.view.dispose();
    W.Mem.rec(this.scene, { rcom: true });
    this.scene.destroy();
    this.target.destroy();
  }

  private take(model: Node3D): void {
    W.Mem.rec(this.holder, { rcom: true });
    W.Comp.destroy(model);
    this.holder.addChild(model);
    W.TR3.SetTR(model, { lp: 0, le: 0, ls: 1 });
    model.active = true;
    changePlayerMat(model);
    model.children[0]?.getComponent(Animator)?.play('idle');
  }

  private readonly draw = () => {
    angles.setValue(
      0,
      (this.holder.transform.localRotationEuler.y + (TURNING * clock.delta) / 1000) % 360,
      0,
    );
    this.holder.transform.localRotationEuler = angles;
    this.scene.runAnimators(clock.delta / 1000);
    W.spaceRenderer.drawToTarget(this.scene, this.camera, this.target);
  };
}
