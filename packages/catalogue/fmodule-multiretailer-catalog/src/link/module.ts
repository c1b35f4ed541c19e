import {categoryLink} from '../ids';
import {init, onDispose, update} from './update';

export const moduleDefinition = categoryLink.define({init, update, onDispose});
