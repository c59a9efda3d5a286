import { expect, test } from 'vitest';
import { Node3D } from '../../scene3d';
import { EventBus, EventId } from '../events/event-bus';
import { RoadManager } from './road-manager';
import { RoadSegment } from './road-segment';

test('a road manager lists the segments and characters that announce themselves, until it is destroyed', () => {
  const roads = new RoadManager();
  const [first, second] = [new Node3D(), new Node3D()];
  const segment = new RoadSegment();
  EventBus.BroadCast(EventId.ROS_LI, segment);
  EventBus.BroadCast(EventId.CHAR_LI, first);
  EventBus.BroadCast(EventId.CHAR_LI, second);
  roads.pause(second);
  EventBus.BroadCast(EventId.CHAR_LO, first);
  expect([roads._lr, roads._lchar, roads._lcr, roads._lfixs]).toEqual([[segment], [second], [null], [false]]);
  roads.destroy();
  EventBus.BroadCast(EventId.ROS_LI, segment);
  expect([roads._lr, EventBus._m.size]).toEqual([[], 0]);
});
