import {createElement} from 'react';
import {StyleSheet, Text, View} from 'react-native';
import {portalLayers} from '../../portal/layers';
import {MAX_FONT_SCALE} from '../text-by-style';
import type {MeasureRequest, PlatformMeasure, TextLayout} from './text-measure.types';

interface Waiting {
  request: MeasureRequest;
  answer: (layout: TextLayout) => void;
}

const LAYER = 'text-measure';
/** Measuring more texts at once would block the screen. */
const AT_ONCE = 60;

let waiting: Waiting[] = [];
let count = 0;
let isDrawn = false;

const draw = () => {
  if (waiting.length === 0) {
    isDrawn = false;
    portalLayers.hide(LAYER);
    return;
  }
  isDrawn = true;
  const batch = waiting.slice(0, AT_ONCE);
  waiting = waiting.slice(AT_ONCE);
  let left = batch.length;
  const texts = batch.map(({request, answer}) => {
    const {text, width, numberOfLines, allowFontScaling, ...style} = request;
    count += 1;
    let isAnswered = false;
    return createElement(
      View,
      {key: count, style: [styles.text, {width: width ?? ONE_LINE}]},
      createElement(
        Text,
        {
          style,
          numberOfLines,
          allowFontScaling,
          maxFontSizeMultiplier: MAX_FONT_SCALE,
          onTextLayout: ({nativeEvent: {lines}}) => {
            if (isAnswered) return;
            isAnswered = true;
            answer({width: Math.max(0, ...lines.map(line => line.width)), lineCount: lines.length});
            left -= 1;
            if (left === 0) draw();
          },
        },
        text,
      ),
    );
  });
  portalLayers.show(LAYER, createElement(View, {'aria-hidden': true, style: styles.box}, texts));
};

/** Phones lay texts out only when they render them, so the texts are rendered invisibly. */
export const platformMeasure: PlatformMeasure = {
  measureAll: requests =>
    new Promise(resolve => {
      const layouts: TextLayout[] = [];
      let left = requests.length;
      if (left === 0) resolve(layouts);
      requests.forEach((request, place) => {
        const answer = (layout: TextLayout) => {
          layouts[place] = layout;
          left -= 1;
          if (left === 0) resolve(layouts);
        };
        waiting.push({request, answer});
      });
      if (!isDrawn) draw();
    }),
};

const ONE_LINE = 10_000;

const styles = StyleSheet.create({
  box: {position: 'absolute', opacity: 0, pointerEvents: 'none'},
  text: {position: 'absolute'},
});
