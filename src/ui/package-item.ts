import { type Borders, cutPicture, type GlyphFont, type Picture } from '../display';
import type { AtlasBox, FontFile, ItemFile, PackageFile, PictureFile } from './package-file';

/** One item of a loaded package: a component, a picture or a bitmap font. */
export class PackageItem {
  private cut: Picture | null = null;
  private letters: GlyphFont | null = null;

  constructor(
    readonly owner: UIPackage,
    readonly name: string,
    readonly file: ItemFile,
  ) {}

  /** Name of the item, unique within its package. */
  get id(): string {
    return this.name;
  }

  get url(): string {
    return `ui://${this.owner.name}/${this.name}`;
  }

  /** The item's picture, cut out of its atlas. Null if the item isn't a picture. */
  get picture(): Picture | null {
    if (this.file.kind === 'picture') this.cut ??= this.owner.cut(this.file.atlas, this.file.box);
    return this.cut;
  }

  get font(): GlyphFont | null {
    if (this.file.kind === 'font') this.letters ??= makeFont(this.owner, this.file);
    return this.letters;
  }
}

export class UIPackage {
  readonly name: string;

  /** `items` contains the items from other files of the same package. The items in `layout` are added to them. */
  constructor(
    layout: PackageFile,
    private readonly atlases: readonly Picture[],
    readonly items = new Map<string, PackageItem>(),
  ) {
    this.name = layout.name;
    for (const [name, file] of Object.entries(layout.items)) {
      this.items.set(name, new PackageItem(this, name, file));
    }
  }

  cut(atlas = 0, [x, y, width, height]: AtlasBox): Picture | null {
    const whole = this.atlases[atlas];
    return whole ? cutPicture(whole, { x, y, width, height }) : null;
  }
}

/** Size of a package's picture in stage units. */
export function pictureSize({ box, scale = 1 }: PictureFile): { width: number; height: number } {
  return { width: box[2] * scale, height: box[3] * scale };
}

export function pictureBorders({ borders }: PictureFile): Borders | null {
  if (!borders) return null;
  const [left, top, right, bottom] = borders;
  return { left, top, right, bottom };
}

function makeFont(owner: UIPackage, { atlas, height, glyphs }: FontFile): GlyphFont {
  const made: GlyphFont['glyphs'] = new Map(
    Object.entries(glyphs).flatMap(([character, { box, advance = box[2] }]) => {
      const picture = owner.cut(atlas, box);
      return picture ? [[character, { picture, advance }]] : [];
    }),
  );
  return { height, glyphs: made };
}
