import {View} from 'react-native';
import type {Fading} from './fading.types';

export const fading: Fading = {PTRFadeContainer: View, FadeOutAnimation: View};
