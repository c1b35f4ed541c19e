import type {Effect} from '@lmco/core-runtime';
import {asModuleId, makeDispatchEffect} from '@lmco/core-runtime';
import type {ModalStatus, SuccessFlow} from './controller';
import {CONTROLLER_ID} from './controller';

const send = (type: string, data: unknown): Effect =>
  makeDispatchEffect({type, data}, asModuleId(CONTROLLER_ID));

export const checkoutProcessingModalApi = {
  setVisibleStatus: (data: ModalStatus): Effect => send('setModalVisibleStatus', data),
  startSuccessFlow: (data: SuccessFlow = {}): Effect => send('startSuccessFlow', data),
};
