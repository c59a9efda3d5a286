import { classes } from '../../engine';
import { HudItem, type HudItemRecord } from './hud-item';
import type { HudStep } from './hud-steps';

/** Text that plays its animation steps when it is shown. */
export class HudLabelItem extends HudItem {
  static override readonly _n: string = 'HudLabelItem';
  anis: readonly HudStep[] = [];

  override _parse(record: HudItemRecord & { anis?: HudStep[] }): void {
    super._parse(record);
    this.anis = record.anis ?? [];
  }
  override onShow(): void {
    HudItem.play(this.owner, this.anis);
  }
}

classes.register(HudLabelItem._n, HudLabelItem);
