import type {MessageOf} from '@lmco/core-runtime';
import {m, makeUpdate, multiModule, next, pair} from '@lmco/core-runtime';
import {publicLoyaltiesApi} from '@lmco/smodule-loyalties';
import {publicApiOlvaLoyaltyInfo} from '@lmco/smodule-olva-loyalty-info';

export const msgs = m.messages({reload: m.payload('void')});
type Msg = MessageOf<typeof msgs>;

/** Reloads what the balance button shows, because an incident may be over. */
export const moduleDefinition = multiModule<Msg, null>('olva-loyalty-balance-button').define({
  init: () => next(null),
  update: makeUpdate<null, Msg>({
    reload: (state, _, {id}) =>
      pair(state, [
        publicLoyaltiesApi.refetchLoyalties(id),
        publicApiOlvaLoyaltyInfo.refetchOlvaLoyaltyInfo(),
      ]),
  }),
});
