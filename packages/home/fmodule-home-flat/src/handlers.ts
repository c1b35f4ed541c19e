import {regEffect} from '@lmco/core-runtime';
import {StyleRuntime} from '@lmco/core-theme';
import {TextMeasure, typography} from '@lmco/dsgn-sstm';
import {effects} from './effects';
import {HEADER_INSET} from './rows';

const {color: _, ...font} = typography.H4Bold;

regEffect(effects.measureTitles, async ({data: {titles, resultMsg}}, dispatch) => {
  const width = StyleRuntime.screen.width - HEADER_INSET;
  const layouts = await TextMeasure.measureBatch(
    titles.map(text => ({text, width, allowFontScaling: false, ...font})),
  );
  dispatch({
    type: resultMsg,
    data: Object.fromEntries(titles.map((title, index) => [title, layouts[index]?.lineCount])),
  });
});
