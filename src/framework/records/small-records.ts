/** Something that is begun by a call. */
export class StartCall {
  IsAlive = true;

  constructor(readonly func: () => void) {}

  Start(): void {
    this.func();
  }
}

/** Any object, under a name. */
export class NamedObject<T = unknown> {
  constructor(
    public obj: T,
    public Name: string,
  ) {}
}
