import type {Effects} from '@lmco/core-runtime';
import type {ComboItem} from '../shared/records';
import {comboCustomization} from './ids';
import {msgs} from './messages';

export const publicComboCustomizationApi = {
  /** Puts the dish with its selected options into a position of the combo. */
  changeDish: (instanceId: string, index: number, item: ComboItem): Effects =>
    comboCustomization.send(msgs.changeDish({index, item}), instanceId),
};
