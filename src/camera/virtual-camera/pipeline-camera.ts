import { Node3D } from '../../scene3d';
import { BlendHint } from '../state/blend-hint';
import type { CameraState } from '../state/camera-state';
import { PipelineMarker } from './pipeline-marker';
import { Stage, StageComponent } from './stage-component';
import { VirtualCameraBase } from './virtual-camera-base';

const PIPELINE_NODE = 'cm';

/** A virtual camera whose state is worked out by the stage components on a child node. */
export abstract class PipelineCamera extends VirtualCameraBase {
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

  GetComponentPipeline(): readonly StageComponent[] {
    this.m_ComponentPipeline ??= this.collectStages();
    return this.m_ComponentPipeline;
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
    for (const child of [...this.owner.children]) if (child.getComponent(PipelineMarker)) child.destroy();
    this.InvalidateComponentPipeline();
    this.PreviousStateIsValid = false;
  }

  /** The first component of a kind works; a camera without an aim of its own is marked to turn evenly in blends. */
  protected runStages(state: CameraState, deltaTime: number): void {
    const components = this.GetComponentPipeline();
    for (const component of components) component.PrePipelineMutateCameraState(state, deltaTime);
    let next = 0;
    for (let stage = 0; stage <= Stage.Last; stage++) {
      if (stage === Stage.Aim && next === components.length) state.BlendHint |= BlendHint.AimIgnoresTarget;
      if (components[next]?.Stage === stage) components[next].MutateCameraState(state, deltaTime);
      while (components[next]?.Stage === stage) next++;
    }
  }

  private collectStages(): StageComponent[] {
    this.m_ComponentOwner = null;
    const stages: StageComponent[] = [];
    for (const child of this.owner.children) {
      if (!child.getComponent(PipelineMarker)) continue;
      this.m_ComponentOwner = child;
      for (const component of child.components) {
        if (component instanceof StageComponent && component.enabled) stages.push(component);
      }
    }
    this.m_ComponentOwner ??= this.MakePipelineNode();
    return stages.sort((a, b) => a.Stage - b.Stage);
  }

  private MakePipelineNode(): Node3D {
    const node = new Node3D();
    node.name = PIPELINE_NODE;
    this.owner.addChild(node);
    node.addComponent(PipelineMarker);
    this.PreviousStateIsValid = false;
    return node;
  }
}
