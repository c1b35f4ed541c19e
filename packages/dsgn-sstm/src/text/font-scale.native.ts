import {PixelRatio} from 'react-native';
import type {FontScale} from './font-scale.types';

export const readSystemScale: FontScale['readSystemScale'] = () => PixelRatio.getFontScale();

export const limitFont: FontScale['limitFont'] = () => undefined;
