import { Component } from '../../../../scene3d';
import type { RoleScript } from './role-script';

/** A piece of the track that does something to the crowd when a member runs into its node: gates, the pickup. */
export abstract class Touchable extends Component {
  abstract onTouch(member: RoleScript): void;
}
