/** Something that is begun by a call. */
export class StartCall {
  IsAlive = true;

  constructor(readonly func: () => void) {}

  Start(): void {
    this.func();
  }
}
