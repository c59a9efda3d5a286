/** Wraps a function that is run by calling `Start`. */
export class StartCall {
  IsAlive = true;

  constructor(readonly func: () => void) {}

  Start(): void {
    this.func();
  }
}
