import type {Effects, StateSource} from '@lmco/core-runtime';
import type {Combo} from '../shared/records';
import {comboSettings} from './ids';
import {msgs} from './messages';
import {selectPublicState} from './state';

export const comboSettingsPublicApi = {
  /** Adds another combo. If there is no room for it, the customer is told so. */
  addMore: (instanceId: string): Effects => comboSettings.send(msgs.addMore(), instanceId),
  /** Replaces the combo at this position. */
  saveCombo: (instanceId: string, index: number, combo: Combo): Effects =>
    comboSettings.send(msgs.saveCombo({index, combo}), instanceId),
  canAddCombo: (from: StateSource, instanceId: string): boolean => {
    const state = comboSettings.read(from, instanceId);
    return state !== undefined && selectPublicState(state).canAddCombo;
  },
};
