import {Image} from 'expo-image';
import type {PrefetchImages} from './prefetch.types';

export const prefetchImages: PrefetchImages = async urls => {
  await Image.prefetch([...urls], 'memory-disk').catch(() => false);
};
