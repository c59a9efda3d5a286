/** "runner/road4.jpg" lies with the pictures of the group "runner"; a folder in between replaces the usual one. */
export type PictureRow = readonly [place: string, draw: () => Promise<Uint8Array>];
