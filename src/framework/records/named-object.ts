export class NamedObject<T = unknown> {
  constructor(
    public obj: T,
    public Name: string,
  ) {}
}
