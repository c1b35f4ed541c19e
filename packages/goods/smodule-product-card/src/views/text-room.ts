import {faces} from '@lmco/core-theme';
import {type MeasureRequest, TextMeasure, useStyles} from '@lmco/dsgn-sstm';
import {useCallback, useEffect, useState} from 'react';
import {cutLine} from '../cut-line';

const VOLUME_FONT = {
  ...faces.semibold,
  fontSize: 15,
  lineHeight: 20,
  letterSpacing: 1,
  allowFontScaling: false,
} satisfies Omit<MeasureRequest, 'text'>;

/** What stands beside the texts of two cards in a row. */
const TAKEN = 80;

/** The points left beside a card's volume; 0 until it has been measured, and when there is no room. */
export const useHumanValueWidth = (text: string): number => {
  const {windowWidth} = useStyles().theme.constants;
  const [measured, setMeasured] = useState({text: '', width: 0});
  useEffect(() => {
    let isWanted = true;
    // A list shows its next product in the same view: each text has a width of its own.
    void TextMeasure.measure({...VOLUME_FONT, text}).then(
      ({width}) => isWanted && setMeasured({text, width}),
    );
    return () => {
      isWanted = false;
    };
  }, [text]);
  const isKnown = measured.text === text && measured.width > 0;
  return isKnown ? Math.max(0, (windowWidth - TAKEN) / 2 - measured.width) : 0;
};

/** Gives a function that cuts a text to what fits a width. */
export const useSubstringLine = () =>
  useCallback(
    (text: string, maxWidth: number, font: Omit<MeasureRequest, 'text'>) =>
      cutLine(text, maxWidth, font, TextMeasure.measure),
    [],
  );
