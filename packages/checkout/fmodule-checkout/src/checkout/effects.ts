import type {AnswerType} from '@lmco/core-runtime';
import {e} from '@lmco/core-runtime';
import type {SavedInput} from './saved-input';

export const effectMsgs = e.effects(
  {
    refetchExtendedCart: e.payload('void'),
    /** Preloads the code of the next screens, so that the order screen isn't blank after "Заказ оформлен". */
    prepareOrderPage: e.payload('void'),
    /** Disposes the form after the closing animation of its screen. */
    disposeForm: e.payload<{readonly formInstanceId: string}>(),
    /** Sends `choicesAwaited` to the checkout when its order no longer waits for anything. */
    notifyWhenChoicesSaved: e.payload('void'),
    /** Sends `savedAddressFound` when the saved address of the order's house is known. */
    watchSavedAddress: e.payload('void'),
    findCart: e.payload<{
      readonly storeId: number;
      /** If known, the goods are found even if another store of this retailer has them by now. */
      readonly retailerId?: number | undefined;
      readonly resultMsg: AnswerType<{readonly clusterId?: string | undefined}>;
    }>(),
    /** Stores the customer's input in the secure storage, because it may contain door codes. */
    saveInput: e.payload<SavedInput>(),
    loadInput: e.payload<{readonly place: string; readonly resultMsg: AnswerType<SavedInput>}>(),
    clearInput: e.payload('void'),
  },
  'bundle-checkout/checkout-handlers',
);
