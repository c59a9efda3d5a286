/*
 * Converts live particles into instance data: a world matrix, a colour and a section of the
 * texture. `writeParticle` fills the shared `matrix` first, with the position from `place` and the
 * three axes from one of the drawing modes, and passes it to the batch. The colour and the sprite
 * sheet values then go straight into the batch's data, behind the returned index. Since `matrix`
 * is reused, each particle must overwrite its position and axes completely.
 */
import type { Batch } from '../render/batches/batch';
import { LOOK_AT } from '../render/batches/instance-layout';
import type { View } from '../render/view';
import { factorAt, tintAt } from './curves';
import type { EmitterFrame } from './emitter-frame';
import type { EmitterSettings, SheetAnimation } from './emitter-settings';
import type { Particle } from './particle';

/** World matrix of the particle that is being written, column-major. */
const matrix = new Float32Array(16);

/** Adds a particle to the batch. `frame` is the emitter's coordinate system, null for a particle in world space. */
export function writeParticle(
  particle: Particle,
  settings: EmitterSettings,
  frame: EmitterFrame | null,
  view: View,
  batch: Batch,
  distance: number,
): void {
  // Share of the life that has passed: 0 at birth, just below 1 before removal.
  const time = particle.age / particle.life;
  const size = factorAt(settings.sizeOverLife, time);
  place(particle, frame);
  const mode = settings.render?.mode;
  if (mode === 'mesh') turnMesh(particle, frame, size);
  else {
    // Squares get their axes from the camera, which knows nothing of the emitter's scale, so it is
    // multiplied in here. World-space particles took it on at birth.
    const edge = particle.sizeX * size * (frame?.scale ?? 1);
    const isStretched =
      mode === 'stretched' && stretch(particle, frame, view, edge, settings.render?.lengthScale ?? 2);
    // Also the fallback for a stretched particle without a usable direction.
    if (!isStretched) faceCamera(particle.turnZ, view, edge);
  }
  // Four colour values start at this index, followed by four for the texture.
  const at = batch.add(matrix, distance) + LOOK_AT;
  const { data } = batch;
  data[at] = particle.red * tintAt(settings.colorOverLife, time, 1);
  data[at + 1] = particle.green * tintAt(settings.colorOverLife, time, 2);
  data[at + 2] = particle.blue * tintAt(settings.colorOverLife, time, 3);
  data[at + 3] = particle.alpha * factorAt(settings.alphaOverLife, time);
  writeSheet(settings.sheet, time, data, at + 4);
}

function place({ x, y, z }: Particle, frame: EmitterFrame | null): void {
  const m = frame?.elements;
  matrix[12] = m ? m[0] * x + m[4] * y + m[8] * z + m[12] : x;
  matrix[13] = m ? m[1] * x + m[5] * y + m[9] * z + m[13] : y;
  matrix[14] = m ? m[2] * x + m[6] * y + m[10] * z + m[14] : z;
}

function setColumn(column: number, x: number, y: number, z: number, length: number): void {
  matrix[column] = x * length;
  matrix[column + 1] = y * length;
  matrix[column + 2] = z * length;
}

function faceCamera(turn: number, { right, up, forward }: View, edge: number): void {
  const cos = Math.cos(turn);
  const sin = Math.sin(turn);
  // Turns the camera's right and up vectors within the screen plane. At 0 degrees the x axis is
  // `right`; at 90 degrees it is `up`, and the y axis points to the left.
  setColumn(0, right.x * cos + up.x * sin, right.y * cos + up.y * sin, right.z * cos + up.z * sin, edge);
  setColumn(4, up.x * cos - right.x * sin, up.y * cos - right.y * sin, up.z * cos - right.z * sin, edge);
  setColumn(8, -forward.x, -forward.y, -forward.z, edge);
}

