import {Image, ImageBackground} from 'react-native';
import type {PlainImages} from './plain-images.types';

export const plainImages: PlainImages = {PlainImage: Image, BackgroundImage: ImageBackground};
