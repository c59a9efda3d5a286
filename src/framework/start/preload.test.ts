import { expect, test, vi } from 'vitest';
import { EventBus, EventId } from '../events/event-bus';
import { InstancePools } from '../pools/instance-pools';
import { ResourceRegistry } from '../resources/resource-registry';
import { preloadGroups } from './preload';

test('the first groups fill their pools, and the sounds have an event of their own before the last one', () => {
  ResourceRegistry.init({
    m2: {},
    sub: {
      spc: [3, 'start', 'start/', 6, 'sound', 'sound/', 7, 'far', 'far/'],
      spnl: [['Home', 'start']],
      spsl: [['Home', 'sound', 'far']],
    },
    rl: [[1001, 3, 'a.lh', 0, 0, 0]],
    rp: { start: [[[1001], [0], [5]]] },
  });
  const news: unknown[] = [];
  EventBus.AddListener(EventId.CB_SD_SI, () => news.push('sounds'));
  EventBus.AddListener(EventId.CB_FIRST_SI, () => news.push(ResourceRegistry._SPSS));
  const next = vi.fn();
  preloadGroups(next, 'Home');
  expect(next).toHaveBeenCalledOnce();
  expect(InstancePools.pools[0].has('1001')).toBe(true);
  expect(news).toEqual(['sounds', { Home: true }]);
});
