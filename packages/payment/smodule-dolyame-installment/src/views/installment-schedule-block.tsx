import type {BoundProps} from '@lmco/core-runtime/views';
import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {View} from 'react-native';
import type {Msg} from '../messages';
import type {InstallmentModel} from '../state';
import {connectView} from './connect-view';
import {InstallmentRow} from './schedule/installment-row';
import {ProgressRow} from './schedule/progress-row';
import {TermsRow} from './terms-row';

type Props = BoundProps<InstallmentModel, Msg> & {readonly shipmentNumber: string};

const ScheduleBlock = ({state, shipmentNumber}: Props) => {
  const {styles, theme} = useStyles(stylesheet);
  const schedule = state.schedules[shipmentNumber] ?? [];
  const [first] = schedule;
  if (!first) return null;
  return (
    <View>
      <InstallmentRow amount={first.amount} />
      <View style={styles.terms}>
        <TermsRow />
      </View>
      <View style={styles.progress}>
        <ProgressRow data={schedule} lineColor={theme.colors.surface.surfaceSolidTertiary} />
      </View>
    </View>
  );
};

/** The instalments for a shipment. */
export const InstallmentScheduleBlock = connectView(ScheduleBlock);

const stylesheet = createStyleSheet(({paddings}) => ({
  terms: {marginTop: paddings.x4},
  progress: {marginTop: paddings.x8},
}));
