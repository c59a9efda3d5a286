/** What a 2D skeleton animation consists of. */
interface SkeletonFiles {
  data: string;
  atlas: string;
  /** In which form its reader wants the data. */
  form: 'arraybuffer' | 'json' | 'text';
}

/** By the path that content names and the version of the animation's format: 3 or 4. */
export function skeletonFiles(path: string, version: 3 | 4 = 4): SkeletonFiles {
  const data = path.replace(/\.skel$/, '.bin');
  const text = version === 4 ? 'json' : 'text';
  return {
    data,
    atlas: data.replace(/\.(json|bin)$/, '.atlas'),
    form: data.endsWith('.bin') ? 'arraybuffer' : text,
  };
}