/** Aligns the x axis of a particle's square with the motion that the camera sees; false if there is hardly any. */
function stretch(
  { speedX, speedY, speedZ }: Particle,
  frame: EmitterFrame | null,
  { forward }: View,
  edge: number,
  lengthScale: number,
): boolean {
  // Speed is a direction, so the frame's translation is left out.
  const m = frame?.elements;
  const x = m ? m[0] * speedX + m[4] * speedY + m[8] * speedZ : speedX;
  const y = m ? m[1] * speedX + m[5] * speedY + m[9] * speedZ : speedY;
  const z = m ? m[2] * speedX + m[6] * speedY + m[10] * speedZ : speedZ;
  const speed = Math.hypot(x, y, z);
  // Vector perpendicular to the motion and to the view direction.
  const sideX = forward.z * y - forward.y * z;
  const sideY = forward.x * z - forward.z * x;
  const sideZ = forward.y * x - forward.x * y;
  const side = Math.hypot(sideX, sideY, sideZ);
  // If the motion is almost parallel to the view, the perpendicular is too short to give a
  // reliable direction, and a resting particle has none. Returning here also avoids dividing by 0.
  if (side < 1e-4 * speed || speed < 1e-6) return false;
  // Size 0.5 with a `lengthScale` of 2 gives a strip 1 long and 0.5 wide. Flying towards the
  // camera, it looks shorter.
  setColumn(0, x / speed, y / speed, z / speed, edge * lengthScale);
  setColumn(4, sideX / side, sideY / side, sideZ / side, edge);
  setColumn(8, -forward.x, -forward.y, -forward.z, edge);
  return true;
}

/** Rotates a mesh particle about z, then x, then y, in local space. */
function turnMesh(particle: Particle, frame: EmitterFrame | null, size: number): void {
  const { turnX, turnY, turnZ, sizeX, sizeY, sizeZ } = particle;
  const cx = Math.cos(turnX);
  const sx = Math.sin(turnX);
  const cy = Math.cos(turnY);
  const sy = Math.sin(turnY);
  const cz = Math.cos(turnZ);
  const sz = Math.sin(turnZ);
  // The sizes scale the columns, and so the mesh's own axes, before any rotation applies.
  setColumn(0, cy * cz + sy * sx * sz, cx * sz, cy * sx * sz - sy * cz, sizeX * size);
  setColumn(4, sy * sx * cz - cy * sz, cx * cz, sy * sz + cy * sx * cz, sizeY * size);
  setColumn(8, sy * cx, -sx, cy * cx, sizeZ * size);
  // Converts just the three axes; `place` has already put the position into world space.
  if (frame) for (let column = 0; column < 12; column += 4) intoWorld(column, frame.elements);
}

function intoWorld(column: number, m: readonly number[]): void {
  // Read before the loop, which overwrites the same elements.
  const x = matrix[column];
  const y = matrix[column + 1];
  const z = matrix[column + 2];
  for (let row = 0; row < 3; row++) matrix[column + row] = m[row] * x + m[row + 4] * y + m[row + 8] * z;
}

/** Writes the scale and offset of the texture coordinates for the current frame of the sprite sheet. */
function writeSheet(sheet: SheetAnimation | undefined, time: number, out: Float32Array, at: number): void {
  if (!sheet) {
    // Without a sheet, the texture is used whole.
    out[at] = out[at + 1] = 1;
    out[at + 2] = out[at + 3] = 0;
    return;
  }
  const { columns, rows, from = 0, to = columns * rows, cycles = 1 } = sheet;
  // Share of the current pass: with 2 cycles, time 0.75 is halfway through the second.
  const round = (time * cycles) % 1;
  // The upper limit keeps a `to` beyond the sheet from selecting a picture that doesn't exist.
  const picture = Math.min(Math.floor(from + (to - from) * round), columns * rows - 1);
  out[at] = 1 / columns;
  out[at + 1] = 1 / rows;
  out[at + 2] = (picture % columns) / columns;
  // Pictures count from the top but the offset from the bottom. In a sheet of 4 by 4, picture 8 is
  // in row 2, so its offset is 1 - 3 / 4 = 0.25.
  out[at + 3] = 1 - (Math.floor(picture / columns) + 1) / rows;
}
