import type * as W from '../../framework';

/** A soldier of one kind and merge level. */
export class RoleTemp {
  id = 0;
  /** Merge level 1 to 14. */
  level = 0;
  /** Resource id of the model; the next merge level has the next one. */
  rid = 0;
  hp = 0;
  atk = 0;
  /** 1 strikes, 2 shoots. */
  ty = 0;
  /** Resource id of the attack effect; the next one is the effect of the hit. */
  eff = 0;
  icon = '';
  /** Milliseconds from the start of an attack to the strike or shot. */
  ready_time = 0;
  /** Milliseconds from there to the end of the attack. */
  atk_time = 0;
  /** Resource id of the voice. */
  muc_id = 0;

  static creatByJson(row: W.DesignRow): RoleTemp {
    return copyColumns(new RoleTemp(), row);
  }
}

/** A step of the prices on the merge board. */
export class BuyNearTemp {
  id = 0;
  /** Up to which amount the step goes. */
  max = 0;
  price = 0;
  /** Name of a picture. */
  tu = '';

  static creatByJson(row: W.DesignRow): BuyNearTemp {
    return copyColumns(new BuyNearTemp(), row);
  }
}

/** A level of the War mode. */
export class WarTemp {
  id = 0;
  /** Resource id of the layout. */
  rid = 0;
  /** The hero's first number. */
  rhp = 0;

  static creatByJson(row: W.DesignRow): WarTemp {
    return copyColumns(new WarTemp(), row);
  }
}

/** A level of the Tower mode. */
export class TowerTemp {
  id = 0;
  /** Resource id of the layout. */
  rid = 0;
  /** Backdrop: index of the only child that stays active. */
  bg = 0;

  static creatByJson(row: W.DesignRow): TowerTemp {
    return copyColumns(new TowerTemp(), row);
  }
}

/** The fields of the class are the columns of its table. */
function copyColumns<Row extends object>(target: Row, row: W.DesignRow): Row {
  for (const column of Object.keys(target)) Object.assign(target, { [column]: row[column] });
  return target;
}
