import type {MessageOf} from '@lmco/core-runtime';
import {m} from '@lmco/core-runtime';
import type {StoredText} from '@lmco/core-storage';
import type {HttpAnswer} from '@lmco/smodule-http';
import type {FetchInvoker} from './state';

export const msgs = m.messages({
  FEATURE_FLAGS_RESPONSE_RECEIVED: m.payload<HttpAnswer>(),
  /** The device has got its id. The flags were requested without it. */
  ANONYMOUS_ID_RECEIVED: m.payload<string | null | undefined>(),
  FLAGS_OF_DEVICE_RECEIVED: m.payload<HttpAnswer>(),
  FLAGS_ARE_LATE: m.payload('void'),
  /** The flags from the last response, for when the flag server doesn't respond now. */
  STORED_FLAGS_RECEIVED: m.payload<StoredText>(),
  TRACK_FLAGS_USED: m.payload<{readonly flagNames: readonly string[]}>(),
  REFETCH: m.payload<{readonly invoker?: FetchInvoker}>(),
  LOCAL_FLAGS_RECEIVED: m.payload<StoredText>(),
  SET_LOCAL_FLAG: m.payload<{readonly name: string; readonly featureState: string | null}>(),
});
export type Msg = MessageOf<typeof msgs>;

export const MessageType = {
  FEATURE_FLAGS_RESPONSE_RECEIVED: msgs.FEATURE_FLAGS_RESPONSE_RECEIVED.type,
  TRACK_FLAGS_USED: msgs.TRACK_FLAGS_USED.type,
  REFETCH: msgs.REFETCH.type,
} as const;

export const makeTrackFlagsUsedMsg = (names: string | readonly string[]) =>
  msgs.TRACK_FLAGS_USED({flagNames: typeof names === 'string' ? [names] : names});

export const makeRefetchMsg = (invoker?: FetchInvoker) => msgs.REFETCH({invoker});
