export type OperationOf<Target> = {
  [Name in keyof Target]: Target[Name] extends (...args: never[]) => unknown ? Name : never;
}[keyof Target];

type Forwarded<Operation> = Operation extends (...args: infer Args) => infer Result
  ? (...args: Args) => Result | undefined
  : never;

/**
 * Returns a function that calls the operation `name` of the object that `find` returns at that time. If `find` returns
 * null, nothing happens.
 */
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
