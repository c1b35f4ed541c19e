import {createElement} from 'react';
import {StyleSheet, Text, View} from 'react-native';
import {portalLayers} from '../../portal/layers';
import {MAX_FONT_SCALE} from '../text-by-style';
import type {MeasureRequest, PlatformMeasure, TextLayout} from './text-measure.types';

interface Waiting {
  request: MeasureRequest;
  answer: (layout: TextLayout) => void;
}

const PORTAL_ID = 'text-measure';
/** Measuring more texts at once would block the screen. */
const MAX_BATCH_SIZE = 60;

let waiting: Waiting[] = [];
let count = 0;
let isMeasuring = false;

const renderNextBatch = () => {
  if (waiting.length === 0) {
    isMeasuring = false;
    portalLayers.hide(PORTAL_ID);
    return;
  }
  isMeasuring = true;
  const batch = waiting.slice(0, MAX_BATCH_SIZE);
  waiting = waiting.slice(MAX_BATCH_SIZE);
  let left = batch.length;
  const texts = batch.map(({request, answer}) => {
    const {text, width, numberOfLines, allowFontScaling, ...style} = request;
    count += 1;
    let isAnswered = false;
    return createElement(
      View,
      {key: count, style: [styles.text, {width: width ?? UNLIMITED_WIDTH}]},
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
            if (left === 0) renderNextBatch();
          },
        },
        text,
      ),
    );
  });
  portalLayers.show(PORTAL_ID, createElement(View, {'aria-hidden': true, style: styles.box}, texts));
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
      if (!isMeasuring) renderNextBatch();
    }),
};

const UNLIMITED_WIDTH = 10_000;

const styles = StyleSheet.create({
  box: {position: 'absolute', opacity: 0, pointerEvents: 'none'},
  text: {position: 'absolute'},
});
