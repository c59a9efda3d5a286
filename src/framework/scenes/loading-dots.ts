import { BoxNode, type DisplayNode, ImageNode, NodeScript } from '../../display';
import { clock, eases, Timeline } from '../../engine';

const SIZE = 640;

/** Loading animation: items that repeat the same movement, each with its own delay. */
export class LoadingRow extends NodeScript {
  count = 1;
  itemWidth = 10;
  itemHeight = 80;
  /** Positions of the items relative to the middle of the node: x0, y0, x1, y1 … */
  positions: readonly number[] = [0, 0];
  /** Milliseconds until each item starts to move. */
  delays: readonly number[] = [0];
  /** Images for the items and for the node that contains them. Without an image, the items are plain bars. */
  itemSkin = '';
  holderSkin = '';
  readonly items: DisplayNode[] = [];
  private readonly lines: Timeline[] = [];

  /** Subclasses override this to add one cycle of the item's movement to the timeline. */
  protected fill(_line: Timeline, _item: DisplayNode): void {}

  override onAwake(): void {
    this.play();
  }

  /** Starts the animation anew. Call `stop` when the node leaves the stage, and `play` when it returns. */
  play(): void {
    this.stop();
    if (this.items.length === 0) this.build();
    this.items.forEach((_item, at) => {
      if (this.delays[at] > 0) clock.once(this.delays[at], this.items[at], () => this.start(at));
      else this.start(at);
    });
  }

  stop(): void {
    for (const item of this.items) clock.clearAll(item);
    for (const line of this.lines) line?.destroy();
    this.lines.length = 0;
  }

  override onDestroy(): void {
    this.stop();
  }

  private start(at: number): void {
    const line = new Timeline();
    this.lines[at] = line;
    this.fill(line, this.items[at]);
    line.on('complete', line, line.play);
    line.play();
  }

  private build(): void {
    const { owner, count, positions } = this;
    owner.anchorX = owner.anchorY = 0.5;
    owner.setSize(SIZE, SIZE);
    if (owner instanceof ImageNode && this.holderSkin) owner.skin = this.holderSkin;
    for (let i = 0; i < count; i++) {
      const item = this.itemSkin ? new ImageNode(this.itemSkin) : new BoxNode({ fill: '#ffffff', corner: 8 });
      item.anchorX = item.anchorY = 0.5;
      item.setSize(this.itemWidth, this.itemHeight);
      item.x = positions[i * 2] + SIZE / 2;
      item.y = positions[i * 2 + 1] + SIZE / 2;
      this.items.push(owner.addChild(item));
    }
  }
}

const PLACES = [-85.5, -46.5, -7.5, 31.5, 70.5];

/** Five bars that shrink and grow in a wave. */
export class LoadingDots extends LoadingRow {
  override count = PLACES.length;
  override itemWidth = 15;
  override itemHeight = 120;
  override positions = PLACES.flatMap((x) => [x, 0]);
  override delays = [0, 100, 200, 300, 400];

  protected override fill(line: Timeline, item: DisplayNode): void {
    line.to(item, { scaleY: 0.4 }, 375, eases.sineInOut);
    line.to(item, { scaleY: 1 }, 375, eases.sineInOut, 750);
  }
}
