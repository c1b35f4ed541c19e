import type {MessageOf} from '@lmco/core-runtime';
import {m} from '@lmco/core-runtime';

const msgs = m.messages({HowToFindZonesPressed: m.payload('void'), GoBack: m.payload('void')});
export type Msg = MessageOf<typeof msgs>;

export const makeHowToFindZonesPressedMsg = msgs.HowToFindZonesPressed;
export const goBackMsg = msgs.GoBack();
