const SIZE = 256;

/** Draws the texture for a ring of mist: dense at the top (inner edge), transparent at the bottom (outer edge). */
export function drawMist(): string {
  const puffs = Array.from({ length: 9 }, (_, i) => {
    const x = (i / 9) * SIZE;
    const y = 92 + ((i * 53) % 50);
    const radius = 44 + ((i * 37) % 30);
    // Repeats each puff one strip width to the left and right, so that the strip tiles without a seam.
    return [x, x + SIZE, x - SIZE].map((at) => `<circle cx="${at}" cy="${y}" r="${radius}"/>`).join('');
  });
  return `<svg xmlns="http://www.w3.org/2000/svg" width="${SIZE}" height="${SIZE}">
    <filter id="soft" x="-20%" width="140%" y="-20%" height="140%"><feGaussianBlur stdDeviation="7"/></filter>
    <g fill="#ffffff" filter="url(#soft)"><rect x="-40" y="-40" width="${SIZE + 80}" height="136"/>${puffs.join('')}</g></svg>`;
}
