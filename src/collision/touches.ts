/**
 * Colliders that one collider touches, identified by their `stay` numbers. A collider that leaves the world and returns
 * has a new number, so its contact counts as new.
 */
export class Touches {
  private readonly partners: number[] = [];
  private readonly lastSeen: number[] = [];

  /** Records a contact found in this step. True if it is new. */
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

  /** Removes all contacts that weren't found again in this step. */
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
