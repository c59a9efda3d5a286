import { type Picture, pictureOf } from '../display';

const SIGNATURES: [firstByte: number, type: string][] = [
  [0x89, 'image/png'],
  [0xff, 'image/jpeg'],
  [0x52, 'image/webp'],
];

/** Makes a picture of a file's bytes; null when the browser can't read it. */
export function decodePicture(bytes: Uint8Array, done: (picture: Picture | null) => void): void {
  const type = SIGNATURES.find(([first]) => first === bytes[0])?.[1];
  const address = URL.createObjectURL(new Blob([bytes as Uint8Array<ArrayBuffer>], { type }));
  const image = new Image();
  const finish = (picture: Picture | null) => {
    URL.revokeObjectURL(address);
    done(picture);
  };
  image.onload = () => finish(pictureOf(image));
  image.onerror = () => finish(null);
  image.src = address;
}
