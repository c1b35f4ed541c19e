import {regEffect} from '@lmco/core-runtime';
import {prefetchImages} from '@lmco/utils-images';
import {effects} from './effects';

regEffect(effects.PRELOAD_SLIDES, async ({data: {urls, resultMsg}}, dispatch) => {
  await prefetchImages(urls);
  dispatch({type: resultMsg, data: undefined});
});
