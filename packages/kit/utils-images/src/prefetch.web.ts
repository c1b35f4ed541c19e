import type {PrefetchImages} from './prefetch.types';

const load = (url: string) =>
  new Promise<void>(resolve => {
    const image = new window.Image();
    image.onload = () => resolve();
    image.onerror = () => resolve();
    image.src = url;
  });

export const prefetchImages: PrefetchImages = async urls => {
  await Promise.all(urls.map(load));
};
