import { css, mix, type Rgb, shaded } from './colors';

export type Mood = 'happy' | 'brave' | 'fierce' | 'calm' | 'glowing';

interface MoodRow {
  /** Slant of the eyebrows in pixels. Below 0 their inner ends are lower, which looks angry. */
  brow: number;
  mouth: string;
  eye: [width: number, height: number];
}

const MOODS: Record<Exclude<Mood, 'glowing'>, MoodRow> = {
  happy: { brow: -1, mouth: 'M49 99 Q64 122 79 99 Z', eye: [11.5, 16] },
  brave: { brow: -5, mouth: 'M53 101 Q64 108 75 101', eye: [11.5, 15] },
  fierce: { brow: -10, mouth: 'M52 107 Q64 98 76 107', eye: [12, 13.5] },
  calm: { brow: 0, mouth: 'M56 103 L72 103', eye: [11, 14.5] },
};

const INK = '#24324d';

/**
 * Draws the face as SVG, 128 pixels square, for the lower left of a skin texture. `heightAt` returns the lightness of
 * the head behind the face, from the face's lower edge (0) to its upper edge (1).
 */
export function drawFace(mood: Mood, skin: Rgb, hair: Rgb, heightAt: (share: number) => number): string {
  const stops = [0, 0.25, 0.5, 0.75, 1].map(
    (share) => `<stop offset="${share}" stop-color="${css(shaded(skin, heightAt(1 - share)))}"/>`,
  );
  const ground = `<linearGradient id="face" gradientUnits="userSpaceOnUse" x1="0" y1="0" x2="0" y2="128">${stops.join('')}</linearGradient>
    <rect x="-8" y="-8" width="144" height="144" fill="url(#face)"/>`;
  const features = mood === 'glowing' ? glowingEyes(hair) : openFace(MOODS[mood], skin, hair);
  return `<g transform="translate(0 128)">${ground}${features}</g>`;
}

function openFace({ brow, mouth, eye: [rx, ry] }: MoodRow, skin: Rgb, hair: Rgb): string {
  const blush = css(mix(skin, [255, 96, 96], 0.42));
  const brows = css(mix(hair, [36, 50, 77], 0.45));
  const half = (side: number) => {
    const x = 64 + side * 27;
    return `<ellipse cx="${64 + side * 42}" cy="92" rx="11" ry="7" fill="${blush}"/>
      <ellipse cx="${x}" cy="74" rx="${rx}" ry="${ry}" fill="${INK}"/>
      <circle cx="${x + 3.4}" cy="${74 - ry * 0.42}" r="4.2" fill="#fff"/>
      <circle cx="${x - 3.6}" cy="${74 + ry * 0.46}" r="2" fill="#9fb4dd"/>
      <path d="M${64 + side * 14} ${46 - brow} L${64 + side * 41} ${46 + brow * 0.6}" stroke="${brows}" stroke-width="7"
        stroke-linecap="round"/>`;
  };
  const filled = mouth.endsWith('Z');
  return `${half(-1)}${half(1)}
    <path d="${mouth}" fill="${filled ? '#8c2f45' : 'none'}" stroke="${INK}" stroke-width="${filled ? 3 : 4.5}"
      stroke-linecap="round" stroke-linejoin="round"/>`;
}

/** Glowing eyes in the dark opening of a helmet. */
function glowingEyes(color: Rgb): string {
  const half = (side: number) => {
    const x = 64 + side * 26;
    const eye = (grow: number, fill: string) =>
      `<path d="M${x - side * (13 + grow)} ${80 + grow} L${x + side * (15 + grow)} ${62 - grow} L${x + side * (12 + grow)}
        ${82 + grow} Z" fill="${fill}" stroke="${fill}" stroke-width="6" stroke-linejoin="round"/>`;
    return `${eye(3, css(mix(color, [30, 36, 66], 0.45)))}${eye(-1, css(color))}${eye(-5, css(mix(color, [255, 255, 255], 0.75)))}`;
  };
  return half(-1) + half(1);
}
