import type {AnswerType, Env, MessageOf} from '@lmco/core-runtime';
import {asModuleId, m, makeDispatchEffect, none, singleModule} from '@lmco/core-runtime';
import type {Requirement} from './requirements';
import type {RestrictionsInfo} from './restrictions';

export type PublicState = {
  readonly isAgeConfirmed: boolean;
  readonly restrictionsInfo?: RestrictionsInfo | undefined;
};

/** Where the answer of a check goes; `extra` comes back with it. */
export type AgeCheckInvoker<Extra> = {
  readonly resultMsg: AnswerType<{readonly extra: Extra}>;
  readonly targetModuleId: string;
  readonly extra: Extra;
};

export type AgeCheck<Extra = undefined> = {
  /** What the customer was doing: "show", "show_stores", "add"… */
  readonly type: string;
  readonly analyticParams: {
    readonly productSku: readonly string[];
    readonly source: string;
    readonly type: string;
  };
  readonly entityToCheck: 'STORE' | 'CATEGORY' | 'PRODUCT' | 'SHIPMENT';
  readonly storeId?: number | string;
  readonly productId?: string;
  /** Why not everybody may have it. */
  readonly requirements?: readonly Requirement[];
  /** Hears of a check that passes. */
  readonly invoker?: AgeCheckInvoker<Extra>;
  /** Hears that the customer declined. */
  readonly rejectInvoker?: AgeCheckInvoker<Extra>;
};

export const msgs = m.messages({
  addSubscriber: m.payload<{readonly resultMsg: string; readonly moduleId: string}>(),
  removeSubscriber: m.payload<{readonly moduleId: string}>(),
  /** Goes on with the check that is under way, by the rules of this store. */
  checkRestrictionAndOpenConfirmationDialog: m.payload<number>(),
});

// Awaits its feature: smodule-adult itself. Until it runs nobody's age is confirmed.
const adult = singleModule<MessageOf<typeof msgs>, PublicState>('adult', 'smodule');
export const instanceModuleId = adult.id;

export const getAdultStateFromEnv = (env: Pick<Env, 'state'>): PublicState | undefined => adult.read(env);

export const getIsAgeConfirmed = (env: Pick<Env, 'state'>): boolean =>
  getAdultStateFromEnv(env)?.isAgeConfirmed ?? false;

export const publicAdultApi = {
  addSubscriber: (resultMsg: string, moduleId: string) =>
    adult.send(msgs.addSubscriber({resultMsg, moduleId})),
  removeSubscriber: (moduleId: string) => adult.send(msgs.removeSubscriber({moduleId})),
  // Awaits its feature: smodule-adult itself. Until it runs nobody is stopped.
  checkIsAdult: <Extra>({invoker}: AgeCheck<Extra>) =>
    invoker
      ? makeDispatchEffect(
          {type: invoker.resultMsg, data: {extra: invoker.extra}},
          asModuleId(invoker.targetModuleId),
        )
      : none(),
};
