import { BODY_END, HEAD_END } from '../../scene3d';

/** A built-in program for new ones to build on: the whole text, then its declarations, its body and its end. */
export type ProgramPieces = [whole: string, head: string, body: string, tail: string];

/** The text must hold both marks. */
export function cutProgram(whole: string): ProgramPieces {
  const [head, main] = whole.split(HEAD_END);
  const [body, tail] = main.split(BODY_END);
  return [whole, head, body, tail];
}

/** Both inserts follow their piece. `editTail` and `editBody` may change one; an edited body takes no insert. */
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
