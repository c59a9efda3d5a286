import { BODY_END, HEAD_END } from '../../scene3d';

/** Source text of a built-in shader: whole, then its declarations, body and end. New shaders insert text in between. */
export type ProgramPieces = [whole: string, head: string, body: string, tail: string];

/** Splits the source text of a shader at the marks `HEAD_END` and `BODY_END`, which it must contain. */
export function cutProgram(whole: string): ProgramPieces {
  const [head, main] = whole.split(HEAD_END);
  const [body, tail] = main.split(BODY_END);
  return [whole, head, body, tail];
}

/** Joins a shader's pieces, with inserts after head and body. `editBody` rewrites the body in place of an insert. */
export function composeProgram(
  [, head, body, tail]: ProgramPieces,
  headInsert = '',
  bodyInsert = '',
  editTail?: (tail: string) => string,
  editBody?: (body: string) => string,
): string {
  const middle = editBody ? editBody(body) : body + bodyInsert;
  return head + headInsert + middle + (editTail ? editTail(tail) : tail);
}
