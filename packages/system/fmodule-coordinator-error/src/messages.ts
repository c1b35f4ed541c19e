import type {MessageOf} from '@lmco/core-runtime';
import {e, m} from '@lmco/core-runtime';
import type {ERROR_SCREEN_NAME} from '@lmco/smodule-navigation';

/** The parts of the app that can be restarted after a failure. */
export type CoordinatorType = 'STARTUP' | 'APP' | 'CART_AUTH';

declare module '@lmco/smodule-navigation' {
  interface ScreenTable {
    readonly [ERROR_SCREEN_NAME]: {readonly coordinatorType: CoordinatorType};
  }
}

export const msgs = m.messages({
  startReload: m.payload<{readonly coordinatorType: CoordinatorType}>(),
  reloadEnded: m.payload('void'),
});

export type Msg = MessageOf<typeof msgs>;

export const effectMsgs = e.effects(
  {startCoordinator: e.payload<{readonly coordinatorType: CoordinatorType}>()},
  'fmodule-coordinator-error/effects',
);
