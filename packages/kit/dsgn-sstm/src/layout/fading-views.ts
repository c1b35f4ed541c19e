import {fading} from './fading';

export const PTRFadeContainer = fading.PTRFadeContainer;
export const FadeOutAnimation = fading.FadeOutAnimation;
