/** Joins files into one pack, in the format that the game's loader reads. */
export function packFiles(files: [name: string, content: Buffer][]): Buffer {
  const number = (value: number) => {
    const bytes = Buffer.alloc(4);
    bytes.writeInt32LE(value);
    return bytes;
  };
  const parts = files.flatMap(([name, content]) => {
    const text = Buffer.from(name);
    const length = Buffer.alloc(2);
    length.writeUInt16LE(text.length);
    return [length, text, number(content.length), content];
  });
  return Buffer.concat([number(files.length), ...parts]);
}
