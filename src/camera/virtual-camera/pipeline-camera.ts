import { Node3D } from '../../scene3d';
import { BlendHint } from '../state/blend-hint';
import type { CameraState } from '../state/camera-state';
import { PipelineMarker } from './pipeline-marker';
import { Stage, StageComponent } from './stage-component';
import { VirtualCameraBase } from './virtual-camera-base';

const PIPELINE_NODE = 'cm';

/** Callbacks that let code outside the rig create and remove the child nodes that carry the stages. */
interface PipelineMaker {
  exe(camera: PipelineCamera, name: string, copied: readonly StageComponent[] | null): Node3D;
}
interface PipelineRemover {
  exe(node: Node3D): void;
}

/** Virtual camera whose state is computed by stage components on a child node. */
export abstract class PipelineCamera extends VirtualCameraBase {
  static CreatePipelineOverride: PipelineMaker | null = null;
  static DestroyPipelineOverride: PipelineRemover | null = null;

  /** Enabled stage components in the order they run; null if they must be collected again. */
  private m_ComponentPipeline: StageComponent[] | null = null;
  private m_ComponentOwner: Node3D | null = null;

  /** Must be called after a stage was added, removed, enabled or disabled: the stages are then collected again. */
  InvalidateComponentPipeline(): void {
    this.m_ComponentPipeline = null;
  }

  /** Must be called after adding or removing a child node that carries stages. */
  ChildrenChanged(): void {
    this.InvalidateComponentPipeline();
  }

  /** Collects the stages again if the list is marked as outdated. */
  UpdateComponentPipeline(): void {
    this.m_ComponentPipeline ??= this.collectStages();
  }

  GetComponentPipeline(): readonly StageComponent[] {
    this.UpdateComponentPipeline();
    return this.m_ComponentPipeline!;
  }

  /** The child node that carries the stages; created if missing. */
  PipelineNode(): Node3D {
    this.GetComponentPipeline();
    return this.m_ComponentOwner!;
  }

  GetPipelineComponent(stage: number): StageComponent | null {
    return this.GetComponentPipeline().find((component) => component.Stage === stage) ?? null;
  }

  /** Adds a component and disables all others of the same stage. */
  AddStageComponent<T extends StageComponent>(type: new () => T): T {
    const node = this.PipelineNode();
    const added = node.addComponent(type);
    for (const other of node.components) {
      if (other !== added && other instanceof StageComponent && other.Stage === added.Stage)
        other.enabled = false;
    }
    this.InvalidateComponentPipeline();
    return added;
  }

  DisableStageComponents(type: abstract new () => StageComponent): void {
    for (const component of this.GetComponentPipeline()) {
      if (component instanceof type) component.enabled = false;
    }
    this.InvalidateComponentPipeline();
  }

  /** Destroys all stages with their nodes. The next request for the stages creates an empty node. */
  RemovePipelineNodes(): void {
    const { DestroyPipelineOverride } = this.overrides;
    for (const node of this.pipelineNodes()) {
      if (DestroyPipelineOverride) DestroyPipelineOverride.exe(node);
      else node.destroy();
    }
    this.InvalidateComponentPipeline();
    this.PreviousStateIsValid = false;
  }

  /** Creates the child node for the stages. `CreatePipelineOverride` may copy the stages of `copyFrom` to it. */
  MakePipelineNode(copyFrom: PipelineCamera | null = null): Node3D {
    copyFrom?.InvalidateComponentPipeline();
    const { CreatePipelineOverride } = this.overrides;
    const stages = copyFrom?.GetComponentPipeline() ?? null;
    this.PreviousStateIsValid = false;
    return CreatePipelineOverride?.exe(this, PIPELINE_NODE, stages) ?? this.addPipelineNode();
  }

  /** Runs the first component of each stage, in the order of the stages. */
  protected runStages(state: CameraState, deltaTime: number): void {
    const components = this.GetComponentPipeline();
    this.RunPrePipelineHooks(this, state, deltaTime);
    for (let i = 0; i < components.length; i++) {
      if (components[i].Stage !== components[i - 1]?.Stage)
        components[i].PrePipelineMutateCameraState(state, deltaTime);
    }
    let next = 0;
    let heldBack: StageComponent | null = null;
    for (let stage: number = Stage.Body; stage <= Stage.Last; stage++) {
      // Without an aim component, blends ignore the target and interpolate the rotation.
      if (stage === Stage.Aim && next === components.length) state.BlendHint |= BlendHint.AimIgnoresTarget;
      const component = components[next]?.Stage === stage ? components[next] : null;
      while (components[next]?.Stage === stage) next++;
      if (stage === Stage.Body && component?.BodyAppliesAfterAim) heldBack = component;
      else this.runStage(stage, component, state, deltaTime);
      if (stage === Stage.Aim && heldBack) this.runStage(Stage.Body, heldBack, state, deltaTime);
    }
  }

  private runStage(
    stage: number,
    component: StageComponent | null,
    state: CameraState,
    deltaTime: number,
  ): void {
    if (component) {
      component.MutateCameraState(state, deltaTime);
      component.hasLastStep = component.IsValid;
    }
    this.InvokePostPipelineStageCallback(this, stage, state, deltaTime);
  }

  private collectStages(): StageComponent[] {
    const nodes = this.pipelineNodes();
    if (nodes.length === 0) nodes.push(this.MakePipelineNode());
    this.m_ComponentOwner = nodes[nodes.length - 1];
    return nodes
      .flatMap((node) => node.components)
      .filter((component) => component instanceof StageComponent)
      .filter((component) => component.enabled)
      .sort((a, b) => a.Stage - b.Stage);
  }

  private pipelineNodes(): Node3D[] {
    return this.owner.children.filter((child) => child.getComponent(PipelineMarker));
  }

  private addPipelineNode(): Node3D {
    const node = new Node3D();
    node.name = PIPELINE_NODE;
    this.owner.addChild(node);
    node.addComponent(PipelineMarker);
    return node;
  }

  /** The class of this camera. Callers set `CreatePipelineOverride` and `DestroyPipelineOverride` on it. */
  private get overrides(): typeof PipelineCamera {
    return this.constructor as typeof PipelineCamera;
  }
}
