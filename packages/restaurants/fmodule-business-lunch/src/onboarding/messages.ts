import type {MessageOf} from '@lmco/core-runtime';
import {m} from '@lmco/core-runtime';

export const msgs = m.messages({
  onboardingViewedReceived: m.payload<{readonly item?: string | null}>(),
});
export type Msg = MessageOf<typeof msgs>;
