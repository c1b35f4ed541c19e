import type {MessageOf, Result} from '@lmco/core-runtime';
import {m} from '@lmco/core-runtime';
import type {ShipAddress} from '@lmco/core-utils';
import type {SyncResult} from './state';

export const msgs = m.messages({
  /** Starts, or starts again: loads the data, then decides where the app opens. */
  HandleStartup: m.payload('void'),
  /** The shared services have started, or have failed to start. */
  ServicesSettled: m.payload('void'),
  TransactionStarted: m.payload<{readonly name: string}>(),
  SpanStarted: m.payload<{readonly name: string}>(),
  DataSyncEnd: m.payload<Result<SyncResult>>(),
  NavigationReady: m.payload('void'),
  /** Also sent when the customer changes to another address. */
  AddressChosen: m.payload<ShipAddress | null>(),
  /** The screen for the chosen address is visible. */
  AddressPageReady: m.payload('void'),
});

export type Msg = MessageOf<typeof msgs>;

export const EMsgType = {
  HandleStartup: msgs.HandleStartup.type,
  ServicesSettled: msgs.ServicesSettled.type,
  TransactionStarted: msgs.TransactionStarted.type,
  SpanStarted: msgs.SpanStarted.type,
  DataSyncEnd: msgs.DataSyncEnd.type,
  NavigationReady: msgs.NavigationReady.type,
} as const;

export const makeHandleStartupMsg = () => msgs.HandleStartup();
export const makeServicesSettledMsg = () => msgs.ServicesSettled();
export const makeNavigationReadyMsg = () => msgs.NavigationReady();
