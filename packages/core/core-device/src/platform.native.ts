import {IS_IOS} from './constants';

/** The version of the app. */
export const platform = IS_IOS ? 'ios' : 'android';
