import { Component } from '../../../../scene3d';
import type { RoleScript } from './role-script';

/** Base class for pieces of the track that act on the crowd when a member runs into them, such as gates. */
export abstract class Touchable extends Component {
  abstract onTouch(member: RoleScript): void;
}
