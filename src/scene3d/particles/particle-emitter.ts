/*
 * Simulates the particles of one node and hands them to the draw list. `advance` runs once per
 * time step: it reads the node's transform, moves and removes old particles, then emits new ones
 * from bursts and from the rate. Drawing has two stages: `collect` registers the emitter with a
 * batch and one sorting distance, and `place` later writes its live particles into that batch.
 * Both halves share the particle pool and `frame`, which must be up to date before either uses it.
 */
import { degToRad, type Vec4 } from '../../engine';
import type { Batch } from '../render/batches/batch';
import type { DrawList, Placer } from '../render/draw-list';
import type { Drawable } from '../render/drawable';
import type { Material } from '../render/materials/material';
import type { Mesh } from '../render/mesh';
import { Component } from '../tree/component';
import type { Animated } from '../tree/scene';
import { pick } from './curves';
import { EmitterFrame } from './emitter-frame';
import type { EmitterSettings, Span } from './emitter-settings';
import { bear } from './emitter-shapes';
import { Particle } from './particle';
import { writeParticle } from './particle-writer';
import { square } from './square';

const FALL = 9.81;
/** If a burst's `min` is 0, only the upper 1 / `STEADINESS` of its range is used, so that no burst is empty. */
const STEADINESS = 3;

/** Emits particles and moves them. All emitters with the same material and mesh share one draw call. */
export class ParticleEmitter extends Component implements Drawable, Placer, Animated {
  override readonly keep = true;
  settings: EmitterSettings = { lifetime: 1 };
  material: Material | null = null;
  mesh: Mesh | null = null;
  /** Overrides the colours in `settings` for new particles. */
  startColor: Vec4 | null = null;

  /** Particle pool. The first `alive` entries are live, the rest is free for reuse. */
  private readonly particles: Particle[] = [];
  private alive = 0;
  /**
   * Also becomes false when a cycle ends without looping; live particles then finish their lives.
   */
  private emitting = false;
  /** Seconds since the emission cycle began; negative during the start delay. */
  private time = 0;
  /**
   * Index of the first burst that is still to come in this cycle. Bursts must be sorted by time,
   * because the search stops at the first one that isn't due.
   */
  private nextBurst = 0;
  /** Emission rate added up over time. Each time it reaches 1, a particle is emitted and 1 is subtracted. */
  private owed = 0;
  private readonly frame = new EmitterFrame();
  /**
   * Kept from `collect` for `place`, which needs its view.
   */
  private list: DrawList | null = null;

  get count(): number {
    return this.alive;
  }

  /** Restarts the emission; particles of an earlier run disappear. */
  play(): void {
    this.stop();
    this.emitting = true;
    this.time = -(this.settings.delay ?? 0);
  }

  /** Stops the emission and removes all live particles. */
  stop(): void {
    this.emitting = false;
    this.alive = 0;
    this.nextBurst = 0;
    this.owed = 0;
  }

  override onEnable(): void {
    if (this.settings.playOnAwake ?? true) this.play();
    this.owner.scene?.animators.add(this);
    this.owner.scene?.drawables.add(this);
  }
  override onDisable(): void {
    // The particles go too, so the emitter starts empty when it is enabled again.
    this.stop();
  }
  override _cloneTo(other: ParticleEmitter): void {
    // The clone refers to the same settings object, so a change inside it affects both emitters.
    other.settings = this.settings;
    other.material = this.material;
    other.mesh = this.mesh;
  }

  advance(seconds: number): void {
    if (!this.emitting && this.alive === 0) return;
    // Needed before the next two steps: `move` converts gravity with the frame, and `emit` uses it
    // to release world-space particles.
    this.frame.take(this.owner, this.settings.scaling);
    // Moves before emitting, so that a new particle is first drawn at its start position.
    this.move(seconds);
    if (this.emitting) this.emit(seconds);
  }

  collect(list: DrawList): void {
    if (this.alive === 0 || !this.material) return;
    // The node may have moved since `advance`, and local particles must follow it.
    this.frame.take(this.owner, this.settings.scaling);
    const m = this.frame.elements;
    // The whole emitter is sorted by the depth of its origin, not particle by particle.
    const distance = list.view.depth(m[12], m[13], m[14]) + (this.settings.render?.sortingFudge ?? 0);
    this.list = list;
    list.add(this, 0, list.batchFor(this.mesh ?? square(), 0, this.material, null), distance);
  }

  place(batch: Batch, _slot: number, distance: number): void {
    // World-space particles were converted at birth, so applying the frame again would move them
    // twice.
    const frame = this.settings.space === 'world' ? null : this.frame;
    const { view } = this.list!;
    for (let i = 0; i < this.alive; i++) {
      writeParticle(this.particles[i], this.settings, frame, view, batch, distance);
    }
  }

