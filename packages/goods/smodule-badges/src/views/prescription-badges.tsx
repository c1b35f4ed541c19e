import {createStyleSheet, IconNames, useStyles} from '@lmco/dsgn-sstm';
import {Badge} from '@lmco/dsgn-sstm/views';
import {View} from 'react-native';
import {t} from '../texts';

type Props = {readonly isPickupItem?: boolean; readonly onPrescriptionBadgePress?: () => void};

const HIT_SLOP = {top: 8, bottom: 8};
const ICON = {name: IconNames.deliveryPrescription12};

/** Says in the cart that a product is handed over for a prescription only; a press explains it. */
export const PrescriptionProductBadges = ({isPickupItem = false, onPrescriptionBadgePress}: Props) => {
  const {styles, theme} = useStyles(stylesheet);
  const {surfacePrimary, surfaceSolidSecondary} = theme.colors.surface;
  return (
    <View style={styles.row}>
      <Badge
        size="s"
        content={t('prescriptionDrug')}
        leftIcon={ICON}
        hitSlop={HIT_SLOP}
        backgroundColor={isPickupItem ? surfacePrimary : surfaceSolidSecondary}
        onPress={onPrescriptionBadgePress}
      />
    </View>
  );
};

const stylesheet = createStyleSheet(({paddings}) => ({
  row: {flexDirection: 'row', flexWrap: 'wrap', gap: paddings.x2},
}));
