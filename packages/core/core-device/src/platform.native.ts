import {IS_IOS} from './constants';

/** Which of its two products the app is. */
export const platform = IS_IOS ? 'ios' : 'android';
