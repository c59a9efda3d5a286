import { Node3D } from '../../scene3d';
import { BlendHint } from '../state/blend-hint';
import type { CameraState } from '../state/camera-state';
import { PipelineMarker } from './pipeline-marker';
import { Stage, StageComponent } from './stage-component';
import { VirtualCameraBase } from './virtual-camera-base';

const PIPELINE_NODE = 'cm';

/** Make and take away the nodes that carry stages, in an application that wants to do so itself. */
interface PipelineMaker {
  exe(camera: PipelineCamera, name: string, copied: readonly StageComponent[] | null): Node3D;
}
interface PipelineRemover {
  exe(node: Node3D): void;
}

/** A virtual camera whose state is worked out by the stage components on a child node. */
export abstract class PipelineCamera extends VirtualCameraBase {
  static CreatePipelineOverride: PipelineMaker | null = null;
  static DestroyPipelineOverride: PipelineRemover | null = null;

  /** The enabled stages in their order; none until the next look. */
  private m_ComponentPipeline: StageComponent[] | null = null;
  private m_ComponentOwner: Node3D | null = null;

  /** After a stage was added, removed or switched: collects them anew at the next look. */
  InvalidateComponentPipeline(): void {
    this.m_ComponentPipeline = null;
  }

  /** For whoever adds or removes a child that carries stages. */
  ChildrenChanged(): void {
    this.InvalidateComponentPipeline();
  }

  /** Collects the stages when they have changed since the last look. */
  UpdateComponentPipeline(): void {
    this.m_ComponentPipeline ??= this.collectStages();
  }

  GetComponentPipeline(): readonly StageComponent[] {
    this.UpdateComponentPipeline();
    return this.m_ComponentPipeline!;
  }

  /** The child that carries the stages; made when missing. */
  PipelineNode(): Node3D {
    this.GetComponentPipeline();
    return this.m_ComponentOwner!;
  }

  GetPipelineComponent(stage: number): StageComponent | null {
    return this.GetComponentPipeline().find((component) => component.Stage === stage) ?? null;
  }

  /** The new component replaces those of the same stage. */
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

  /** Takes all stages away; the next look makes an empty node for new ones. */
  RemovePipelineNodes(): void {
    const { DestroyPipelineOverride } = this.overrides;
    for (const node of this.pipelineNodes()) {
      if (DestroyPipelineOverride) DestroyPipelineOverride.exe(node);
      else node.destroy();
    }
    this.InvalidateComponentPipeline();
    this.PreviousStateIsValid = false;
  }

  /** Makes the child for the stages. `copyFrom` is a camera whose stages an application's own maker may copy. */
  MakePipelineNode(copyFrom: PipelineCamera | null = null): Node3D {
    copyFrom?.InvalidateComponentPipeline();
    const { CreatePipelineOverride } = this.overrides;
    const stages = copyFrom?.GetComponentPipeline() ?? null;
    this.PreviousStateIsValid = false;
    return CreatePipelineOverride?.exe(this, PIPELINE_NODE, stages) ?? this.addPipelineNode();
  }

  /**
   * The first component of a kind works, the others are passed over. A camera without an aim of its own is marked to
   * turn evenly in blends.
   */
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

  /** The application sets them on the class whose cameras it uses. */
  private get overrides(): typeof PipelineCamera {
    return this.constructor as typeof PipelineCamera;
  }
}
