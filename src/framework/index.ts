/**
 * Everything that the framework exports. Game code uses short names such as `W.Fl`: the line with "as Fl" below shows
 * the file that defines it.
 */
export { Matrix4 as M4, Quat, Tween, Vec2, Vec2MappingType, Vec3 } from '../engine';
export { InitialTransform as TR3IV, LineNode as LineSprite3D } from '../scene3d';

export { AnimatorParameters as AniES } from './animation/animator-parameters';

export { BannerFacade as BannerGold } from './banner/banner-facade';
export { BannerMBomb, CurrencyBanner } from './banner/currency-banner';
export { FlyingCoin } from './banner/flying-coin';

export { ButtonRules as Btn, ButtonState as BtnS } from './buttons/button-rules';
export { BtnPressScale } from './buttons/press-scale';
export { CompactText as J } from './cloud/compact-text';

export { Coroutine as CoN } from './coroutines/coroutine';
export { CoroutineRunner as Co } from './coroutines/coroutine-runner';
export { CoroutineScript as SCRU } from './coroutines/coroutine-script';
export {
  GroupWait as CoWaitList,
  LoadWait as CoWait,
  ResourceWait as CoWaitCreate,
  ResourceWait as CoWaitLoad,
} from './coroutines/load-wait';

export { CallbackList as Delege } from './events/callback-list';
export { EventBus as EvB, EventId as EvD } from './events/event-bus';
export {
  Delegate0 as Dg0,
  Delegate1 as Dg1,
  Delegate2 as Dg2,
  Delegate3 as Dg3,
  Delegate4 as Dg4,
} from './events/receiver-delegate';
export { type State as FSMState, StateMachine } from './events/state-machine';
export {
  Event0 as Eve0,
  Event1 as Eve1,
  Event2 as Eve2,
  Event3 as Eve3,
  Event4 as Eve4,
} from './events/typed-event';
export { FormulaEngine as CE } from './formulas/formula-engine';
export { SavedTables as CC } from './formulas/saved-tables';

export { ActionRunner as FuP } from './frame/action-value';
export { FrameMeter as FPS } from './frame/frame-meter';
export { StageMetrics as Stage } from './frame/stage-metrics';
export { Step as Flt, StepRunner as Fl } from './frame/step-runner';

export { HpBarItem } from './hud/hp-bar-item';
export { HudItem } from './hud/hud-item';
export { HudLabelItem } from './hud/hud-label-item';
export { HudManager } from './hud/hud-manager';

export { type DesignRow, DesignTable as DramaTemp } from './items/design-table';
export { ItemBox } from './items/item-box';
export { ItemCondition } from './items/item-condition';
export type { ItemConditionSet } from './items/item-condition-set';
export { ItemDraws } from './items/item-draws';
export { ItemField } from './items/item-field';
export type { ItemRow } from './items/item-rows';
export { type ItemConditionState, ItemConditionType } from './items/price-text';

export { Loadout } from './loadouts/loadout';
export { LoadoutSlotKind } from './loadouts/loadout-slots';

export {
  BPEdgeLightShader,
  BPOutLineShader,
  BPShader,
  ShTA0,
  TrailShader,
  TrailSmokeShader,
} from './materials/lit';
export { MatBuilder } from './materials/mat-builder';
export { MaterialTools as Mat } from './materials/material-tools';
export type { VariantLists } from './materials/shader-prewarm';
export { UnlitAnim, UnlitText } from './materials/sprites';
export {
  ToonGlass,
  ToonJade,
  ToonJadeO,
  ToonJadeOs,
  ToonJadeX,
  ToonLite1,
  ToonLite1O,
  ToonLite1Os,
  ToonLite1Water,
  ToonLite1X,
  ToonLite1Yarn,
  ToonLite2,
  ToonLite2O,
  ToonLite2Os,
  ToonLite2X,
  ToonShield,
  ToonSkyBox,
  ToonWater1,
  ToonWater2,
  toonClasses,
  withOcclusion as OccOutlineExt,
  withOutline as OutlineExt,
  withWaterView as WaterViewExt,
  withYarnCut as YarnCutExt,
} from './materials/toon';

export { AnimationCurve as AniCu } from './motion/animation-curve';
export { ClipProgress as AniSt } from './motion/clip-progress';
export { TweenShortcuts as DTw } from './motion/tween-shortcuts';

export { ComponentTools as Comp } from './nodes/component-tools';
export { MeshTools as MeshUtil } from './nodes/mesh-tools';
export { NodeTools as TR3, NodeTools as Transform3D } from './nodes/node-tools';

export { Axis } from './numbers/axis';
export { Colors as Color, ColorVec3 as V3C, ColorVec4 as V4C } from './numbers/colors';
export { Conversion } from './numbers/conversion';
export { LerpType } from './numbers/eased-lerp';
export { NumberBox as ref } from './numbers/number-box';
export { NumberMath as Mathf } from './numbers/number-math';
export { Random as Ran } from './numbers/random';
export { Rectangle as Rect } from './numbers/rectangle';

