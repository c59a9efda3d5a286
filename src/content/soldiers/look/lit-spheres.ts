/** Matcap textures (pictures of a lit ball) as SVG. Black adds no light. */
const SPHERES = {
  soft: `${ground('#3a3a40')}${glow(40, 30, 46, '#ffffff', 0.9)}`,
  gloss: `${ground('#20242e')}${glow(38, 30, 40, '#dfe8ff', 0.75)}${spot(36, 27, 13, 8, '#ffffff')}${edge('#8aa6d8', 0.5)}`,
  silk: `${ground('#303038')}${glow(46, 20, 54, '#fff4e0', 0.95)}${edge('#7f8fc8', 0.7)}`,
  glass: `${ground('#10202e')}${glow(50, 92, 46, '#8fd4e8', 0.8)}${spot(34, 26, 17, 9, '#ffffff')}${spot(62, 78, 20, 6, '#d8f6ff')}${edge('#9fd8e6', 0.9)}`,
  gold: `${ground('#46260a')}${band(8, 38, '#fff0b0', 0.9)}${band(62, 82, '#d98a22', 0.7)}${spot(34, 25, 16, 9, '#ffffff')}${edge('#e8b040', 0.6)}`,
  ice: `${ground('#04163c')}${facets(['#6fb8e0', '#1f55b0', '#a8dcf0', '#153f90', '#4a90d0'])}${spot(35, 27, 14, 8, '#ffffff')}${edge('#8fc8e8', 0.7)}`,
  metal: `${ground('#0a0b10')}${band(8, 32, '#9aa0b8', 0.6)}${band(66, 80, '#5a6280', 0.5)}${spot(34, 24, 12, 6, '#ffffff')}`,
  rainbow: `${ground('#180f30')}${facets(['#b0559a', '#a88a34', '#3fa88a', '#3f70a8', '#8450a8'])}${spot(35, 27, 14, 8, '#ffffff')}${edge('#a8a8c8', 0.6)}`,
};

export type LitSphere = keyof typeof SPHERES;

/** File names of the matcap textures. */
export const LIT_SPHERES: Record<LitSphere, string> = {
  soft: 'Matcap_Cartoon_10',
  gloss: 'Matcap_Cartoon_21',
  silk: 'Matcap_Cartoon_2',
  glass: 'MatCap_CartoonGlass',
  gold: 'MatCap_ShuiJin_Yellow',
  ice: 'MatCap_ShuiJin_Blue',
  metal: 'Matcap_Metal_3',
  rainbow: 'Matcap_Colorful_15',
};

export function drawLitSphere(name: LitSphere): string {
  return `<svg xmlns="http://www.w3.org/2000/svg" width="128" height="128" viewBox="0 0 100 100">
    <defs><filter id="soft" x="-50%" y="-50%" width="200%" height="200%"><feGaussianBlur stdDeviation="4"/></filter>
    <filter id="crisp" x="-50%" y="-50%" width="200%" height="200%"><feGaussianBlur stdDeviation="1.2"/></filter></defs>
    ${SPHERES[name]}</svg>`;
}

function ground(color: string): string {
  return `<rect width="100" height="100" fill="${color}"/>`;
}

function glow(x: number, y: number, radius: number, color: string, opacity: number): string {
  const id = `g${x}${y}`;
  return `<radialGradient id="${id}" gradientUnits="userSpaceOnUse" cx="${x}" cy="${y}" r="${radius}">
    <stop offset="0" stop-color="${color}" stop-opacity="${opacity}"/>
    <stop offset="1" stop-color="${color}" stop-opacity="0"/></radialGradient>
    <rect width="100" height="100" fill="url(#${id})"/>`;
}

function spot(x: number, y: number, rx: number, ry: number, color: string): string {
  return `<ellipse cx="${x}" cy="${y}" rx="${rx}" ry="${ry}" fill="${color}" filter="url(#crisp)"
    transform="rotate(-32 ${x} ${y})"/>`;
}

/** Light along the outline of the ball. */
function edge(color: string, opacity: number): string {
  const id = `e${color.slice(1)}`;
  return `<radialGradient id="${id}" gradientUnits="userSpaceOnUse" cx="50" cy="50" r="50">
    <stop offset="0.72" stop-color="${color}" stop-opacity="0"/>
    <stop offset="1" stop-color="${color}" stop-opacity="${opacity}"/></radialGradient>
    <rect width="100" height="100" fill="url(#${id})"/>`;
}

/** Reflection of sky or ground in polished metal: a curved stripe with soft edges. */
function band(top: number, bottom: number, color: string, opacity: number): string {
  return `<path d="M-10 ${top + 14} Q50 ${top - 14} 110 ${top + 14} L110 ${bottom + 12} Q50 ${bottom - 12} -10 ${bottom + 12} Z"
    fill="${color}" opacity="${opacity}" filter="url(#soft)"/>`;
}

/** Facets of a cut gem: wedges in alternating colours. */
function facets(colors: string[]): string {
  const count = 11;
  const corner = (i: number) => {
    const angle = (i / count) * Math.PI * 2;
    return `${50 + Math.cos(angle) * 90} ${50 + Math.sin(angle) * 90}`;
  };
  const wedges = Array.from({ length: count }, (_, i) => {
    return `<path d="M${44 + (i % 3) * 6} ${46 + (i % 2) * 8} L${corner(i)} L${corner(i + 1)} Z" fill="${colors[i % colors.length]}"/>`;
  });
  return `<g filter="url(#crisp)" opacity="0.85">${wedges.join('')}</g>`;
}
