type AnyClass = abstract new (...args: never[]) => object;

/** Classes by the names that content files use; an unknown name gives undefined. */
export class ClassRegistry {
  private readonly types = new Map<string, AnyClass>();

  register(name: string, type: AnyClass): void {
    this.types.set(name, type);
  }

  find(name: string): AnyClass | undefined {
    return this.types.get(name);
  }
}
