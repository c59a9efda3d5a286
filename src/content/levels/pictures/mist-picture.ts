const SIZE = 256;

/** A ring of clouds, seen along its circumference: dense at the inner edge, gone at the outer one. */
export function drawMist(): string {
  const puffs = Array.from({ length: 9 }, (_, i) => {
    const x = (i / 9) * SIZE;
    const y = 92 + ((i * 53) % 50);
    const radius = 44 + ((i * 37) % 30);
    // Those at the seam show on both sides of it.
    return [x, x + SIZE, x - SIZE].map((at) => `<circle cx="${at}" cy="${y}" r="${radius}"/>`).join('');
  });
  return `<svg xmlns="http://www.w3.org/2000/svg" width="${SIZE}" height="${SIZE}">
    <g fill="#ffffff"><rect width="${SIZE}" height="96"/>${puffs.join('')}</g></svg>`;
}
