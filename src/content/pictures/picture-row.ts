/** A picture file. `place` is "group/file" for one in the group's folder "pictures", or "group/folder/file". */
export type PictureRow = readonly [place: string, draw: () => Promise<Uint8Array>];
