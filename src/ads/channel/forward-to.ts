export type OperationOf<Target> = {
  [Name in keyof Target]: Target[Name] extends (...args: never[]) => unknown ? Name : never;
}[keyof Target];

type Forwarded<Operation> = Operation extends (...args: infer Args) => infer Result
  ? (...args: Args) => Result | undefined
  : never;

/** An operation that another object carries out, looked up at each call; nothing happens while there is none. */
export function forwardTo<Target extends object, Name extends OperationOf<Target>>(
  find: () => Target | null,
  name: Name,
): Forwarded<Target[Name]> {
  const run = (...args: unknown[]) => {
    const target = find();
    return (target?.[name] as ((...args: unknown[]) => unknown) | undefined)?.apply(target, args);
  };
  return run as Forwarded<Target[Name]>;
}
