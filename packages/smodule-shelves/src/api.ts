import type {Env, MessageOf} from '@lmco/core-runtime';
import {m, singleModule} from '@lmco/core-runtime';
import type {Point} from '@lmco/core-utils';

export const msgs = m.messages({
  openJobOrShelf: m.payload<{
    readonly code: string;
    readonly sourceToFilteredScreen: string;
    readonly showAllClickedSource: string;
  }>(),
  trackShowAllClicked: m.payload<{readonly source: string; readonly shelfCode: string}>(),
  subscribe: m.payload<{readonly moduleId: string; readonly resultMsg: string}>(),
});

type Titled = {readonly code: string; readonly title: string};

type StoreLabelDetails = {
  readonly uuid: string;
  readonly subtitle: string;
  readonly icon: string;
  readonly iconV2Url: string;
  readonly iconUrl: string;
  readonly types: string[];
};

export type PublicState = {
  /** Whose shelves these are. */
  readonly shippingAddress?: Point;
  readonly shelves: readonly Titled[];
  readonly storeLabels: readonly (Titled & Partial<StoreLabelDetails>)[];
  readonly availableTabs?: readonly unknown[];
};

// Awaits its feature: smodule-shelves itself. Until it runs the main page shows no shelf, and nobody opens one.
export const shelves = singleModule<MessageOf<typeof msgs>, PublicState>('shelves', 'smodule');
export const instanceModuleId = shelves.id;

export const makeOpenJobOrShelfMsg = msgs.openJobOrShelf;
export const trackShowAllClickedEffect = msgs.trackShowAllClicked;

/** Nothing while the shelves don't run. */
export const selectShelvesFromEnv = (env: Pick<Env, 'state'>): PublicState | undefined => shelves.read(env);

/** Tells of every change of the shelves. */
export const subscribeToShelves = (moduleId: string, resultMsg: string) =>
  shelves.send(msgs.subscribe({moduleId, resultMsg}));
