/** Whom a collider touches, by the numbers of their stays in the world; one that left and came back counts as new. */
export class Touches {
  private readonly partners: number[] = [];
  private readonly lastSeen: number[] = [];

  /** True when the touch has just begun. */
  note(partner: number, step: number): boolean {
    const at = this.partners.indexOf(partner);
    if (at >= 0) {
      this.lastSeen[at] = step;
      return false;
    }
    this.partners.push(partner);
    this.lastSeen.push(step);
    return true;
  }

  /** Forgets the touches that this step did not find again. */
  drop(step: number): void {
    for (let i = this.partners.length - 1; i >= 0; i--) {
      if (this.lastSeen[i] === step) continue;
      this.partners[i] = this.partners[this.partners.length - 1];
      this.lastSeen[i] = this.lastSeen[this.lastSeen.length - 1];
      this.partners.pop();
      this.lastSeen.pop();
    }
  }
}
