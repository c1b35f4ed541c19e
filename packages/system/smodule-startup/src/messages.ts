import type {MessageOf, Result} from '@lmco/core-runtime';
import {m} from '@lmco/core-runtime';
import type {ShipAddress} from '@lmco/core-utils';
import type {SyncResult} from './state';

export const msgs = m.messages({
  /** Start, or start again: sync, then decide where the app opens. */
  HandleStartup: m.payload('void'),
  /** The shared services came up, or failed to. */
  ServicesSettled: m.payload('void'),
  TransactionStarted: m.payload<{readonly name: string}>(),
  SpanStarted: m.payload<{readonly name: string}>(),
  DataSyncEnd: m.payload<Result<SyncResult>>(),
  NavigationReady: m.payload('void'),
  /** Also when the customer moves on to another one. */
  AddressChosen: m.payload<ShipAddress | null>(),
  /** The page for the chosen address shows. */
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
