export class Stack<T = unknown> {
  items: T[] = [];

  get size(): number {
    return this.items.length;
  }
  get isEmpty(): boolean {
    return this.items.length === 0;
  }

  push(item: T): void {
    this.items.push(item);
  }
  pop(): T | undefined {
    return this.items.pop();
  }
  peek(): T | undefined {
    return this.items[this.items.length - 1];
  }
  clear(): void {
    this.items.length = 0;
  }

  /** Lists the items from bottom to top, each followed by a space. */
  toString(): string {
    return this.items.map((item) => `${item} `).join('');
  }
}
