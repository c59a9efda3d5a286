import type * as W from '../../framework';

/** Table row of a soldier: one for each type and merge level. */
export class RoleTemp {
  id = 0;
  /** Merge level 1 to 14. */
  level = 0;
  /** Resource id of the model; that of the next merge level is one higher. */
  rid = 0;
  hp = 0;
  atk = 0;
  /** Attack type: 1 melee, 2 ranged. */
  ty = 0;
  /** Resource id of the bullet, or of a melee soldier's hit effect. A bullet's hit effect has the next id. */
  eff = 0;
  icon = '';
  /** Milliseconds from the start of an attack to the hit or shot. */
  ready_time = 0;
  /** Milliseconds from the hit or shot to the end of the attack. */
  atk_time = 0;
  /** Resource id of the voice. */
  muc_id = 0;

  static creatByJson(row: W.DesignRow): RoleTemp {
    return copyColumns(new RoleTemp(), row);
  }
}

/** Table row with a price for buying soldiers. Not read by the game, but maybe by code outside it. */
export class BuyNearTemp {
  id = 0;
  /** Upper limit of the range to which this price applies. What is counted is up to code outside the game. */
  max = 0;
  price = 0;
  /** Name of the picture that belongs to this price. */
  tu = '';

  static creatByJson(row: W.DesignRow): BuyNearTemp {
    return copyColumns(new BuyNearTemp(), row);
  }
}

/** Table row of a War level. */
export class WarTemp {
  id = 0;
  /** Resource id of the level's 3D layout. */
  rid = 0;
  /** Strength of the hero at the start of the level. */
  rhp = 0;

  static creatByJson(row: W.DesignRow): WarTemp {
    return copyColumns(new WarTemp(), row);
  }
}

/** Table row of a Tower level. */
export class TowerTemp {
  id = 0;
  /** Resource id of the level's 3D layout. */
  rid = 0;
  /** Index of the backdrop to show; the others are hidden. */
  bg = 0;

  static creatByJson(row: W.DesignRow): TowerTemp {
    return copyColumns(new TowerTemp(), row);
  }
}

/** Copies the columns for which the row class has a field. */
function copyColumns<Row extends object>(target: Row, row: W.DesignRow): Row {
  for (const column of Object.keys(target)) Object.assign(target, { [column]: row[column] });
  return target;
}
