import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {Title} from '@lmco/dsgn-sstm/views';
import {View} from 'react-native';
import {getShownDetails} from '../rules';
import type {CancellationDetails as Details} from '../server';
import {t} from '../texts';
import {CancellationDetails} from './cancellation-details';

type Props = {
  readonly isPostorderingOrderCancellationFeeEnabled: boolean;
  readonly details: Details | undefined;
  readonly onOfertaPress: () => void;
};

export const ReasonListHeader = ({onOfertaPress, ...known}: Props) => {
  const {styles} = useStyles(stylesheet);
  const details = getShownDetails(known);
  return (
    <View style={styles.header}>
      {details && <CancellationDetails details={details} onOfertaPress={onOfertaPress} />}
      <View style={styles.title}>
        <Title title={{text: t('whyCancel'), style: 'mh4'}} />
      </View>
    </View>
  );
};

const stylesheet = createStyleSheet(({colors, paddings, roundings}) => ({
  header: {gap: paddings.x2},
  title: {
    paddingTop: paddings.x8,
    paddingHorizontal: paddings.x8,
    borderTopLeftRadius: roundings.x12,
    borderTopRightRadius: roundings.x12,
    backgroundColor: colors.surface.surfacePrimary,
  },
}));
