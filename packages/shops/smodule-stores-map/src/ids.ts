import type {AnswerType, MessageOf} from '@lmco/core-runtime';
import {lateModule, m} from '@lmco/core-runtime';
import type {KnownLabel, LabelledStore, State} from './labels';

export type LabelsCheck = {
  readonly storeId: number | string;
  readonly moduleId: string;
  readonly resultMsg: AnswerType<{readonly storeLabelsCodes: readonly string[]}>;
};

export const msgs = m.messages({
  CHECK_STORE_LABELS_CODES: m.payload<LabelsCheck>(),
  UPDATE_STORES_MAP: m.payload<{readonly stores: readonly LabelledStore[]}>(),
  /** Stores contain only the uuids of their categories. The shelves contain all categories for an address. */
  UPDATE_STORE_LABELS: m.payload<{readonly storeLabels: readonly KnownLabel[]}>(),
});
export type Msg = MessageOf<typeof msgs>;

export const storesMap = lateModule<Msg, State>('stores-map', 'smodule');
export const {moduleId, id: instanceModuleId} = storesMap;
