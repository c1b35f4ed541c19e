import {fading} from './fading';

export const {PTRFadeContainer, FadeOutAnimation} = fading;
