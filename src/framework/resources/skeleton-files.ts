/** Files of a 2D skeleton animation. */
interface SkeletonFiles {
  data: string;
  atlas: string;
  /** Format in which the loader must deliver the data file. */
  form: 'arraybuffer' | 'json' | 'text';
}

/** Files of a skeleton animation, from its path in the content and its format version, 3 or 4. */
export function skeletonFiles(path: string, version: 3 | 4 = 4): SkeletonFiles {
  const data = path.replace(/\.skel$/, '.bin');
  const text = version === 4 ? 'json' : 'text';
  return {
    data,
    atlas: data.replace(/\.(json|bin)$/, '.atlas'),
    form: data.endsWith('.bin') ? 'arraybuffer' : text,
  };
}