  private move(seconds: number): void {
    const { settings, frame, particles } = this;
    const fall = FALL * (settings.gravity ?? 0) * seconds;
    const inWorld = settings.space === 'world';
    // Local particles store their speed along the emitter's axes, so the downward pull is split
    // among these.
    const fallX = inWorld ? 0 : frame.fallAlong(0, fall);
    const fallY = inWorld ? -fall : frame.fallAlong(1, fall);
    const fallZ = inWorld ? 0 : frame.fallAlong(2, fall);
    for (let i = 0; i < this.alive; ) {
      const particle = particles[i];
      particle.age += seconds;
      if (particle.age >= particle.life) {
        // Swaps the dead particle with the last live one, which keeps the live ones at the front
        // and the dead object available for reuse. `i` stays, because the particle now at this
        // index hasn't been moved yet.
        particles[i] = particles[--this.alive];
        particles[this.alive] = particle;
        continue;
      }
      particle.speedX += fallX;
      particle.speedY += fallY;
      particle.speedZ += fallZ;
      particle.x += particle.speedX * seconds;
      particle.y += particle.speedY * seconds;
      particle.z += particle.speedZ * seconds;
      particle.turnZ += particle.spin * seconds;
      i++;
    }
  }

  private emit(seconds: number): void {
    const { duration = 1, looping = true, bursts, rate = bursts ? 0 : 10 } = this.settings;
    this.time += seconds;
    if (this.time < 0) return;
    this.burst();
    // In the step in which the delay ends, only the time after it counts: going from -0.04 to 0.06
    // adds 0.06 seconds' worth, not 0.1.
    this.owed += rate * Math.min(seconds, this.time);
    for (; this.owed >= 1; this.owed--) this.add();
    if (this.time < duration) return;
    if (!looping) {
      this.emitting = false;
      return;
    }
    // Keeps the time by which the step overshot the cycle, so that cycles don't drift.
    this.time %= duration;
    this.nextBurst = 0;
    // Bursts at the very start of the new cycle are due in this same step.
    this.burst();
  }

  private burst(): void {
    const { bursts } = this.settings;
    if (!bursts) return;
    for (; this.nextBurst < bursts.length && bursts[this.nextBurst].time <= this.time; this.nextBurst++) {
      const { min, max } = bursts[this.nextBurst];
      // With 2 to 3, `freedom` is 2, so 0 or 1 is taken from 3. With 0 to 9 it is 3, which gives
      // 7, 8 or 9.
      const freedom = min > 0 ? max - min + 1 : max / STEADINESS;
      for (let count = max - Math.floor(Math.random() * freedom); count > 0; count--) this.add();
    }
  }

  private add(): void {
    const { settings, particles } = this;
    // At the maximum a particle is dropped, not postponed: the caller counts it as emitted.
    if (this.alive >= (settings.max ?? 100)) return;
    if (this.alive === particles.length) particles.push(new Particle());
    const particle = particles[this.alive++];
    bear(settings.shape, particle);
    const speed = pick(settings.speed ?? 5);
    particle.speedX *= speed;
    particle.speedY *= speed;
    particle.speedZ *= speed;
    particle.age = 0;
    particle.life = pick(settings.lifetime);
    particle.spin = pick(settings.spin ?? 0) * degToRad;
    setSize(particle, settings.size ?? 1);
    setTurn(particle, settings.rotation ?? 0);
    this.setColor(particle);
    // Comes last, because it converts the finished position, speed and size together.
    if (settings.space === 'world') this.frame.release(particle);
  }

  private setColor(particle: Particle): void {
    const own = this.startColor;
    // One share for the four channels keeps the result on the line between both colours.
    const share = Math.random();
    particle.red = own ? own.x : mixed(this.settings, 0, share);
    particle.green = own ? own.y : mixed(this.settings, 1, share);
    particle.blue = own ? own.z : mixed(this.settings, 2, share);
    particle.alpha = own ? own.w : mixed(this.settings, 3, share);
  }
}

function mixed({ color, colorTo }: EmitterSettings, channel: number, share: number): number {
  const from = color?.[channel] ?? 1;
  return colorTo ? from + (colorTo[channel] - from) * share : from;
}

type PerAxis = Span | [x: Span, y: Span, z: Span];

function hasAxes(value: PerAxis): value is [Span, Span, Span] {
  // Two entries are a range, three are one value for each axis.
  return typeof value !== 'number' && value.length === 3;
}

function setSize(particle: Particle, size: PerAxis): void {
  const isUneven = hasAxes(size);
  particle.sizeX = pick(isUneven ? size[0] : size);
  // A single range is drawn once, so that the particle has equal edges.
  particle.sizeY = isUneven ? pick(size[1]) : particle.sizeX;
  particle.sizeZ = isUneven ? pick(size[2]) : particle.sizeX;
}

function setTurn(particle: Particle, turn: PerAxis): void {
  const hasThree = hasAxes(turn);
  particle.turnX = hasThree ? pick(turn[0]) * degToRad : 0;
  particle.turnY = hasThree ? pick(turn[1]) * degToRad : 0;
  particle.turnZ = pick(hasThree ? turn[2] : turn) * degToRad;
}
