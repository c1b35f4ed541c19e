import type {MessageOf} from '@lmco/core-runtime';
import {m} from '@lmco/core-runtime';

/** The module or component that holds the loader. */
type Requester = {readonly instanceModuleId: string};

export const msgs = m.messages({
  show: m.payload<Requester>(),
  /** Holds the loader, but the requester's own screen shows a loading state. */
  hold: m.payload<Requester>(),
  showSingle: m.payload<Requester>(),
  hide: m.payload<Requester>(),
  hideAll: m.payload<Requester>(),
  /** Tells the customer what the requester waits for. Ignored if the requester doesn't hold the loader. */
  explain: m.payload<Requester & {readonly text: string | undefined}>(),
  /** Hides the loader because the customer has to answer a question first, for example in a bottom sheet. */
  hideForQuestion: m.payload<Requester>(),
  showAfterQuestion: m.payload<Requester>(),
});

export type LoaderMsg = MessageOf<typeof msgs>;

export const EMsg = {
  Show: msgs.show.type,
  ShowSingle: msgs.showSingle.type,
  Hide: msgs.hide.type,
  HideAll: msgs.hideAll.type,
} as const;

export const makeShowMsg = (instanceModuleId: string) => msgs.show({instanceModuleId});
export const makeHoldMsg = (instanceModuleId: string) => msgs.hold({instanceModuleId});
export const makeShowSingleMsg = (instanceModuleId: string) => msgs.showSingle({instanceModuleId});
export const makeHideMsg = (instanceModuleId: string) => msgs.hide({instanceModuleId});
export const makeHideAllMsg = (instanceModuleId: string) => msgs.hideAll({instanceModuleId});
