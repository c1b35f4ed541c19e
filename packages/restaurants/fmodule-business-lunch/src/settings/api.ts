import type {Effects, StateSource} from '@lmco/core-runtime';
import type {Combo} from '../shared/records';
import {comboSettings} from './ids';
import {msgs} from './messages';
import {selectPublicState} from './state';

export const comboSettingsPublicApi = {
  /** One combo more, of which the customer is told when there is no room for it. */
  addMore: (instanceId: string): Effects => comboSettings.send(msgs.addMore(), instanceId),
  /** The combo takes the place of the one that was there. */
  saveCombo: (instanceId: string, index: number, combo: Combo): Effects =>
    comboSettings.send(msgs.saveCombo({index, combo}), instanceId),
  canAddCombo: (from: StateSource, instanceId: string): boolean => {
    const state = comboSettings.read(from, instanceId);
    return state !== undefined && selectPublicState(state).canAddCombo;
  },
};
