import type {ReadableSignal} from '@lmco/core-runtime';
import {createSignal} from '@lmco/core-runtime';

type State = {readonly type: 'off' | 'loading' | 'loaded'};

type CrownsInfo = {
  /** The second generation of the levels, which has a banner of its own. */
  readonly isCrownsV2Enabled: boolean;
  readonly shared: {readonly state: ReadableSignal<State>};
};

// Awaits its feature: smodule-crowns itself. Until then the monthly status levels are switched off.
export const CrownsInfoModule: CrownsInfo = {
  isCrownsV2Enabled: false,
  shared: {state: createSignal<State>({type: 'off'})},
};