export { PathComponent as BeCS } from './paths/path-component';
export { PathPoint } from './paths/path-point';
export { PathSpline } from './paths/path-spline';

export { CollisionLayers as IPhy, type Ray } from './physics/collision-layers';
export { PhysicsKind as PhyType } from './physics/physics-kind';
export { PictureEditor as DrawTexture2D } from './pictures/picture-editor';

export { AnchorFiller as FT } from './pools/anchor-filler';
export { InstancePool as MemPool } from './pools/instance-pool';
export { InstancePools as Mem } from './pools/instance-pools';
export { ParticleMerge } from './pools/particle-merge';
export { PoolLoad as MEM_LOAD_TYPE, PoolSlot as MEM_SLOT } from './pools/pool-keys';
export { type Pooled, PoolSpec as MemSpec } from './pools/pool-spec';
export { MemTask, MemTaskRunner, TaskMode as MEM_TASK_MODE } from './pools/task-runner';

export { NamedObject as FiI } from './records/named-object';
export { Stack } from './records/stack';
export { StartCall as Thd } from './records/start-call';
export { GroupState } from './resources/content-groups';
export { RefCountedAsset } from './resources/counted-asset';
export { LoadFacade as L } from './resources/load-facade';
export { ResourceEntry as ResEntry } from './resources/resource-entry';
export { ResourceRegistry as LM } from './resources/resource-registry';
export { RuntimeFiles as CY } from './resources/runtime-files';
export { skeletonFiles } from './resources/skeleton-files';
export { SoundFacade as Sound } from './resources/sound-facade';
export { Workers as Wk } from './resources/workers';

export { BendRoad as RoBS } from './roads/bend-road';
export { RoadCharacter as CharS } from './roads/road-character';
export { RoadCrossing as RoECr } from './roads/road-crossing';
export { RoadManager as MM } from './roads/road-manager';
export { RoadMode as RoM, RoadPlace as RoRt } from './roads/road-place';
export { RoadSegment as RoS } from './roads/road-segment';
export { RoadSurface as RoCS } from './roads/road-surface';
export { StraightRoad as RoOS } from './roads/straight-road';
export { TurnRoad as RoTS } from './roads/turn-road';

export { PlayerCache as Cache } from './save/player-cache';
export { PlayerValues as ICache } from './save/player-values';

export { FrameworkScene as Scene3D } from './scenes/framework-scene';
export { LoadingDots, LoadingRow } from './scenes/loading-dots';
export { SceneOpener as S2D } from './scenes/scene-opener';
export { spaceRenderer } from './scenes/space-picture';
export { SpaceStage as S3DStage, type StageRecord } from './scenes/space-stage';
export { StageManager as S3D } from './scenes/stage-manager';
export { StageSlot as S3T } from './scenes/stage-slot';

export { BaseScript as BaseScript3D } from './scripts/base-script';
export { ParseScript as ParseScript3D } from './scripts/parse-script';
export { DriveMode as CompDM, RotationScript as RotationScript3D } from './scripts/rotation-script';

export { Channel as CH, LaunchSource } from './settings/channel';
export { RuntimeDefaults as Global } from './settings/runtime-defaults';
export { SwitchDefaults as SwitchM0, type SwitchRecord } from './settings/switch-defaults';

export { ShaderSources as Sh } from './shaders/shader-sources';

export { OperationManager } from './share/operation-manager';
export { ShareRecord as ShareDB, type ShareRow } from './share/share-record';

export type { BootSection, RegistryRow } from './start/boot-section';
export { EnginePatches as Lao } from './start/engine-patches';
export { type BootData, MainObject as M2 } from './start/main-object';
export { EnginePluginBridge } from './start/plugin-bridge';
export { Unpacking as Z } from './start/unpacking';

export { EventStick as JsC2 } from './sticks/event-stick';
export { RingEventStick as JsU2 } from './sticks/ring-event-stick';
export { RingStick as JsU } from './sticks/ring-stick';
export { TouchStick as JsC } from './sticks/touch-stick';

export { AchieveTask } from './tasks/achieve-task';
export { isSameDay } from './tasks/calendar';
export { CheckinTask } from './tasks/checkin-task';
export { DailyTask } from './tasks/daily-task';
export { InviteTask } from './tasks/invite-task';
export { TargetTask } from './tasks/target-task';
export { TaskBox } from './tasks/task-box';
export type { TaskRow } from './tasks/task-rows';

export { Army as ArmyM } from './teams/army';
export { ArmyTeam, type Role } from './teams/army-team';
export { TagIndex as Tag } from './teams/tag-index';
export { HeightmapManager } from './terrain/heightmap-manager';
export { HeightmapSampler } from './terrain/heightmap-sampler';
export { HeightmapTerrain as HmFS } from './terrain/heightmap-terrain';
export { Texts as Str } from './text/texts';
export { Times as Time } from './text/times';

export { TrailAlign as TrSp3 } from './trails/trail-align';
