import {bankIdSheet} from '../ids';
import {init, update} from './update';

export const moduleDefinition = bankIdSheet.define({init, update});
