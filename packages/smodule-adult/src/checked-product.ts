import type {Update} from '@lmco/core-runtime';
import {e, makeDispatchEffect, next, pair, parseJSON} from '@lmco/core-runtime';
import * as z from '@lmco/core-schema';
import type {HttpAnswer} from '@lmco/smodule-http';
import type {AgeCheck} from './api';
import {instanceModuleId, msgs} from './api';

type WithCheck = {readonly currentCheckParams?: Pick<AgeCheck, 'analyticParams'> | undefined};

// Awaits its feature: smodule-adult itself, which opens the dialog and sends the request that is answered here.
export const effectMsgs = e.effects(
  {openConfirmationDialog: e.payload<AgeCheck['analyticParams']>()},
  'smodule-adult/effects',
);
export const makeOpenConfirmationDialogEffect = effectMsgs.openConfirmationDialog;

const ProductStoreSchema = z.object({
  product: z.object({storeId: z.nullish(z.union([z.number(), z.string()]))}),
});

const readStoreId = (answer: HttpAnswer): number => {
  const json = answer.ok ? parseJSON(answer.success.body) : answer;
  const read = json.ok ? z.safeParse(ProductStoreSchema, json.success).data : undefined;
  return Number(read?.product.storeId ?? 0);
};

/**
 * The product whose age limit is checked has told its store: that store's rules decide. Where it doesn't tell, the
 * customer is asked.
 */
export const handleProductInfoLoaded = <State extends WithCheck>(
  state: State,
  answer: HttpAnswer,
): Update<State> => {
  const {currentCheckParams: check} = state;
  if (!check) return next(state);
  const storeId = readStoreId(answer);
  return pair(
    state,
    storeId > 0
      ? makeDispatchEffect(msgs.checkRestrictionAndOpenConfirmationDialog(storeId), instanceModuleId)
      : makeOpenConfirmationDialogEffect(check.analyticParams),
  );
};
