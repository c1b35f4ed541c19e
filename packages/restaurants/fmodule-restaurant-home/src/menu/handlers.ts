import {CartService} from '@lmco/cart-service';
import {createReaction, disposeReaction, regEffect} from '@lmco/core-runtime';
import {whenIdle} from '@lmco/core-utils';
import {constants, EPaddings, TextMeasure, typography} from '@lmco/dsgn-sstm';
import {effects} from './effects';

const fontOf = ({color: _, ...font}: typeof typography.H3Bold) => ({...font, allowFontScaling: false});

regEffect(effects.awaitCart, ({data: {resultMsg}}, dispatch) => {
  const reaction = createReaction(() => {
    if (CartService.isCartAwaited()) return;
    queueMicrotask(() => {
      disposeReaction(reaction);
      dispatch({type: resultMsg});
    });
  });
});

regEffect(effects.measureNames, async ({data: {names, resultMsg}}, dispatch) => {
  // The menu is first shown with estimated sizes, because the screen is still loading.
  await whenIdle();
  const width = constants.windowWidth - EPaddings.x16;
  // All names are measured in one batch, because phones have to draw them for that.
  const layouts = await TextMeasure.measureBatch(
    names.flatMap(text => [
      {text, width, ...fontOf(typography.H3Bold)},
      {text, ...fontOf(typography.BodyL)},
    ]),
  );
  dispatch({
    type: resultMsg,
    data: Object.fromEntries(
      names.map((name, place) => [
        name,
        {
          lineCount: layouts[place * 2]?.lineCount ?? 0,
          width: layouts[place * 2 + 1]?.width ?? 0,
        },
      ]),
    ),
  });
});
