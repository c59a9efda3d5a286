import { EventBus, EventId } from '../events/event-bus';
import type { Next } from '../frame/step-runner';
import { ResourceRegistry } from '../resources/resource-registry';

const SOUND_GROUP = 6;

/**
 * Loads the content groups of a preload list. Calls `next` when the groups that the start-up waits for are loaded and
 * their pools are filled. The others load in the background: one event is sent when the sounds have arrived, another
 * when all groups have.
 */
export function preloadGroups(next: Next, list: string | undefined): void {
  const { groups } = ResourceRegistry;
  ResourceRegistry.loadGroups(groups.firstPass(list), { b: 1, m: 1, fcb: next });
  const others = groups.secondPass(list);
  if (!list || others.length === 0) return;
  ResourceRegistry.loadGroups(others, {
    scb: (group) => {
      if (group === SOUND_GROUP) EventBus.BroadCast(EventId.CB_SD_SI);
    },
    fcb: () => {
      ResourceRegistry._SPSS[list] = true;
      EventBus.BroadCast(EventId.CB_FIRST_SI);
    },
  });
}
