/*
 * Shows the cells for the code together with the error held in a signal that the caller owns. The
 * component follows that signal and redraws with it, and also writes undefined back into it. A
 * detected code goes straight to the caller, with no check made here.
 */
import type {Signal} from '@lmco/core-runtime';
import {useSignal} from '@lmco/core-runtime/views';
import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {SMSCode} from '@lmco/dsgn-sstm/views';
import {View} from 'react-native';

type Props = {
  /** What is wrong with the entered code; typing on clears it. */
  readonly signal: Signal<string | undefined>;
  readonly cellsCount: number;
  readonly onDetectCode: (code: string) => void;
};

export const SMSInput = ({signal, cellsCount, onDetectCode}: Props) => {
  const {styles} = useStyles(stylesheet);
  return (
    <View style={styles.code}>
      <SMSCode
        cellsCount={cellsCount}
        autoFocus
        errorMessage={useSignal(signal).state}
        onChangeText={() => signal.set(undefined)}
        onDetectCode={onDetectCode}
      />
    </View>
  );
};

const stylesheet = createStyleSheet(({paddings}) => ({
  code: {marginTop: paddings.x20, marginHorizontal: paddings.x10},
}));
