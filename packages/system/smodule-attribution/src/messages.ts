import type {MessageOf} from '@lmco/core-runtime';
import {m} from '@lmco/core-runtime';

export const msgs = m.messages(
  {
    CREATE_ADJUST: m.payload('void'),
    SET_NOTIFICATION_TOKEN: m.payload<string>(),
    ADD_ANONIMUS_ID_CB_PARAMS: m.payload<string>(),
    anonymousIdChanged: m.payload('void'),
    GET_ADID: m.payload('void'),
    SET_ADID: m.payload<string>(),
    GET_OAID: m.payload('void'),
    SET_OAID: m.payload<string>(),
    GET_IDFA: m.payload('void'),
    SET_IDFA: m.payload<string>(),
    GET_GPS_ADID: m.payload('void'),
    SET_GPS_ADID: m.payload<string>(),
    /** A link that the attribution service sends on its own, after an installation from a campaign. */
    HANDLE_DEEPLINK: m.payload<string>(),
  },
  '@shared-adjust',
);
export type Msg = MessageOf<typeof msgs>;

export const EMsg = {
  CREATE_ADJUST: msgs.CREATE_ADJUST.type,
  SET_NOTIFICATION_TOKEN: msgs.SET_NOTIFICATION_TOKEN.type,
  ADD_ANONIMUS_ID_CB_PARAMS: msgs.ADD_ANONIMUS_ID_CB_PARAMS.type,
  GET_ADID: msgs.GET_ADID.type,
  SET_ADID: msgs.SET_ADID.type,
  GET_OAID: msgs.GET_OAID.type,
  SET_OAID: msgs.SET_OAID.type,
  GET_IDFA: msgs.GET_IDFA.type,
  SET_IDFA: msgs.SET_IDFA.type,
  GET_GPS_ADID: msgs.GET_GPS_ADID.type,
  SET_GPS_ADID: msgs.SET_GPS_ADID.type,
  HANDLE_DEEPLINK: msgs.HANDLE_DEEPLINK.type,
} as const;
