/** Edits of shader sources. A mark is a text that occurs once; if it is missing, the source is returned unchanged. */

/** Inserts text at a position. Negative positions count back from the end, which is -1. */
export function insertAt(text: string, position: number, insert: string): string {
  const at = position < 0 ? text.length + 1 + position : position;
  return text.slice(0, at) + insert + text.slice(at);
}

export function deleteLine(text: string, mark: string): string {
  return editLines(text, (lines) => {
    const at = lineOf(lines, mark);
    if (at >= 0) lines.splice(at, 1);
  });
}

/** Comments out the `#if` and `#endif` around a mark: the lines between them are always compiled. */
export function freeOfCondition(text: string, mark: string): string {
  return editLines(text, (lines) => {
    const at = lineOf(lines, mark);
    let begin = at - 1;
    while (begin >= 0 && !/^\s*#if/.test(lines[begin])) begin--;
    const end = lines.findIndex((line, i) => i > at && /^\s*#endif/.test(line));
    if (at < 0 || begin < 0 || end < 0) return;
    for (const i of [begin, end]) lines[i] = `//${lines[i]}`;
  });
}

/** Makes the lines between two marked lines run only while `uniform` is above 0.5; else, `otherwise` runs. */
export function runWhile(
  text: string,
  [first, last]: readonly [first: string, last: string],
  uniform: string,
  depth: number,
  otherwise?: string,
): string {
  return editLines(text, (lines) => {
    const begin = lineOf(lines, first);
    const end = lines.findIndex((line, i) => i > begin && line.includes(last));
    if (begin < 0 || end < 0) return;
    const tabs = '\t'.repeat(depth);
    const close =
      otherwise === undefined ? [`${tabs}}`] : [`${tabs}} else {`, `${tabs}\t${otherwise}`, `${tabs}}`];
    lines.splice(end, 0, ...close);
    lines.splice(begin + 1, 0, `${tabs}if (${uniform} > 0.5) {`);
  });
}

function editLines(text: string, edit: (lines: string[]) => void): string {
  const lines = text.split('\n');
  edit(lines);
  return lines.join('\n');
}

const lineOf = (lines: readonly string[], mark: string): number =>
  lines.findIndex((line) => line.includes(mark));
